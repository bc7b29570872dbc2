import { type ReactNode, useContext } from 'react';
import { type GestureResponderEvent, Keyboard, StyleSheet, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { ModalWindow } from '../modals/ModalWindow';
import { useCloseModal } from '../modals/useCloseModal';
import { colorsV2 } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '../theme/sizes';
import { HeaderItem } from './HeaderItem';
import type { HeaderTitle, HeaderValue } from './HeaderValue';
import { MODAL_HEADER_HEIGHT, useAnimations } from './useAnimations';

type SheetProps = {
  baseHeight?: number;
  headerLeft?: HeaderValue;
  headerRight?: HeaderValue;
  children: (closeModal: (skipCallback?: boolean) => void) => ReactNode;
};

/** The screen reader calls the sheet by its title. One whose header has none brings a `label`. */
type Name = { headerMiddle: HeaderTitle; label?: undefined } | { headerMiddle?: HeaderValue; label: string };

type Props = SheetProps &
  Name & {
    isVisible: boolean;
    /** Runs when the sheet has closed itself and is gone. */
    closeModal: () => void;
    testID?: string;
  };

/** A sheet that rises from the lower edge of the screen. Its header makes it taller or shorter. */
export const UniversalBottomModal = ({ isVisible, closeModal: onClosed, testID, ...sheet }: Props) => {
  const { isVisible: isShown, closeModal, onHidden } = useCloseModal(isVisible, onClosed);
  return (
    <ModalWindow
      dismissedByBack={false}
      entrance="slide"
      hardwareAccelerated
      label={sheet.label === undefined ? sheet.headerMiddle.text : sheet.label}
      onDismiss={() => closeModal()}
      onHidden={onHidden}
      style={styles.lowerEdge}
      testID={testID}
      visible={isShown}
    >
      <Sheet {...sheet} closeModal={closeModal} />
    </ModalWindow>
  );
};

// Exists only while it is shown, so that every opening starts at the base height.
const Sheet = ({
  baseHeight,
  headerLeft,
  headerMiddle,
  headerRight,
  closeModal,
  children,
}: SheetProps & { headerMiddle?: HeaderValue; closeModal: (skipCallback?: boolean) => void }) => {
  const { drag, handle, heightStyle } = useAnimations(baseHeight);
  const safeBottom = useContext(SafeAreaInsetsContext)?.bottom ?? 0;
  const exit = () => closeModal();
  return (
    <View onStartShouldSetResponder={() => true} onResponderRelease={putKeyboardAway} style={styles.sheet}>
      <Animated.View testID="sheet" style={[styles.resizable, heightStyle]}>
        <GestureDetector gesture={drag}>
          <View style={styles.header}>
            <View {...handle} style={styles.notch} />
            <View style={[styles.side, styles.left]}>
              <HeaderItem item={headerLeft} textAlign="left" onExit={exit} />
            </View>
            <View style={styles.middle}>
              <HeaderItem item={headerMiddle} textAlign="center" onExit={exit} />
            </View>
            <View style={[styles.side, styles.right]}>
              <HeaderItem item={headerRight} textAlign="right" onExit={exit} />
            </View>
          </View>
        </GestureDetector>
        <View style={styles.body}>{children(closeModal)}</View>
      </Animated.View>
      {/* The sheet's colour goes on under the system's bar, its content doesn't. */}
      <View style={{ height: safeBottom }} />
    </View>
  );
};

/** For a press that no control takes. In the browser a field takes none, though it has the focus by then. */
const putKeyboardAway = ({ target }: GestureResponderEvent) => {
  const isField = typeof target === 'object' && 'isFocused' in target;
  if (!isField) Keyboard.dismiss();
};

const BELOW_EDGE = 20;

const styles = StyleSheet.create({
  lowerEdge: { justifyContent: 'flex-end', paddingHorizontal: 0, paddingBottom: 0 },
  sheet: {
    flexShrink: 1,
    marginBottom: -BELOW_EDGE,
    paddingHorizontal: SIDE_PADDING_IOS,
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
    backgroundColor: colorsV2.white,
    overflow: 'hidden',
  },
  resizable: { flexShrink: 1 },
  header: {
    height: MODAL_HEADER_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
    borderBottomColor: colorsV2.gray20,
  },
  notch: {
    position: 'absolute',
    top: 5,
    left: '50%',
    width: getResponsiveValue(40),
    height: getResponsiveValue(5),
    marginLeft: getResponsiveValue(-20),
    borderRadius: 4,
    backgroundColor: colorsV2.gray20,
  },
  // Room for an enlarged "Done": a long title breaks into lines beside it.
  side: { flex: 1, minWidth: 66 },
  left: { alignItems: 'flex-start' },
  middle: { flexGrow: 1, flexShrink: 1, alignItems: 'center' },
  right: { alignItems: 'flex-end' },
  body: { flex: 1, marginBottom: BELOW_EDGE },
});
