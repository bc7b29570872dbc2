/*
 * Draws a bar with a label, a text field and a search button. The text belongs to the caller: what
 * is typed goes out through onChange and shows once it comes back as value. The button doesn't
 * start a search, it only moves the focus into the field, since the search follows the typing.
 */
import { useRef } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { t } from '#/core/text';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_ANDROID } from '#/ui/theme/sizes';

/**
 * The caller has to give the text back at once, as useAddFavorites does with its text. The paused
 * name that it searches by would lag behind the typing.
 */
type Props = { value: string; onChange: (text: string) => void };

/** The Android look's search bar. */
export const Search = ({ value, onChange }: Props) => {
  // Lets the button reach the native field. It is null until the field is mounted, hence the
  // optional call.
  const field = useRef<TextInput>(null);
  return (
    <View style={styles.bar}>
      <Text style={styles.label}>{t('Substitutes')}</Text>
      <TextInput
        ref={field}
        accessibilityLabel={t('Search for substitute')}
        role="searchbox"
        autoCorrect={false}
        onChangeText={onChange}
        placeholder={t('Find')}
        placeholderTextColor={colors.grey1}
        returnKeyType="search"
        style={styles.field}
        value={value}
      />
      <Touchable
        accessibilityLabel={t('search')}
        accessibilityRole="button"
        isIcon
        onPress={() => field.current?.focus()}
        style={styles.button}
      >
        <MaterialIcon set={MATERIAL_ICON_SET} name="search" color={colors.grey1} size={getResponsiveValue(24)} />
      </Touchable>
    </View>
  );
};

/**
 * Gives the button its fixed height and the field its least height, so the whole height of the bar
 * takes a touch.
 */
const HEIGHT = getResponsiveValue(56);

/**
 * The field takes the width that the label and the button leave. Its minWidth of 0 lets it shrink
 * below the width of its content instead of pushing the button out of the bar.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: getResponsiveValue(8),
    paddingLeft: SIDE_PADDING_ANDROID,
    borderBottomWidth: 1,
    borderColor: colors.mercury,
    backgroundColor: colors.white,
  },
  label: { fontSize: getResponsiveValue(16), fontWeight: 'bold', color: colors.black },
  field: {
    flex: 1,
    minWidth: 0,
    minHeight: HEIGHT,
    paddingHorizontal: getResponsiveValue(8),
    textAlign: 'right',
    fontSize: getResponsiveValue(16),
    color: colors.black,
  },
  button: { width: getResponsiveValue(48), height: HEIGHT, alignItems: 'center', justifyContent: 'center' },
});
