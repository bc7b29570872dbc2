import { StyleSheet, Text } from 'react-native';
import { isIos } from '#/core/platform';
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
import type { GroupedReport, ReportItem } from '../mapDailyReportDetails';
import { onItemPress } from '../onItemPress';
import { DetailsSwitcher } from './DetailsSwitcher';
import { NeedsApproval } from './NeedsApproval';
import { ReportRow } from './ReportRow';

type Props = {
  query: Query;
  /** What the query has brought. */
  mappedDetails: GroupedReport | null;
  filters: HomeFilters;
  needsApprovalcount: number;
  getDailyReport: () => Promise<void>;
};

/** The day in numbers, and below them its absences and vacancies. */
export const Report = ({ query, mappedDetails, filters, needsApprovalcount, getDailyReport }: Props) => {
  const store = useAppStore();
  const { navigateToFilters, filtersCaption } = useFilter();
  const approvals = <NeedsApproval needsApprovalcount={needsApprovalcount} />;
  const group = filters.STATUS && mappedDetails?.[filters.STATUS];
  return (
    <>
      {!mappedDetails && (
        <>
          <ListTop />
          {isIos && approvals}
        </>
      )}
      <QueryContent query={query} emptyText={t('noAbsenceFound')}>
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
                  {isIos && group && (
                    <Text accessibilityRole="header" style={styles.title}>{`${group.name} assignments`}</Text>
                  )}
                </>
              }
              rows={group ? group.details : noRows}
              keyExtractor={getKey}
              renderItem={(item) => <ReportRow item={item} onPress={() => onItemPress(item, store)} />}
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

const noRows: ReportItem[] = [];

/** Absences and vacancies number their ids apart. */
const getKey = ({ id, objectType, vacancyId }: ReportItem) => `${objectType} ${id} ${vacancyId}`;

const styles = StyleSheet.create({
  title: {
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingTop: getResponsiveValue(20),
    paddingBottom: getResponsiveValue(8),
    fontSize: getResponsiveValue(20),
    lineHeight: getResponsiveValue(26),
    fontWeight: 'bold',
    color: colors.black,
  },
});
