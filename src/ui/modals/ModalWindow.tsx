import { type ReactNode, useContext, useEffect, useEffectEvent, useState } from 'react';
import { KeyboardAvoidingView, Modal, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';
import { t } from '#/core/text';
import { DropDownBanner } from '../banners/DropDownBanner';
import { PressShield } from '../PressShield';
import { PageEndContext } from '../page/usePageEnd';
import { SIDE_PADDING_IOS } from '../theme/sizes';
import { useWindowPlace, WindowGround } from './windowPlace';

type Props = {
  visible: boolean;
  /** What the screen reader calls it. */
  label: string;
  children?: ReactNode;
  /** Runs once the window is closed and gone: after the closing animation, or when the owner drops it. */
  onHidden?: () => void;
  /** A press beside the content, and Android's back button. Without it only the content closes the window. */
  onDismiss?: () => void;
  /** False leaves Android's back button without an effect. */
  dismissedByBack?: boolean;
  /** `fade` is for dialogs in the middle, `slide` for what comes up from the lower edge. */
  entrance?: 'fade' | 'slide';
  backdropColor?: string;
  customBackdrop?: ReactNode;
  animationOutTiming?: number;
  hardwareAccelerated?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

const DURATION = 300;
// Even the longest list leaves some backdrop to press.
const MARGIN = 32;

/**
 * What all modals stand on: a window over the app, with a backdrop, that leaves when its closing has been seen. It opens
 * when no other stands beside it, leaves after those that stand on it, and isn't there while its page is left.
 */
export const ModalWindow = ({
  visible,
  label,
  children,
  onHidden,
  onDismiss,
  dismissedByBack = true,
  entrance = 'fade',
  backdropColor = 'rgba(0, 0, 0, 0.5)',
  customBackdrop,
  animationOutTiming = DURATION,
  hardwareAccelerated,
  style,
  testID,
}: Props) => {
  const [isPresent, setIsPresent] = useState(false);
  const { isWanted, isOpen, ground } = useWindowPlace(visible, isPresent);
  if (isOpen && !isPresent) setIsPresent(true);

  const progress = useSharedValue(0);
  useEffect(() => {
    if (isOpen) {
      progress.set(withTiming(1, { duration: DURATION, easing: Easing.out(Easing.cubic) }));
      return;
    }
    progress.set(
      withTiming(0, { duration: animationOutTiming }, (finished) => {
        if (finished) scheduleOnRN(setIsPresent, false);
      }),
    );
  }, [isOpen, progress, animationOutTiming]);

  const tellHidden = useEffectEvent(() => onHidden?.());
  const isInUse = visible || isPresent;
  useEffect(() => {
    if (isInUse) return () => tellHidden();
  }, [isInUse]);

  const backdropStyle = useAnimatedStyle(() => ({ opacity: progress.get() }));
  const contentStyle = useAnimatedStyle(() =>
    entrance === 'slide'
      ? { transform: [{ translateY: `${100 * (1 - progress.get())}%` }] }
      : { opacity: progress.get() },
  );
  const insets = useContext(SafeAreaInsetsContext);
  const backdrop = customBackdrop ?? <View style={[styles.window, { backgroundColor: backdropColor }]} />;

  return (
    <Modal
      aria-label={label}
      hardwareAccelerated={hardwareAccelerated}
      navigationBarTranslucent
      onRequestClose={isWanted && dismissedByBack ? onDismiss : undefined}
      statusBarTranslucent
      testID={testID}
      transparent
      visible={isPresent}
    >
      {isPresent && (
        // What is on its way out takes no more presses.
        <GestureHandlerRootView pointerEvents={isWanted ? 'auto' : 'none'} style={styles.window}>
          <Animated.View style={[StyleSheet.absoluteFill, backdropStyle]}>
            {onDismiss ? (
              <Pressable
                accessibilityLabel={t('Dismiss dialog')}
                accessibilityRole="button"
                onPress={() => onDismiss()}
                style={styles.window}
              >
                {backdrop}
              </Pressable>
            ) : (
              backdrop
            )}
          </Animated.View>
          <KeyboardAvoidingView behavior="padding" pointerEvents="box-none" style={styles.window}>
            <Animated.View
              pointerEvents="box-none"
              style={[
                styles.window,
                styles.content,
                { paddingTop: MARGIN + (insets?.top ?? 0), paddingBottom: MARGIN + (insets?.bottom ?? 0) },
                style,
                contentStyle,
              ]}
            >
              {/* The window ends above the phone's own buttons: a list in it needs no room for them. */}
              <PageEndContext value={0}>
                <WindowGround value={ground}>{children}</WindowGround>
              </PageEndContext>
            </Animated.View>
          </KeyboardAvoidingView>
          <PressShield isOpen={isWanted} />
          <DropDownBanner />
        </GestureHandlerRootView>
      )}
    </Modal>
  );
};

const styles = StyleSheet.create({
  window: { flex: 1 },
  content: { justifyContent: 'center', paddingHorizontal: SIDE_PADDING_IOS },
});
