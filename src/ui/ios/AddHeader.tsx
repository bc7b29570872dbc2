/*
 * Puts a red caption and a "done" button on one row, with the page title below.
 */
import { StyleSheet, Text } from 'react-native';
import { t } from '#/core/text';
import { HeaderTextButton } from '../page/HeaderTextButton';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { HeaderRow } from './HeaderRow';
import { PageTitle } from './PageTitle';

/**
 * All three are required; onDone goes straight to the button as its press handler, and leaving the
 * page is up to the caller.
 */
type Props = { title: string; caption: string; onDone: () => void };

/** Begins a page on which a list is added to. */
export const AddHeader = ({ title, caption, onDone }: Props) => (
  <>
    <HeaderRow>
      <Text style={styles.caption}>{caption}</Text>
      <HeaderTextButton label={t('done')} onPress={onDone} />
    </HeaderRow>
    <PageTitle title={title} />
  </>
);

/**
 * Font size and line height are scaled by the same function, so change them together.
 */
const styles = StyleSheet.create({
  caption: {
    fontSize: getResponsiveValue(13),
    lineHeight: getResponsiveValue(18),
    fontWeight: '500',
    color: colors.red,
  },
});
