/*
 * Shows the report's rows in a long list and asks for more as its end comes near. `useCheckInRows`
 * turns the search state into rows, the query's state and a separate `more` for what follows.
 * Pressing a row sends its report item to the detail page through the store, whereas pressing a
 * chip opens the absence directly.
 */
import { use } from 'react';
import { StyleSheet, View } from 'react-native';
import { useOpenAbsence } from '#/core/routes/useOpenAbsence';
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { LongList } from '#/ui/lists/LongList';
import { ListTop } from '#/ui/page/ListPage';
import { QueryContent } from '#/ui/page/QueryContent';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { AdminEmployeeCheckInListActions } from '../adminEmployeeCheckInList';
import { CheckInListItem } from './CheckInListItem';
import type { CheckInRow } from './checkInPages';
import { KeptListContext } from './KeptList';
import type { SearchState } from './useAdminEmployeeCheckIn';
import { useCheckInRows } from './useCheckInRows';

/** The rows of the report, which grows as one scrolls. */
export const CheckInList = ({ searchString }: { searchString: SearchState }) => {
  const dispatch = useAppDispatch();
  const openAbsence = useOpenAbsence();
  // The place comes from the context and not from local state, so it can outlive this component
  // while another page is shown.
  const { place } = use(KeptListContext);
  const { rows, question, query, more, onEndReached } = useCheckInRows(searchString);
  // Passes on six fields of the report item alone; the row's own `name`, `positions` text and
  // `mark` are derived from them for display and stay behind.
  const open = ({ item: { absence, employeeId, firstName, lastName, positions, present } }: CheckInRow) =>
    dispatch(
      AdminEmployeeCheckInListActions.goToDetail({
        checkInReportItem: { absence, employeeId, firstName, lastName, positions, present },
      }),
    );
  // Without rows the top is rendered by itself; with rows it is given to the list as its header.
  // An empty array counts as rows here, so it gets as far as the list and its `emptyText`. The
  // footer renders null as its content, leaving `QueryContent` to show only the other states of
  // `more`.
  return (
    <>
      {!rows && <ListTop />}
      <QueryContent query={{ ...query, data: rows }}>
        {(shown) => (
          <LongList
            header={<ListTop />}
            rows={shown}
            keyExtractor={getKey}
            renderItem={(row) => <CheckInListItem row={row} onPress={open} onAbsencePress={openAbsence} />}
            emptyText={t('No records')}
            question={question}
            place={place}
            onEndReached={onEndReached}
            onEndReachedThreshold={0.5}
            ListFooterComponent={
              more && (
                <View style={styles.more}>
                  <QueryContent query={more}>{() => null}</QueryContent>
                </View>
              )
            }
          />
        )}
      </QueryContent>
    </>
  );
};

/**
 * `addPage` keeps each employee once in its rows, even if somebody moved between pages, which is
 * what lets the id serve as a unique key.
 */
const getKey = ({ item }: CheckInRow) => item.employeeId;

const styles = StyleSheet.create({ more: { minHeight: getResponsiveValue(72) } });
