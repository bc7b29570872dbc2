/*
 * Sets the shared search field in a band with thin white lines above and below. The caller's
 * `style` goes to the band, while the other props go to the field.
 */
import { StyleSheet, View } from 'react-native';
import { type PageSearchProps, SearchField } from '../SearchField';
import { colors } from '../theme/colors';
import { SIDE_PADDING_ANDROID } from '../theme/sizes';

export const PageSearch = ({ style, ...field }: PageSearchProps) => (
  <View style={[styles.band, style]}>
    <SearchField {...field} style={styles.field} />
  </View>
);

/**
 * The field's vertical padding of 1 replaces the 0 set in `SearchField`, because its style comes
 * later there.
 */
const styles = StyleSheet.create({
  band: {
    backgroundColor: colors.dolphin,
    paddingHorizontal: SIDE_PADDING_ANDROID,
    paddingVertical: SIDE_PADDING_ANDROID / 2,
    borderTopWidth: 0.5,
    borderBottomWidth: 0.5,
    borderColor: colors.white,
  },
  field: { paddingVertical: 1 },
});
