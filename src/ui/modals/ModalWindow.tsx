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
import { useAnnouncement } from '../useLiveRegion';
import { useFocusReturn } from './useFocusReturn';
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
  useFocusReturn(isInUse);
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
        <GestureHandlerRootView
          onAccessibilityEscape={onDismiss}
          pointerEvents={isWanted ? 'auto' : 'none'}
          style={styles.window}
        >
          <KeyboardAvoidingView behavior="padding" pointerEvents="box-none" style={styles.window}>
            <Animated.View
              // In a browser the dialog itself takes the focus: what lies in it may come later.
              tabIndex={-1}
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
                <WindowGround value={ground}>
                  <Name label={label} />
                  {children}
                </WindowGround>
              </PageEndContext>
            </Animated.View>
          </KeyboardAvoidingView>
          {/* Below the content, but after it for whoever goes from one thing to the next. */}
          <Animated.View style={[StyleSheet.absoluteFill, styles.below, backdropStyle]}>
            {onDismiss ? (
              <Pressable
                accessible={false}
                importantForAccessibility="no"
                onPress={() => onDismiss()}
                style={styles.window}
                tabIndex={-1}
              >
                {backdrop}
              </Pressable>
            ) : (
              backdrop
            )}
          </Animated.View>
          {onDismiss && (
            <Pressable
              accessibilityLabel={t('Dismiss dialog')}
              accessibilityRole="button"
              // An iPhone would press the middle of it, where the content may lie.
              onAccessibilityTap={onDismiss}
              onPress={() => onDismiss()}
              style={[styles.below, styles.end]}
            />
          )}
          <PressShield isOpen={isWanted} />
          <DropDownBanner />
        </GestureHandlerRootView>
      )}
    </Modal>
  );
};

/** Phones give a window no name of its own. */
const Name = ({ label }: { label: string }) => {
  useAnnouncement(label);
  return null;
};

const styles = StyleSheet.create({
  window: { flex: 1 },
  below: { zIndex: -1 },
  // Phones read from the top to the bottom.
  end: { position: 'absolute', left: 0, right: 0, bottom: 0, height: MARGIN },
  content: {
    justifyContent: 'center',
    paddingHorizontal: SIDE_PADDING_IOS,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
});
