import { useDeferredValue, useEffect, useEffectEvent, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { closeSwipedRow } from '#/ui/lists/SwipeRow';
import { usePullToRefresh } from '#/ui/lists/usePullToRefresh';
import { ListTop, useScrollingTop } from '#/ui/page/ListPage';
import { QueryContent } from '#/ui/page/QueryContent';
import { usePageEnd } from '#/ui/page/usePageEnd';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { AssignmentsListItem } from './AssignmentsListItem';
import { CancelDay } from './CancelDay';
import type { Schedule, ScheduleDay } from './useGetSchedule';

type Props = Pick<Schedule, 'query' | 'onRefresh'> & {
  groupedByStartDate: Schedule['days']['groupedByStartDate'];
  /** The days of which the assignments are listed, "yyyy-MM-dd". */
  days: readonly string[];
  /** The day that comes into sight. */
  shownDay: string;
};

/** As many as a large phone shows. */
const SCREENFUL = 6;

/** A week's or a month's assignments: few enough to be there all at once. */
export const AssignmentsList = ({ query, onRefresh, groupedByStartDate, days, shownDay }: Props) => {
  const assignments = days.flatMap((day) => groupedByStartDate.get(day) ?? []);
  const first = assignments.findIndex(({ startDate }) => startDate && startDate >= shownDay);
  const { scroll, content, row, onHeight } = useShownRow({ day: shownDay, from: days[0], index: first });
  // Those below the window follow when there is time.
  const hasAll = useDeferredValue(true, false);
  const [cancelTarget, setCancelTarget] = useState<ScheduleDay>();
  const [modalVisibility, setModalVisibility] = useState(false);
  const onCancelAlert = (day: ScheduleDay) => {
    setCancelTarget(day);
    setModalVisibility(true);
  };
  return (
    <>
      <ScrollView
        ref={scroll}
        onLayout={({ nativeEvent }) => onHeight(nativeEvent.layout.height)}
        refreshControl={usePullToRefresh(onRefresh)}
        onScroll={closeSwipedRow}
        contentContainerStyle={[styles.content, { paddingBottom: usePageEnd() }]}
      >
        <View ref={content} style={styles.content}>
          <ListTop />
          <Text accessibilityRole="header" style={styles.title}>
            {t('assignments')}
          </Text>
          <QueryContent query={query} emptyText={t('noAssignmentsFound')}>
            {() =>
              assignments.length > 0 && (
                <View style={isIos && styles.rows}>
                  {assignments.slice(0, hasAll ? undefined : first + SCREENFUL).map((day, index) => (
                    <View key={day.id} ref={index === first ? row : undefined}>
                      <AssignmentsListItem vacancyDetail={day} onCancelAlert={onCancelAlert} />
                    </View>
                  ))}
                </View>
              )
            }
          </QueryContent>
        </View>
      </ScrollView>
      <CancelDay
        // The schedule may have been loaded again under the open dialog, and a request about an older version is refused.
        day={assignments.find(({ id }) => id === cancelTarget?.id) ?? cancelTarget}
        modalVisibility={modalVisibility}
        setModalVisibility={setModalVisibility}
      />
    </>
  );
};

interface Shown {
  day: string;
  /** The first of the listed days. */
  from?: string;
  /** Of the day's first row, or else of the next one; -1 when there is none. */
  index: number;
}

/** Brings the row of a day into sight: as soon as it is there, and when another day or other rows are asked for. */
function useShownRow({ day, from, index }: Shown) {
  const scroll = useRef<ScrollView>(null);
  const content = useRef<View>(null);
  const row = useRef<View>(null);
  const height = useRef(0);
  const shownDay = useRef<string>(undefined);
  const isTopScrolling = useScrollingTop();
  const showRow = useEffectEvent(() => {
    // Whoever pages the calendar needs it to stay where it is.
    if (isTopScrolling && day === shownDay.current) return;
    if (!row.current || !content.current) return scroll.current?.scrollTo({ y: 0, animated: false });
    const animated = shownDay.current !== undefined;
    shownDay.current = day;
    row.current.measureLayout(content.current, (_left, top, _width, rowHeight) => {
      // As much of the calendar stays in sight as the row allows.
      const nearest = Math.max(0, top + rowHeight - height.current);
      // The heading belongs to the first row.
      scroll.current?.scrollTo({ y: isTopScrolling ? nearest : index === 0 ? 0 : top, animated });
    });
  });
  const isThere = index >= 0;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them brings another row
  useEffect(() => showRow(), [day, from, isThere]);
  return {
    scroll,
    content,
    row,
    onHeight: (next: number) => {
      height.current = next;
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
