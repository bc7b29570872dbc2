import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react';
import { Keyboard, ScrollView, type ScrollViewProps, TextInput, View } from 'react-native';

type Props = Omit<ScrollViewProps, 'onFocus' | 'onContentSizeChange'> & {
  /** How far above the keyboard the field comes to stand. */
  extraScrollHeight?: number;
  /** For an owner that scrolls by itself, to what it has just added. */
  scrollRef?: RefObject<ScrollView | null>;
};

/** Keeps the field that one types in above the keyboard; a tap on a control beside it acts at once. */
export const KeyboardScrollView = ({ extraScrollHeight = 0, scrollRef, children, ...props }: Props) => {
  const ownRef = useRef<ScrollView>(null);
  const scroll = scrollRef ?? ownRef;
  const offset = useRef(0);
  const contentHeight = useRef(0);
  const [keyboard, setKeyboard] = useState({ top: Number.POSITIVE_INFINITY, covers: 0 });

  const measure = (top: number) =>
    scroll.current?.getNativeScrollRef()?.measureInWindow((_x, y, _width, height) => {
      setKeyboard({ top, covers: Math.max(0, y + height - top) });
    });
  const onShown = useEffectEvent(measure);
  useEffect(() => {
    const shown = Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) => onShown(endCoordinates.screenY));
    const hidden = Keyboard.addListener('keyboardDidHide', () => {
      setKeyboard({ top: Number.POSITIVE_INFINITY, covers: 0 });
    });
    return () => {
      shown.remove();
      hidden.remove();
    };
  }, []);

  const showField = (atMost = Number.POSITIVE_INFINITY) => {
    if (keyboard.top === Number.POSITIVE_INFINITY) return;
    TextInput.State.currentlyFocusedInput()?.measureInWindow((_x, y, _width, height) => {
      const missing = y + height + extraScrollHeight - keyboard.top;
      if (missing > 0) scroll.current?.scrollTo({ y: offset.current + Math.min(missing, atMost) });
    });
  };
  const onKeyboard = useEffectEvent(showField);
  // biome-ignore lint/correctness/useExhaustiveDependencies: once the room under the content is there
  useEffect(() => onKeyboard(), [keyboard]);

  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={16}
      {...props}
      ref={scroll}
      onContentSizeChange={(_width, height) => {
        // A note grows while one types, and its last line must not slip under the keyboard.
        const grown = height - keyboard.covers - contentHeight.current;
        contentHeight.current += grown;
        if (grown > 0) showField(grown);
      }}
      onFocus={() => showField()}
      onLayout={(event) => {
        // What stands below has moved up with the keyboard.
        if (keyboard.top !== Number.POSITIVE_INFINITY) measure(keyboard.top);
        props.onLayout?.(event);
      }}
      onScroll={(event) => {
        offset.current = event.nativeEvent.contentOffset.y;
        props.onScroll?.(event);
      }}
    >
      {children}
      <View style={{ height: keyboard.covers }} />
    </ScrollView>
  );
};
