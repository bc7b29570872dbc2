/*
 * Adds to EntryField a switch that shows or hides the password. The parent holds the visibility: a
 * press only reports the opposite of the current value through onToggle.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '#/core/text';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { EntryField } from './EntryField';

type Props = ComponentProps<typeof EntryField> & { isVisible: boolean; onToggle: (isVisible: boolean) => void };

/**
 * Props from the caller come after the defaults and replace them. That goes for style too, and
 * with it the padding that keeps the text clear of the eye.
 */
export const PasswordField = ({ isVisible, onToggle, ...field }: Props) => (
  <View>
    <EntryField
      placeholder="Password"
      textContentType="password"
      autoComplete="current-password"
      secureTextEntry={!isVisible}
      style={styles.field}
      {...field}
    />
    <Touchable
      accessibilityLabel={t('Show password')}
      accessibilityRole="switch"
      aria-checked={isVisible}
      onPress={() => onToggle(!isVisible)}
      style={styles.eye}
    >
      <MaterialIcon
        set={MATERIAL_ICON_SET}
        name={isVisible ? 'visibility-off' : 'visibility'}
        color={colors.grey1}
        size={28}
      />
    </Touchable>
  </View>
);

/**
 * The same as the least height of EntryField, so the eye spans the field but not the margin below.
 */
const EYE = getResponsiveValue(52);

const styles = StyleSheet.create({
  field: { paddingRight: EYE },
  eye: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: EYE,
    height: EYE,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
