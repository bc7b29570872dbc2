/*
 * Gives a screen a white, full-height frame inside the safe area. The top inset is left out while
 * the context holds at least one urgent post, so the screen then adds no top padding of its own.
 */
import { type ReactNode, useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { type Edge, SafeAreaView } from 'react-native-safe-area-context';
import { UrgentPostsContext } from '#/core/session/contexts';
import { colors } from './theme/colors';

const edges: Edge[] = ['left', 'right', 'top'];
/**
 * Neither list names the bottom edge, so content runs down to the end of the screen.
 */
const edgesBelowUrgentPosts: Edge[] = ['left', 'right'];

export const ScreenWrapper = ({ children }: { children?: ReactNode }) => {
  const hasUrgentPosts = useContext(UrgentPostsContext).length > 0;
  return (
    <SafeAreaView edges={hasUrgentPosts ? edgesBelowUrgentPosts : edges} style={styles.screen}>
      <View style={styles.content}>{children}</View>
    </SafeAreaView>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  content: { flex: 1 },
});
