/*
 * Draws a rounded search input with a magnifier laid over its left end. The text belongs to the
 * caller: it comes in as `value`, and each change goes out through `onSearchChange` with nothing
 * kept here. The caller's style is applied after the base style, so it wins where both set the
 * same property.
 */
import { type StyleProp, StyleSheet, TextInput, type TextStyle, View, type ViewStyle } from 'react-native';
import { t } from '#/core/text';
import { colors } from './theme/colors';
import { getResponsiveValue } from './theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from './theme/MaterialIcon';
import { touchSlop } from './theme/touchSlop';

type FieldProps = { onSearchChange: (text: string) => void; placeholder?: string; value?: string };

/** Of both looks of `PageSearch`. The style is that of what stands around the field. */
export type PageSearchProps = FieldProps & { style?: StyleProp<ViewStyle> };

/** The field inside both looks of `PageSearch`. */
export const SearchField = ({
  onSearchChange,
  placeholder,
  value,
  style,
}: FieldProps & { style?: StyleProp<TextStyle> }) => {
  // With `||` an empty placeholder also falls back to the translated word, so the screen reader
  // label isn't left blank either.
  const hint = placeholder || t('search');
  return (
    <View>
      <TextInput
        accessibilityLabel={hint}
        accessibilityRole="search"
        autoCorrect={false}
        hitSlop={touchSlop(HEIGHT)}
        onChangeText={onSearchChange}
        placeholder={hint}
        placeholderTextColor="rgba(0,0,0,0.4)"
        returnKeyType="search"
        style={[styles.input, style]}
        value={value}
      />
      <View pointerEvents="none" style={styles.glyph}>
        <MaterialIcon set={MATERIAL_ICON_SET} name="search" color="rgba(0,0,0,0.36)" size={getResponsiveValue(19)} />
      </View>
    </View>
  );
};

/**
 * Shared by the touch area and the minimum height, so the two stay in step. The component above
 * may read it because it renders only after the module has been evaluated.
 */
const HEIGHT = getResponsiveValue(36);

/**
 * Before scaling, the glyph starts at 9 and is 19 wide, so it ends at 28. The side padding of 34
 * keeps typed text clear of it, so change these numbers together.
 */
const styles = StyleSheet.create({
  input: {
    minHeight: HEIGHT,
    borderRadius: getResponsiveValue(10),
    paddingHorizontal: getResponsiveValue(34),
    paddingVertical: 0,
    backgroundColor: colors.grey6,
    color: colors.black,
    fontSize: getResponsiveValue(17),
  },
  glyph: { position: 'absolute', left: getResponsiveValue(9), top: 0, bottom: 0, justifyContent: 'center' },
});
