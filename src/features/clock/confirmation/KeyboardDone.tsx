/*
 * Puts a bar with a Done button above the keyboard of the text input whose inputAccessoryViewID
 * equals the given nativeID; pressing it dismisses the keyboard. Off iOS it yields false, which
 * React draws as nothing, so a caller needs no platform check.
 */
import { InputAccessoryView, Keyboard, StyleSheet, View } from 'react-native';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { HeaderTextButton } from '#/ui/page/HeaderTextButton';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';

/** On iOS a keyboard for several lines has no key of its own that puts it away. */
export const KeyboardDone = ({ nativeID }: { nativeID: string }) =>
  isIos && (
    <InputAccessoryView nativeID={nativeID}>
      <View style={styles.bar}>
        <HeaderTextButton label={t('Done')} onPress={Keyboard.dismiss} />
      </View>
    </InputAccessoryView>
  );

const styles = StyleSheet.create({
  bar: {
    alignItems: 'flex-end',
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(10),
    backgroundColor: colorsV2.gray20,
  },
});
