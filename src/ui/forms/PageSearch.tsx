/*
 * Puts a `SearchField` into the frame that suits the look: bare margins on iOS, a coloured band
 * with thin borders on Android. Only the frame differs; the field gets the same props either way.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { type Look, look as ownLook } from '#/core/platform';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { SIDE_PADDING_ANDROID, SIDE_PADDING_IOS } from '../theme/sizes';
import { SearchField, type SearchFieldProps } from './SearchField';

/**
 * `style` comes after the frame and so wins over it. It never reaches the field, unlike the props
 * from `SearchFieldProps`.
 */
type Props = SearchFieldProps & {
  /** Of what stands around the field. */
  style?: StyleProp<ViewStyle>;
  /** Some pages have the other look's field. */
  look?: Look;
};

/** The search above a list. */
export const PageSearch = ({ style, look = ownLook, ...field }: Props) => (
  <View style={[frames[look], style]}>
    <SearchField {...field} />
  </View>
);

/**
 * The keys must match the values of `Look`, which picks the frame by name.
 */
const frames = StyleSheet.create({
  ios: {
    paddingHorizontal: SIDE_PADDING_IOS,
    marginTop: getResponsiveValue(18),
    marginBottom: getResponsiveValue(26),
  },
  android: {
    backgroundColor: colors.dolphin,
    paddingHorizontal: SIDE_PADDING_ANDROID,
    paddingVertical: SIDE_PADDING_ANDROID / 2,
    borderTopWidth: 0.5,
    borderBottomWidth: 0.5,
    borderColor: colors.white,
  },
});
