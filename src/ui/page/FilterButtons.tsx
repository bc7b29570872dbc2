/*
 * Puts a red reset button and a deep blue apply button side by side, sharing the row equally. It
 * holds no filter values: presses go to the owner's handlers.
 */
import { StyleSheet, View } from 'react-native';
import { t } from '#/core/text';
import { Button } from '../Button';
import { colors } from '../theme/colors';
import { SIDE_PADDING_ANDROID } from '../theme/sizes';
import type { FilterPageProps } from './filterPageProps';

/**
 * Picked from the page's own props, so that a page can spread what it doesn't use itself into
 * this.
 */
type Props = Pick<FilterPageProps, 'onReset' | 'onApply' | 'applyLabel'>;

/** At the foot of a list's filters: the Android look's, which some pages have in both. */
export const FilterButtons = ({ onReset, onApply, applyLabel = t('Apply') }: Props) => (
  <View style={styles.buttons}>
    <Button
      look="android"
      label={t('reset')}
      onPress={onReset}
      backgroundColor={colors.red}
      borderColor={colors.red}
      style={styles.button}
    />
    <Button
      look="android"
      label={applyLabel}
      onPress={onApply}
      backgroundColor={colors.deepBlue}
      style={styles.button}
    />
  </View>
);

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: SIDE_PADDING_ANDROID },
  button: { flex: 1 },
});
