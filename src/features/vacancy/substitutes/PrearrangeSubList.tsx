import type { ReactElement } from 'react';
import { StyleSheet, Text } from 'react-native';
import { UserInterfaceType } from '#/core/constants/interface';
import { isIos } from '#/core/platform';
import { useAppSelector } from '#/core/store/rootState';
import { LongList } from '#/ui/lists/LongList';
import { useScrollingTop } from '#/ui/page/ListPage';
import { QueryFailed } from '#/ui/page/LoadFailed';
import { NoRecords } from '#/ui/page/NoRecords';
import { PageLoading } from '#/ui/page/PageLoading';
import { QueryContent } from '#/ui/page/QueryContent';
import { SubstituteRow } from '#/ui/redesign/SubstituteRow';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import type { Candidate, useGetReplacementEmployees } from './useGetReplacementEmployees';

type Props = Pick<ReturnType<typeof useGetReplacementEmployees>, 'query' | 'sections'> & {
  /** What stands above the list. */
  top: ReactElement;
  /** The search and the filters. */
  question: string;
  onPress: (candidate: Candidate) => void;
  onLoadMore: () => void;
};

type Row = string | Candidate;

const getKey = (row: Row) => (typeof row === 'string' ? `letter ${row}` : row.employeeId);

/** Those who could take a vacancy. In the iOS look each letter stands above its names. */
export const PrearrangeSubList = ({ query, sections, top, question, onPress, onLoadMore }: Props) => {
  const rows = sections.flatMap(({ title, data }): Row[] => (isIos ? [title, ...data] : data));
  const isScrolling = useScrollingTop();
  const isAdministrator = useAppSelector((state) => state.user.interfaceType === UserInterfaceType.ADMIN_TYPE);
  return (
    <>
      {!isScrolling && top}
      <LongList
        header={isScrolling ? top : undefined}
        rows={rows}
        keyExtractor={getKey}
        renderItem={(row) =>
          typeof row === 'string' ? (
            <Text accessibilityRole="header" style={styles.letter}>
              {row}
            </Text>
          ) : (
            <SubstituteRow candidate={toCandidate(row)} nameOnly={!isAdministrator} onPress={() => onPress(row)} />
          )
        }
        question={question}
        onEndReached={onLoadMore}
        onEndReachedThreshold={0.25}
        ListEmptyComponent={
          query.isSkipped ? <NoRecords /> : <QueryContent query={query}>{() => <NoRecords />}</QueryContent>
        }
        ListFooterComponent={rows.length > 0 ? <MoreRows query={query} /> : undefined}
      />
    </>
  );
};

/** Stands below the rows while more of them load, or when they didn't. */
const MoreRows = ({ query }: Pick<Props, 'query'>) => {
  if (query.isUpdating) return <PageLoading />;
  if (query.isError) return <QueryFailed error={query.error} onRetry={() => void query.refetch()} />;
  return null;
};

const toCandidate = ({ employeeId, avatarThumbUrl, ...candidate }: Candidate) => ({
  ...candidate,
  id: employeeId,
  avatarUrl: avatarThumbUrl,
});

const styles = StyleSheet.create({
  letter: {
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingTop: getResponsiveValue(12),
    paddingBottom: getResponsiveValue(4),
    fontSize: getResponsiveValue(15),
    lineHeight: getResponsiveValue(20),
    fontWeight: '600',
    color: colors.doveGray,
  },
});
