import type { ReactNode, RefObject } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import { closeSwipedRow } from '../lists/SwipeRow';
import { usePullToRefresh } from '../lists/usePullToRefresh';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '../theme/sizes';
import { KeyboardScrollView } from './KeyboardScrollView';
import { KeyboardSpace } from './KeyboardSpace';
import { PageEndContext, usePageEnd } from './usePageEnd';

export type PageBodyProps = {
  children?: ReactNode;
  /** False for a page that holds a list, which scrolls itself. */
  scrolls?: boolean;
  /** For a page that scrolls by itself, to what was just added. */
  scrollRef?: RefObject<ScrollView | null>;
  /** What there is to press: it stays in reach below what scrolls, above the keyboard too. */
  footer?: ReactNode;
  /** The footer stands at the end of what scrolls. */
  footerScrolls?: boolean;
  /** Pulled down, the page asks for fresh data. Lists take this themselves. */
  onRefresh?: () => Promise<unknown>;
  /** Stays in sight below the header while the rest scrolls. */
  notice?: ReactNode;
};

/** What stands below the header in both looks of `PageFrame`. */
export const PageBody = ({
  children,
  scrolls = true,
  scrollRef,
  footer,
  footerScrolls = false,
  onRefresh,
  notice,
}: PageBodyProps) => {
  const refreshControl = usePullToRefresh(onRefresh);
  const end = usePageEnd();
  const isFooterFixed = Boolean(footer) && !footerScrolls;
  return (
    <PageEndContext value={isFooterFixed ? 0 : end}>
      {notice}
      {scrolls ? (
        <KeyboardScrollView
          scrollRef={scrollRef}
          bounces={refreshControl !== undefined}
          contentContainerStyle={[styles.content, !isFooterFixed && { paddingBottom: end }]}
          onScroll={closeSwipedRow}
          refreshControl={refreshControl}
          style={styles.fill}
        >
          {children}
          {footer && footerScrolls && <View style={[styles.footer, styles.last]}>{footer}</View>}
        </KeyboardScrollView>
      ) : (
        <View style={styles.fill}>{children}</View>
      )}
      {isFooterFixed && (
        <>
          <View style={[styles.footer, styles.fixed, { paddingBottom: FOOTER_PADDING + end }]}>{footer}</View>
          <KeyboardSpace />
        </>
      )}
    </PageEndContext>
  );
};

const FOOTER_PADDING = getResponsiveValue(12);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { flexGrow: 1 },
  footer: { paddingHorizontal: SIDE_PADDING_IOS, paddingVertical: FOOTER_PADDING },
  fixed: { borderTopWidth: StyleSheet.hairlineWidth, borderColor: colors.grey3, backgroundColor: colors.white },
  last: { paddingTop: 0, paddingBottom: getResponsiveValue(24) },
});
