/*
 * Shows the inbox as one flat list of rows: headings, items, and a line that stands in when
 * nothing is pending. `useApprovalData` gives the pending and the earlier items with their
 * queries, the rows are put together from both on each render, and `renderItem` draws them by
 * their type. Pulling to refresh asks for both again.
 */
import { StyleSheet, Text } from 'react-native';
import { t } from '#/core/text';
import { LongList } from '#/ui/lists/LongList';
import type { ListPlace } from '#/ui/lists/listPlace';
import { PageFrame } from '#/ui/page/PageFrame';
import { hasAnswer, QueryContent } from '#/ui/page/QueryContent';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { type InboxItem, useApprovalData } from './useApprovalData';
import { VacancyItem } from './VacancyItem';

/**
 * For a row of text, `type` is also the name of its entry in `styles`, so a new kind of text row
 * needs a style of the same name.
 */
type Row = { key: string } & (
  | { type: 'heading' | 'nothing'; text: string }
  | { type: 'item'; vacancy: InboxItem; previous: boolean }
);

/** An absence and a vacancy may have the same id. */
const listItems = (items: readonly InboxItem[], previous: boolean) =>
  items.map((vacancy): Row => {
    // A pending absence 7 gets "false false 7" and a pending vacancy 7 "false true 7". The first
    // part keeps the keys apart should an item stand in both lists.
    const key = `${previous} ${vacancy.isNormalVacancy} ${vacancy.id}`;
    return { key, type: 'item', vacancy, previous };
  });

/**
 * The fixed rows are made once, when the module loads. Their keys can't meet those of items, which
 * begin with "true" or "false".
 */
const inbox: Row = { key: 'inbox', type: 'heading', text: t('inbox') };
const nothing: Row = { key: 'nothing', type: 'nothing', text: t('No items awaiting approval') };
const earlier: Row = { key: 'earlier', type: 'heading', text: t('Previous decisions') };

/** The inbox of an administrator who decides on absences and vacancies. */
export const AdminApproval = ({ place }: { place: ListPlace }) => {
  const { pendingVacancies, previousDecisions, pending, previous, handleRefetch } = useApprovalData();
  // Earlier decisions that are slow or fail must not hold back the pending items. Until they have
  // an answer, their query stays out of `awaited`, and the footer of the list shows its state.
  const hasPrevious = hasAnswer(previous);
  // Without an organisation nothing is asked, and nothing awaited.
  const awaited = [pending, ...(hasPrevious ? [previous] : [])].filter(({ isSkipped }) => !isSkipped);
  // Two pending items and one earlier decision make five rows: heading, two items, heading, item.
  // With both lists empty, the heading and the line `nothing` remain.
  const rows = [
    inbox,
    ...(pendingVacancies.length > 0 ? listItems(pendingVacancies, false) : [nothing]),
    ...(previousDecisions.length > 0 ? [earlier, ...listItems(previousDecisions, true)] : []),
  ];
  return (
    <PageFrame title={t('approvalsInbox')} scrolls={false}>
      <QueryContent query={awaited}>
        {() => (
          <LongList
            rows={rows}
            keyExtractor={({ key }) => key}
            renderItem={(row) =>
              row.type === 'item' ? (
                <VacancyItem vacancy={row.vacancy} previous={row.previous} />
              ) : (
                <Text
                  accessibilityRole={row.type === 'heading' ? 'header' : undefined}
                  style={[styles.text, styles[row.type]]}
                >
                  {row.text}
                </Text>
              )
            }
            place={place}
            onRefresh={handleRefetch}
            ListFooterComponent={
              hasPrevious || previous.isSkipped ? undefined : <QueryContent query={previous}>{() => null}</QueryContent>
            }
          />
        )}
      </QueryContent>
    </PageFrame>
  );
};

const styles = StyleSheet.create({
  text: {
    paddingHorizontal: SIDE_PADDING_IOS,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.grey3,
    fontSize: getResponsiveValue(17),
    lineHeight: getResponsiveValue(22),
    color: colors.black,
  },
  heading: { paddingTop: getResponsiveValue(20), paddingBottom: getResponsiveValue(8), fontWeight: '600' },
  nothing: { paddingVertical: getResponsiveValue(16), fontStyle: 'italic' },
});
