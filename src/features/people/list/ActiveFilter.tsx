/*
 * Shows the chosen status in a pill and, beside it, a button that opens a dialog for choosing
 * another. The status itself belongs to the parent: it comes in as value and a choice goes out
 * through onChange. The dialog works with strings, so statuses are turned into strings on the way
 * in and matched to their options on the way back.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { ChoiceDialog } from '#/ui/modals/ChoiceDialog';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_ANDROID } from '#/ui/theme/sizes';
import { statusLabel } from './statusLabel';
import type { Status } from './usePeople';

type Props = {
  value: Status;
  onChange: (status: Status) => void;
  /**
   * The values must stay distinct when turned into strings, as the first match wins.
   */
  options: readonly { value: Status; label: string }[];
};

/** The Android look's band with whom the list shows. */
export const ActiveFilter = ({ value, onChange, options }: Props) => {
  // Only whether the dialog is open is kept here.
  const [isOpen, setIsOpen] = useState(false);
  return (
    <View style={styles.band}>
      <View style={styles.pill}>
        <Text style={styles.text}>{statusLabel(value)}</Text>
      </View>
      <Touchable accessibilityRole="button" onPress={() => setIsOpen(true)} style={styles.refine}>
        <MaterialIcon set={MATERIAL_ICON_SET} name="tune" color={colors.white} size={getResponsiveValue(20)} />
        <Text style={styles.text}>{t('Refine')}</Text>
      </Touchable>
      <ChoiceDialog<string>
        label={t('Refine')}
        isOpen={isOpen}
        setIsOpen={setIsOpen}
        options={options.map((option) => ({ value: String(option.value), label: option.label }))}
        value={String(value)}
        onChange={(chosen) => {
          // Looking the option up again gives the parent the original value with its type, not the
          // dialog's string.
          const option = options.find((one) => String(one.value) === chosen);
          // The check is on the option and not on its value, so a value such as null or false
          // would still be passed on. A string that matches no option changes nothing.
          if (option) onChange(option.value);
        }}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: SIDE_PADDING_ANDROID,
    backgroundColor: colors.dolphin,
  },
  pill: {
    borderRadius: getResponsiveValue(14),
    paddingHorizontal: getResponsiveValue(12),
    paddingVertical: getResponsiveValue(4),
    backgroundColor: colors.deepBlue,
  },
  refine: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: getResponsiveValue(6),
    minHeight: getResponsiveValue(48),
  },
  text: {
    fontSize: getResponsiveValue(13),
    lineHeight: getResponsiveValue(20),
    fontWeight: '500',
    textTransform: 'uppercase',
    color: colors.white,
  },
});
