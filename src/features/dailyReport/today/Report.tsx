/*
 * Draws the day's report as one list, with the switches, the filter and the approvals note in its
 * header. The data and the refresh function come in as props; only the filter caption, the store
 * and the right to open vacancies are fetched here. Until there are mapped details, the top of the
 * page and the note are drawn outside the query's content, and afterwards inside the list, so they
 * never appear twice.
 */
import { StyleSheet, Text } from 'react-native';
import { isIos } from '#/core/platform';
import { useOpenVacancy } from '#/core/routes/useOpenVacancy';
import { useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import { FormOption } from '#/ui/forms/FormOption';
import { LongList } from '#/ui/lists/LongList';
import { ListTop } from '#/ui/page/ListPage';
import { type Query, QueryContent } from '#/ui/page/QueryContent';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import type { HomeFilters } from '../adminHomeFilters';
import { useFilter } from '../filters/useFilter';
import { DetailTypes, type GroupedReport, type ReportItem } from '../mapDailyReportDetails';
import { onItemPress } from '../onItemPress';
import { DetailsSwitcher } from './DetailsSwitcher';
import { NeedsApproval } from './NeedsApproval';
import { ReportRow } from './ReportRow';

type Props = {
  query: Query;
  /** There is no answer yet. */
  loading: boolean;
  /** What the query has brought. */
  mappedDetails: GroupedReport | null;
  /**
   * `STATUS` picks the group whose rows are listed. The whole object, as JSON, is the list's
   * `question`, so a change in any filter changes that string.
   */
  filters: HomeFilters;
  needsApprovalcount: number;
  getDailyReport: () => Promise<void>;
};

/** The day in numbers, and below them its absences and vacancies. */
export const Report = ({ query, loading, mappedDetails, filters, needsApprovalcount, getDailyReport }: Props) => {
  const store = useAppStore();
  // Without a way to open vacancies, vacancy rows get no press handler and ReportRow disables
  // them. Absence rows stay pressable.
  const canOpenVacancies = useOpenVacancy() !== undefined;
  const { navigateToFilters, filtersCaption } = useFilter();
  // One element for three places. Without details it follows the list top, on Android only once
  // loading is over. With details it stands above the switcher on iOS and below the filter row on
  // Android.
  const approvals = <NeedsApproval needsApprovalcount={needsApprovalcount} />;
  // No status, no details yet, or no such group all end in the same empty list, which then shows
  // `emptyText`.
  const rows = (filters.STATUS && mappedDetails?.[filters.STATUS]?.details) || noRows;
  return (
    <>
      {!mappedDetails && (
        <>
          <ListTop />
          {(isIos || !loading) && approvals}
        </>
      )}
      {/* Who has chosen no organisation has no report. */}
      <QueryContent query={query.type === 'skipped' ? { ...query, data: {} } : query} emptyText={t('noAbsenceFound')}>
        {() =>
          mappedDetails && (
            <LongList
              header={
                <>
                  <ListTop />
                  {isIos && approvals}
                  <DetailsSwitcher mappedDetails={mappedDetails} />
                  <FormOption label={t('filter')} value={filtersCaption} onPress={navigateToFilters} />
                  {!isIos && approvals}
                  {isIos && filters.STATUS && rows.length > 0 && (
                    <Text accessibilityRole="header" style={styles.title}>
                      {`${DetailTypes[filters.STATUS]} assignments`}
                    </Text>
                  )}
                </>
              }
              rows={rows}
              keyExtractor={getKey}
              renderItem={(item) => (
                <ReportRow
                  item={item}
                  onPress={item.isVacancy && !canOpenVacancies ? undefined : () => onItemPress(item, store)}
                />
              )}
              emptyText={t('noAbsenceFound')}
              onRefresh={getDailyReport}
              question={JSON.stringify(filters)}
            />
          )
        }
      </QueryContent>
    </>
  );
};

/**
 * Kept outside the component so that each render without rows passes the same array, not a new one
 * that would look like changed data.
 */
const noRows: ReportItem[] = [];

/** Absences and vacancies number their ids apart, and the shifts of one may be listed one by one. */
const getKey = ({ id, objectType, vacancyId, vacancyStartTimeLocal }: ReportItem) =>
  `${objectType} ${id} ${vacancyId} ${vacancyStartTimeLocal}`;

const styles = StyleSheet.create({
  title: {
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingTop: getResponsiveValue(20),
    paddingBottom: getResponsiveValue(12),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.grey3,
    fontSize: getResponsiveValue(20),
    lineHeight: getResponsiveValue(26),
    fontWeight: 'bold',
    color: colors.black,
  },
});
