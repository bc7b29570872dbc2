import { StyleSheet } from 'react-native';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';

/** Above the title of the iOS look's pages: what can be pressed there, at both ends. */
export const { headerRow } = StyleSheet.create({
  headerRow: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(10),
  },
});
