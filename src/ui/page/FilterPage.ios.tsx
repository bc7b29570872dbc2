/*
 * Frames the filter fields with cancel and reset above them and the apply button below. The title
 * and the fields move with the scroll, while the header row and the button stand outside it and
 * stay within reach. No values are held here: the owner passes the fields as children and acts on
 * each press.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { t } from '#/core/text';
import { FormSubmit } from '../forms/FormSubmit';
import { HeaderRow } from '../ios/HeaderRow';
import { PageTitle } from '../ios/PageTitle';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import type { FilterPageProps } from './filterPageProps';
import { HeaderTextButton } from './HeaderTextButton';
import { ScreenWrapper } from './ScreenWrapper';

/** A list's filters, edited on a copy until they are applied. */
export const FilterPage = ({ children, onCancel, onReset, onApply }: FilterPageProps) => (
  <ScreenWrapper>
    <HeaderRow>
      <HeaderTextButton label={t('cancel')} onPress={onCancel} />
      <HeaderTextButton label={t('reset')} onPress={onReset} />
    </HeaderRow>
    <ScrollView>
      <PageTitle title={t('Filters')} style={styles.title} />
      {children}
    </ScrollView>
    <FormSubmit label={t('Apply')} onPress={onApply} />
  </ScreenWrapper>
);

const styles = StyleSheet.create({ title: { marginBottom: getResponsiveValue(16) } });
