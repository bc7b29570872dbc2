import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '../theme/sizes';

/** Above a page's title: what can be pressed there, at both ends. */
export const HeaderRow = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(10),
  },
});
