import { type ReactNode, useRef } from 'react';
import { type ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { isIos } from '#/core/platform';
import { KeyboardScrollView } from '#/ui/page/KeyboardScrollView';
import { useIsTopmost } from '#/ui/page/useIsTopmost';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { touchSlop } from '#/ui/theme/touchSlop';
import { useTextGrowth } from '#/ui/useTextGrowth';
import { Logo } from './Logo';

interface Props {
  title: string;
  description: string;
  footer: { label: string; onPress: () => void };
  /** The footer stands right below the form, not at the foot of the screen. */
  footerFollows?: boolean;
  children: ReactNode;
}

/** What the pages on which people sign in or ask for a new password have in common. */
export const EntryPage = ({ title, description, footer, footerFollows = false, children }: Props) => {
  const { height } = useWindowDimensions();
  const growth = useTextGrowth();
  // The iOS look stands in the middle, the logo at the same place on all pages, whatever stands below it.
  const marginTop = isIos ? Math.max(0, (height - USUAL_HEIGHT * growth) / 2) : 0;
  const page = useRef<ScrollView>(null);
  const formHeight = useRef(Number.POSITIVE_INFINITY);
  return (
    <SafeAreaView edges={useIsTopmost() ? undefined : ['left', 'right', 'bottom']} style={styles.page}>
      <KeyboardScrollView scrollRef={page} contentContainerStyle={[styles.content, { marginTop }]}>
        <Logo />
        {/* It fills the line. */}
        <Text accessibilityRole="header" maxFontSizeMultiplier={1} style={styles.title}>
          {title}
        </Text>
        <Text style={styles.description}>{description}</Text>
        <View
          onLayout={({ nativeEvent: { layout } }) => {
            // What went wrong has come below the button, where large text leaves no room.
            if (layout.height > formHeight.current) page.current?.scrollToEnd();
            formHeight.current = layout.height;
          }}
        >
          {children}
        </View>
        <Touchable
          accessibilityRole="button"
          hitSlop={touchSlop(LINE)}
          onPress={footer.onPress}
          style={[styles.footer, !footerFollows && styles.atFoot]}
        >
          <Text style={styles.link}>{footer.label}</Text>
        </Touchable>
      </KeyboardScrollView>
    </SafeAreaView>
  );
};

const LINE = getResponsiveValue(22);
/** Of the page on which people enter their address and password. */
const USUAL_HEIGHT = getResponsiveValue(510);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  content: { flexGrow: 1, paddingHorizontal: getResponsiveValue(24), paddingVertical: getResponsiveValue(32) },
  title: {
    marginTop: getResponsiveValue(32),
    color: colors.deepBlue,
    fontSize: getResponsiveValue(40),
    fontWeight: 'bold',
    textAlign: 'center',
  },
  description: {
    marginTop: getResponsiveValue(8),
    marginBottom: getResponsiveValue(24),
    color: colors.dolphin,
    fontSize: getResponsiveValue(17),
    lineHeight: LINE,
    textAlign: 'center',
  },
  footer: { alignItems: 'center', paddingTop: getResponsiveValue(24) },
  atFoot: { marginTop: 'auto' },
  link: { color: colors.royalBlue, fontSize: getResponsiveValue(17), lineHeight: LINE, textAlign: 'center' },
});
