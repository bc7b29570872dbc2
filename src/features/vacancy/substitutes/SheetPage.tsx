import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';

/** A page of the iOS look that lies as a card over the one before it. */
export const SheetPage = ({ children }: PropsWithChildren) => (
  <SafeAreaView edges={['top', 'left', 'right']} style={styles.backdrop}>
    <View style={styles.card}>
      <View style={styles.handle} />
      {children}
    </View>
  </SafeAreaView>
);

const styles = StyleSheet.create({
  backdrop: { flex: 1, backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  card: {
    flex: 1,
    marginTop: getResponsiveValue(12),
    borderTopLeftRadius: getResponsiveValue(10),
    borderTopRightRadius: getResponsiveValue(10),
    backgroundColor: colors.white,
    overflow: 'hidden',
  },
  handle: {
    alignSelf: 'center',
    width: getResponsiveValue(40),
    height: getResponsiveValue(5),
    marginVertical: getResponsiveValue(8),
    borderRadius: getResponsiveValue(3),
    backgroundColor: colors.grey3,
  },
});
