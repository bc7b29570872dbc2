/*
 * Draws the coloured band with the left button, the title, an optional extra and the right-hand
 * buttons. The band grows with its content, so its measured height is dispatched to the store,
 * where other code can read the real value in place of the default. Navigation is left to the two
 * ends, and this component only passes their props on.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useAppDispatch } from '#/core/store/rootState';
import { useIsTopmost } from '../page/useIsTopmost';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { LARGEST_TITLE } from '../theme/sizes';
import { useLineLimit } from '../useLineLimit';
import { HeaderLeft } from './HeaderLeft';
import { HeaderRight, type MenuOptions } from './HeaderRight';
import { defaultHeaderHeight, HeaderHeightAction } from './headerHeight';

type Props = {
  title: string;
  menuOpts?: MenuOptions;
  hideBell?: boolean;
  /** Stands beside the title. */
  right?: ReactNode;
  /** Without it the button at the left opens and closes the drawer. */
  goBack?: () => void;
  /**
   * Comes after the band's own style and overrides it.
   */
  wrapperStyleOverride?: StyleProp<ViewStyle>;
};

/** The band on top of the Android look's pages. */
export const PageHeader = ({ title, menuOpts, hideBell, right, goBack, wrapperStyleOverride }: Props) => {
  const dispatch = useAppDispatch();
  // Both hooks used inside the markup run on each render and must not be moved behind a condition.
  // The top inset is added only where this header is topmost; elsewhere it would leave a second
  // gap. The reported height is that of the whole band, the inset included.
  return (
    <SafeAreaView
      edges={useIsTopmost() ? ['top', 'left', 'right'] : ['left', 'right']}
      onLayout={({ nativeEvent: { layout } }) => {
        // A page that isn't seen may have no height.
        if (layout.height > 0) dispatch(HeaderHeightAction.setHeaderHeight(layout.height));
      }}
      style={[styles.band, wrapperStyleOverride]}
    >
      <View style={styles.row}>
        <HeaderLeft goBack={goBack} />
        <Text
          accessibilityRole="header"
          maxFontSizeMultiplier={LARGEST_TITLE}
          numberOfLines={useLineLimit(2)}
          style={[headerStyles.headerTitle, styles.title, hideBell && styles.last]}
        >
          {title}
        </Text>
        {right}
        <HeaderRight menuOpts={menuOpts} hideBell={hideBell} />
      </View>
    </SafeAreaView>
  );
};

/**
 * Shared by the band's title and the navigator styles, so that both kinds of header look the same.
 */
const titleText = { color: colors.white, fontSize: getResponsiveValue(20), letterSpacing: 0.5 } as const;

/** For headers that a navigator draws itself. */
export const headerStyles = StyleSheet.create({
  headerWrapper: { height: defaultHeaderHeight, backgroundColor: colors.deepBlue },
  headerTitle: titleText,
  title: { ...titleText, flex: 1, marginLeft: getResponsiveValue(20) },
});

/**
 * `minHeight` lets a two-line title or enlarged text stretch the row, where a fixed height would
 * cut it off. The title takes the free width and pushes the buttons to the right. `last` keeps it
 * off the screen's edge when the bell is hidden.
 */
const styles = StyleSheet.create({
  band: { backgroundColor: colors.deepBlue },
  row: { minHeight: defaultHeaderHeight, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
  last: { marginRight: getResponsiveValue(16) },
});
