import { type ReactNode, useRef, useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, Text, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { t } from '#/core/text';
import { Touchable } from '../Touchable';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { SIDE_PADDING_ANDROID } from '../theme/sizes';
import { ModalWindow } from './ModalWindow';

type Props = {
  options: readonly { text: string; handler: () => void }[];
  /** What the screen reader calls the button. */
  label?: string;
  /** Of the button. */
  style?: StyleProp<ViewStyle>;
  /** What the button shows: an icon. */
  children: ReactNode;
};

type Box = { x: number; y: number; width: number; height: number };

/**
 * A button with a menu below it, or above it in the lower half of the screen: never over it, where the second tap
 * of two would choose.
 */
export const PopupMenu = ({ options, label = t('More options'), style, children }: Props) => {
  const button = useRef<View>(null);
  // There may be one in each row of a long list: what hasn't been opened yet has no menu.
  const [isOpen, setIsOpen] = useState<boolean>();
  const [box, setBox] = useState<Box>({ x: 0, y: 0, width: 0, height: 0 });
  const screen = useWindowDimensions();
  const close = () => setIsOpen(false);
  const place = {
    right: Math.max(8, screen.width - box.x - box.width),
    ...(box.y > screen.height / 2 ? { bottom: screen.height - box.y } : { top: box.y + box.height }),
  };
  return (
    <>
      <Pressable
        ref={button}
        accessibilityRole="button"
        accessibilityLabel={label}
        aria-expanded={isOpen ?? false}
        hitSlop={10}
        onPress={() => {
          button.current?.measureInWindow((x, y, width, height) => setBox({ x, y, width, height }));
          setIsOpen(true);
        }}
        style={style}
      >
        {children}
      </Pressable>
      {isOpen !== undefined && (
        <ModalWindow label={label} visible={isOpen} onDismiss={close} backdropColor="transparent">
          <View accessibilityRole="menu" style={[styles.menu, place]}>
            {options.map(({ text, handler }) => (
              <Touchable
                key={text}
                accessibilityRole="menuitem"
                onPress={() => {
                  close();
                  handler();
                }}
                style={styles.option}
              >
                <Text style={styles.text}>{text}</Text>
              </Touchable>
            ))}
          </View>
        </ModalWindow>
      )}
    </>
  );
};

const styles = StyleSheet.create({
  menu: {
    position: 'absolute',
    minWidth: getResponsiveValue(120),
    maxWidth: '90%',
    paddingBottom: SIDE_PADDING_ANDROID,
    borderRadius: 4,
    backgroundColor: colors.white,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.3)',
  },
  option: {
    minHeight: 44,
    paddingTop: SIDE_PADDING_ANDROID,
    paddingHorizontal: SIDE_PADDING_ANDROID,
  },
  text: { fontSize: getResponsiveValue(17), color: colors.black },
});
