/*
 * Draws a thin strip in which a bar slides from left to right, over and over, for as long as
 * isRunning is true.
 */
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { t } from '#/core/text';
import { colors } from '#/ui/theme/colors';

/** A bar that runs while something is saved. It always takes its room, so that nothing jumps. */
export const ProgressStrip = ({ isRunning }: { isRunning: boolean }) => (
  <View style={styles.strip}>
    {isRunning && (
      <Animated.View
        accessible
        accessibilityRole="progressbar"
        accessibilityLabel={t('Loading')}
        style={[styles.bar, running]}
      />
    )}
  </View>
);

/**
 * The shifts are shares of the bar's own width, which is 40% of the strip. So 250% of it is the
 * full strip: the bar starts just outside the left edge and ends just outside the right one, where
 * the strip clips it.
 */
const running = {
  animationName: { from: { transform: [{ translateX: '-100%' }] }, to: { transform: [{ translateX: '250%' }] } },
  animationDuration: 1200,
  animationIterationCount: 'infinite',
} as const;

const styles = StyleSheet.create({
  strip: { height: 5, overflow: 'hidden' },
  bar: { width: '40%', height: 5, backgroundColor: colors.red },
});
