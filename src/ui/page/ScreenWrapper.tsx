/*
 * Keeps a page inside the safe area. The top inset is added only where `useIsTopmost` holds, or it
 * would come on top of the room that urgent posts or a band already leave.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { type Edge, SafeAreaView } from 'react-native-safe-area-context';
import { colors } from '../theme/colors';
import { useIsTopmost } from './useIsTopmost';

const edges: Edge[] = ['left', 'right', 'top'];
const edgesBelowUrgentPosts: Edge[] = ['left', 'right'];

export const ScreenWrapper = ({ children }: { children?: ReactNode }) => (
  <SafeAreaView edges={useIsTopmost() ? edges : edgesBelowUrgentPosts} style={styles.screen}>
    <View style={styles.content}>{children}</View>
  </SafeAreaView>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  content: { flex: 1 },
});
