/*
 * Draws a search input with a glyph laid over its left end and, while there is text, a clear
 * button over its right. The parent holds the text: typing and clearing both report through
 * `onSearchChange`, and the field shows what comes back as `value`.
 */
import { Pressable, StyleSheet, TextInput, View } from 'react-native';
import { t } from '#/core/text';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '../theme/MaterialIcon';
import { touchSlop } from '../theme/touchSlop';

export type SearchFieldProps = {
  /**
   * Clearing calls this too, with an empty string, so a parent needs no separate handler for it.
   */
  onSearchChange: (text: string) => void;
  placeholder?: string;
  /**
   * Without it the input keeps its own text, and the clear button never appears.
   */
  value?: string;
  /** In units of the design. */
  height?: number;
};

/** The field inside `PageSearch`. */
export const SearchField = ({ onSearchChange, placeholder, value, height = 36 }: SearchFieldProps) => {
  // A minimum, so that enlarged text can make the field taller. The touch areas of the input and
  // the clear button are both worked out from it.
  const minHeight = getResponsiveValue(height);
  // An empty placeholder gets the default too. The hint doubles as the accessible name, which
  // remains once typed text has covered the placeholder.
  const hint = placeholder || t('search');
  return (
    <View>
      <TextInput
        accessibilityLabel={hint}
        role="searchbox"
        autoCorrect={false}
        hitSlop={touchSlop(minHeight)}
        onChangeText={onSearchChange}
        placeholder={hint}
        placeholderTextColor="rgba(0,0,0,0.4)"
        returnKeyType="search"
        style={[styles.input, { minHeight }]}
        value={value}
      />
      <View pointerEvents="none" style={styles.glyph}>
        <MaterialIcon set={MATERIAL_ICON_SET} name="search" color={GREY} size={getResponsiveValue(19)} />
      </View>
      {Boolean(value) && <Clear height={minHeight} onSearchChange={onSearchChange} />}
    </View>
  );
};

/** A component of its own: it stays as it is while somebody types. */
const Clear = ({ height, onSearchChange }: { height: number } & Pick<SearchFieldProps, 'onSearchChange'>) => (
  <Pressable
    accessibilityLabel={t('Clear search')}
    accessibilityRole="button"
    hitSlop={touchSlop(height)}
    onPress={() => onSearchChange('')}
    style={styles.clear}
  >
    <MaterialIcon set={MATERIAL_ICON_SET} name="cancel" color={GREY} size={getResponsiveValue(19)} />
  </Pressable>
);

const GREY = 'rgba(0,0,0,0.36)';
/**
 * Both the input's padding at each side and the width of the clear button, so that text doesn't
 * run under either icon. The glyph ends at 9 + 19 = 28 in design units, within the 34.
 */
const SIDE = getResponsiveValue(34);

/**
 * The glyph and the clear button are stretched from top to bottom, which keeps them centred when
 * the input grows.
 */
const styles = StyleSheet.create({
  input: {
    borderRadius: getResponsiveValue(10),
    paddingHorizontal: SIDE,
    paddingVertical: 0,
    backgroundColor: colors.grey6,
    color: colors.black,
    fontSize: getResponsiveValue(17),
  },
  glyph: { position: 'absolute', left: getResponsiveValue(9), top: 0, bottom: 0, justifyContent: 'center' },
  clear: {
    position: 'absolute',
    right: 0,
    top: 0,
    bottom: 0,
    width: SIDE,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
