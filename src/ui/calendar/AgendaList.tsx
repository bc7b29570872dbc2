import { NavigationContext } from '@react-navigation/native';
import { type ReactNode, useContext, useDeferredValue, useEffect, useEffectEvent, useRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { isIos } from '#/core/platform';
import { closeSwipedRow } from '../lists/SwipeRow';
import { usePullToRefresh } from '../lists/usePullToRefresh';
import { ListTop, useScrollingTop } from '../page/ListPage';
import { type Queries, QueryContent } from '../page/QueryContent';
import { usePageEnd } from '../page/usePageEnd';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '../theme/sizes';

type Props<Row> = {
  query: Queries;
  onRefresh: () => Promise<unknown>;
  title?: string;
  emptyText: string;
  rows: readonly Row[];
  keyExtractor: (row: Row) => string;
  renderItem: (row: Row) => ReactNode;
  /** The last day of a row, "yyyy-MM-dd". */
  dayOf: (row: Row) => string | null | undefined;
  /** The first of the days whose rows are listed. */
  from?: string;
  /** The day that comes into sight. */
  shownDay: string;
};

/** As many as a large phone shows: Android has a whole month above them. */
const SCREENFUL = isIos ? 5 : 4;

/** What stands in a week or a month of somebody's schedule, under its calendar: few enough to be there all at once. */
export const AgendaList = <Row,>({
  query,
  onRefresh,
  title,
  emptyText,
  rows,
  keyExtractor,
  renderItem,
  dayOf,
  from,
  shownDay,
}: Props<Row>) => {
  const first = rows.findIndex((one) => (dayOf(one) ?? '') >= shownDay);
  const pageEnd = usePageEnd();
  const { scroll, content, row, onHeight, onHeadingEnd } = useShownRow({ day: shownDay, from, index: first, pageEnd });
  return (
    <ScrollView
      ref={scroll}
      onLayout={({ nativeEvent }) => onHeight(nativeEvent.layout.height)}
      refreshControl={usePullToRefresh(onRefresh)}
      onScroll={closeSwipedRow}
      contentContainerStyle={[styles.content, { paddingBottom: pageEnd }]}
    >
      <View ref={content} style={styles.content}>
        <ListTop />
        {title && (
          <Text
            accessibilityRole="header"
            onLayout={({ nativeEvent: { layout } }) => onHeadingEnd(layout.y + layout.height)}
            style={styles.title}
          >
            {title}
          </Text>
        )}
        <QueryContent query={query} emptyText={emptyText}>
          {() =>
            rows.length > 0 && (
              <View style={isIos && styles.rows}>
                {/* Each month's or week's rows start anew. */}
                <Screenful key={from} size={first + SCREENFUL}>
                  {rows.map((one, index) => (
                    <View key={keyExtractor(one)} ref={index === first ? row : undefined}>
                      {renderItem(one)}
                    </View>
                  ))}
                </Screenful>
              </View>
            )
          }
        </QueryContent>
      </View>
    </ScrollView>
  );
};

/** Those that fit into the window are there at once, the others follow when there is time. */
const Screenful = ({ size, children }: { size: number; children: readonly ReactNode[] }) =>
  useDeferredValue(true, false) ? children : children.slice(0, size);

interface Shown {
  day: string;
  /** The first of the listed days. */
  from?: string;
  /** Of the day's first row, or else of the next one; -1 when there is none. */
  index: number;
  /** The room below the last row. */
  pageEnd: number;
}

/** Brings the row of a day into sight: as soon as it is there, and when another day or other rows are asked for. */
function useShownRow({ day, from, index, pageEnd }: Shown) {
  const scroll = useRef<ScrollView>(null);
  const content = useRef<View>(null);
  const row = useRef<View>(null);
  const height = useRef(0);
  const headingEnd = useRef(0);
  const isTopScrolling = useScrollingTop();
  // A page that scrolls as a whole opens with its title and calendar.
  const shownDay = useRef(isTopScrolling ? day : undefined);
  const showRow = useEffectEvent(() => {
    // Whoever pages the calendar needs it to stay where it is.
    if (isTopScrolling && day === shownDay.current) return;
    if (!row.current || !content.current) return scroll.current?.scrollTo({ y: 0, animated: false });
    const animated = shownDay.current !== undefined;
    shownDay.current = day;
    row.current.measureLayout(content.current, (_left, top, _width, rowHeight) => {
      // As much of the calendar stays in sight as the row allows.
      const nearest = Math.max(0, top + rowHeight - height.current);
      if (isTopScrolling) return scroll.current?.scrollTo({ y: nearest, animated });
      content.current?.measure((_x, _y, _width, length) => {
        // A list that is hardly too long would stop in the middle of its heading.
        const isCut = length + pageEnd - height.current < headingEnd.current;
        // The heading belongs to the first row.
        const staysAtTop = index === 0 || (isCut && nearest === 0);
        scroll.current?.scrollTo({ y: staysAtTop ? 0 : top, animated });
      });
    });
  });
  const isThere = index >= 0;
  const page = useContext(NavigationContext);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them brings another row
  useEffect(() => {
    if (!page || page.isFocused()) return showRow();
    // A link or a message has opened something above the schedule, which has no size until people go back to it.
    const stop = page.addListener('focus', () => {
      stop();
      showRow();
    });
    return stop;
  }, [day, from, isThere, page]);
  return {
    scroll,
    content,
    row,
    onHeight: (next: number) => {
      height.current = next;
    },
    onHeadingEnd: (next: number) => {
      headingEnd.current = next;
    },
  };
}

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  title: {
    marginHorizontal: SIDE_PADDING_IOS,
    marginVertical: getResponsiveValue(12),
    fontSize: getResponsiveValue(20),
    lineHeight: getResponsiveValue(26),
    fontWeight: 'bold',
    color: colors.black,
  },
  rows: { borderTopWidth: StyleSheet.hairlineWidth, borderColor: colors.grey3 },
});
