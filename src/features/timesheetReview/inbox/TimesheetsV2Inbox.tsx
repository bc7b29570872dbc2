/*
 * Shows the V2 approval inbox: a header with a checkbox for the current period, and below it the
 * waiting timesheets. useTimesheetV2Inbox owns both the checkbox state and the list query, so a
 * tick changes the variables and with them the rows. The same state is the list's question, which
 * marks the result as a different list. Each row then loads its own schedule and schools through
 * TimeEntries.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { CheckBox } from '#/ui/forms/CheckBox';
import { keepPlace } from '#/ui/lists/keepPlace';
import { LongList } from '#/ui/lists/LongList';
import type { ListPlace } from '#/ui/lists/listPlace';
import { NoRecords } from '#/ui/page/NoRecords';
import { PageFrame } from '#/ui/page/PageFrame';
import { QueryContent } from '#/ui/page/QueryContent';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { TimeEntries } from './TimeEntries';
import { type InboxItem, useTimesheetV2Inbox } from './useTimesheetV2Inbox';

/**
 * The place comes from outside, through keepPlace, which is wrapped around the focus wrapper; this
 * component only hands it on to the list.
 */
const Inbox = ({ place }: { place: ListPlace }) => {
  // The fallback for orgId is there for the type. Without an organisation the query is skipped and
  // NoRecords replaces the list, so no row is drawn that would ask with it.
  const { orgId = '', list, query, onEntryPress, ...inbox } = useTimesheetV2Inbox();
  return (
    <PageFrame title={t('Time sheet approvals')} scrolls={false}>
      <View style={styles.header}>
        <Text accessibilityRole="header" style={styles.title}>
          {t('Inbox')}
        </Text>
        <CheckBox
          label={t('Include current period')}
          value={inbox.includeCurrentPeriod}
          onChange={inbox.setIncludeCurrentPeriod}
        />
      </View>
      {query.isSkipped ? (
        <NoRecords />
      ) : (
        <QueryContent query={query}>
          {() => (
            <LongList
              rows={list}
              keyExtractor={getKey}
              renderItem={(item) => <TimeEntries orgId={orgId} item={item} onPress={onEntryPress} />}
              emptyText={t('No records')}
              question={String(inbox.includeCurrentPeriod)}
              place={place}
              onRefresh={() => query.refetch().catch(() => {})}
              // Each row asks for a whole timesheet.
              windowSize={2}
            />
          )}
        </QueryContent>
      )}
    </PageFrame>
  );
};

/** The timesheets on which an administrator has to decide: after each, the next one lies where the last was. */
export const TimesheetsV2Inbox = keepPlace(renderOnlyWhenFocused(Inbox));

/**
 * A row is known by the first of its approval states, the same ids that go along when it is
 * opened.
 */
const getKey = ({ approvalStateIds }: InboxItem) => approvalStateIds[0] ?? '';

/**
 * The header may wrap: if title and checkbox do not fit side by side, as with large text, the
 * checkbox moves to a line of its own.
 */
const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: getResponsiveValue(8),
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingBottom: getResponsiveValue(8),
  },
  title: {
    fontSize: getResponsiveValue(20),
    lineHeight: getResponsiveValue(26),
    fontWeight: 'bold',
    color: colors.black,
  },
});
