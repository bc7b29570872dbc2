/*
 * Sets the shared SearchField in the page's side padding and vertical margins.
 */
import { StyleSheet, View } from 'react-native';
import { type PageSearchProps, SearchField } from '../SearchField';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '../theme/sizes';

/**
 * The caller's style goes to the wrapper, where it can override the spacing; the other props reach
 * the field.
 */
export const PageSearch = ({ style, ...field }: PageSearchProps) => (
  <View style={[styles.wrapper, style]}>
    <SearchField {...field} />
  </View>
);

const styles = StyleSheet.create({
  wrapper: {
    paddingHorizontal: SIDE_PADDING_IOS,
    marginTop: getResponsiveValue(18),
    marginBottom: getResponsiveValue(26),
  },
});
