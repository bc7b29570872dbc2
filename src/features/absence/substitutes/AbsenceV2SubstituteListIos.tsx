/*
 * Lists the people who can take a shift or a vacancy, with a name search and a way to the filters
 * above them. Typing goes into the store, from where useSubstituteOptions picks it up and brings
 * new candidates. A press goes to useItemOnPress, which either notes the choice and leaves by
 * itself, or writes to the server and reports a status; the modal at the bottom leaves the page
 * once that status is a success.
 */
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { PageSearch } from '#/ui/forms/PageSearch';
import { LongList } from '#/ui/lists/LongList';
import { LoadingModal } from '#/ui/modals/LoadingModal';
import { useScrollingTop } from '#/ui/page/ListPage';
import { NoRecords } from '#/ui/page/NoRecords';
import { QueryContent } from '#/ui/page/QueryContent';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { AbsenceFormOption } from '#/ui/redesign/AbsenceFormOption';
import { type SubstituteCandidate, SubstituteRow } from '#/ui/redesign/SubstituteRow';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { AbsenceAssignmentFiltersAction, AbsenceV2Action, AbsenceV2UIAction } from '../machine';
import { AbsenceScreenWrapper } from '../screen/AbsenceScreenWrapper';
import { AbsenceTitleArg } from '../screen/AbsenceTitleArg';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { useMolecule } from '../screen/scopes';
import { absenceV2SubstituteListSelectors } from './absenceV2SubstituteListSelectors';
import { useItemOnPress } from './useItemOnPress';
import { useSubstituteOptions } from './useSubstituteOptions';

type Props = { goBack: () => void; toFilters: () => void };

type Row =
  /** Takes the shift back. */
  | { type: 'unassign' }
  | { type: 'candidate'; candidate: SubstituteCandidate }
  /** Stands where the candidates will be. */
  | { type: 'search' };

/**
 * Both rows are module constants, so they keep their identity when the list of rows is built
 * again.
 */
const unassign: Row = { type: 'unassign' };
const search: Row = { type: 'search' };
/**
 * The bare type is enough as a key for the other two rows, since each of them occurs at most once
 * in a list.
 */
const getKey = (row: Row) => (row.type === 'candidate' ? row.candidate.id : row.type);

/** Where a substitute is chosen. */
export const AbsenceV2SubstituteListIos = renderOnlyWhenFocused(({ goBack, toFilters }: Props) => {
  const dispatch = useAppDispatch();
  const { smallTitle, bigTitle, name, permissions } = useLoadedAbsenceV2Selector(
    useMolecule(absenceV2SubstituteListSelectors),
  );
  // The question is the filter text that the query was built from, not what is being typed at this
  // moment.
  const { options, query, isWaiting, question } = useSubstituteOptions();
  const { onPress, status } = useItemOnPress(goBack);
  // There is always at least one row: with the right to remove and three candidates there are
  // four, with that right and no candidates there are two, unassign and search.
  const rows = useMemo(
    (): Row[] => [
      ...(permissions.remove ? [unassign] : []),
      ...(options.length > 0 ? options.map((candidate) => ({ type: 'candidate' as const, candidate })) : [search]),
    ],
    [permissions.remove, options],
  );
  const onSearchChange = (text: string) => {
    // An emptied field is stored as no name at all, so the search isn't narrowed by a blank one.
    const action = AbsenceAssignmentFiltersAction.updateName(text || undefined);
    dispatch(AbsenceV2Action.uiAction(AbsenceV2UIAction.assignmentFilterAction(action)));
  };
  const renderItem = (row: Row) => {
    // A press without a candidate means that nobody shall have the shift.
    if (row.type === 'unassign') return <SubstituteRow onPress={() => void onPress()} />;
    if (row.type === 'candidate') {
      return <SubstituteRow candidate={row.candidate} onPress={() => void onPress(row.candidate)} />;
    }
    // A skipped query that isn't waiting for anything won't run as things stand, so it counts as
    // no records. While it waits for the feature flags, QueryContent takes over, so that "no
    // records" doesn't show too early. An answer without candidates ends in NoRecords as well.
    return (
      <View style={styles.search}>
        {query.isSkipped && !isWaiting ? (
          <NoRecords />
        ) : (
          <QueryContent query={query}>{() => <NoRecords />}</QueryContent>
        )}
      </View>
    );
  };
  // Typing goes on while the rows change, so the field stays where it is.
  const top = (
    <>
      <PageSearch placeholder={t('Name')} value={name ?? ''} onSearchChange={onSearchChange} />
      <AbsenceFormOption label={t('Filter')} onPress={toFilters} />
    </>
  );
  // Decides whether the search field and the filter row scroll along as the list's header or stand
  // above it; they are rendered in exactly one of the two places.
  const isScrolling = useScrollingTop();
  return (
    <AbsenceScreenWrapper title={AbsenceTitleArg.compound({ goBack, topTitle: smallTitle, bottomTitle: bigTitle })}>
      {!isScrolling && top}
      <LongList
        header={isScrolling ? top : undefined}
        rows={rows}
        keyExtractor={getKey}
        renderItem={renderItem}
        question={question}
      />
      <LoadingModal status={status} onSuccess={goBack} />
    </AbsenceScreenWrapper>
  );
});

const styles = StyleSheet.create({ search: { minHeight: getResponsiveValue(200) } });
