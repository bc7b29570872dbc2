/*
 * Shows the classic approval inbox as a titled page with one long list. The outer component holds
 * the list's place, while the inner one asks for the items through useInbox and draws them.
 * Without an organisation the query is skipped and NoRecords stands in for the list. A press on a
 * row goes to the hook's onEntryPress, which opens the approval.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { t } from '#/core/text';
import { LongList } from '#/ui/lists/LongList';
import { createListPlace, type ListPlace } from '#/ui/lists/listPlace';
import { NoRecords } from '#/ui/page/NoRecords';
import { PageFrame } from '#/ui/page/PageFrame';
import { QueryContent } from '#/ui/page/QueryContent';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { TimeEntry } from './TimeEntry';
import { type InboxItem, useInbox } from './useInbox';

/** The timesheets on which an administrator has to decide: after each, the next one lies where the last was. */
export const TimesheetsInbox = () => {
  // Held outside the focus wrapper, so that the place does not depend on the inner content staying
  // mounted. createListPlace is passed and not called: React then uses it for the first render
  // only, and the same place serves all later ones.
  const [place] = useState(createListPlace);
  return <Inbox place={place} />;
};

const Inbox = renderOnlyWhenFocused(({ place }: { place: ListPlace }) => {
  const { list, query, onEntryPress } = useInbox();
  return (
    <PageFrame title={t('Time sheet approvals')} scrolls={false}>
      <Text accessibilityRole="header" style={styles.title}>
        {t('Inbox')}
      </Text>
      {query.isSkipped ? (
        <NoRecords />
      ) : (
        <QueryContent query={query}>
          {() => (
            <LongList
              rows={list}
              keyExtractor={getKey}
              renderItem={(item) => <TimeEntry timeEntry={item} onPress={onEntryPress} />}
              emptyText={t('No records')}
              place={place}
              onRefresh={() => query.refetch().catch(() => {})}
            />
          )}
        </QueryContent>
      )}
    </PageFrame>
  );
});

const getKey = ({ id }: InboxItem) => id;

const styles = StyleSheet.create({
  title: {
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingBottom: getResponsiveValue(8),
    fontSize: getResponsiveValue(20),
    lineHeight: getResponsiveValue(26),
    fontWeight: 'bold',
    color: colors.black,
  },
});
