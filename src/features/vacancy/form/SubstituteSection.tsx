/*
 * Turns a vacancy into the parts that the substitute list shows, and connects them to choosing and
 * removing people. For a saved vacancy the parts come from its holdings, and a removal runs
 * through the cancel dialog before the form is changed. For an unsaved one the person is kept in
 * the form alone, so removing is a plain change of the record. Days that were added and belong to
 * nobody follow as a part of their own that can't be pressed.
 */
import { useApolloClient } from '@apollo/client/react';
import { useState } from 'react';
import { useCanDo } from '#/core/access/useCanDo';
import { PermissionEnum } from '#/core/api/schema.generated';
import { PREARRANGE_SUB_FOR_VACANCY_ROUTE } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { nameDays } from '#/core/time/intervals';
import { CancelAssignment } from '#/features/jobs';
import { giveDays, payDays, removeSubstitute } from '../record/changes';
import { type Holding, listHoldings, listLeftDays } from '../record/holdings';
import { CREATE_VACANCY_PICKER_TYPES, type Substitute, type VacancyForm } from '../record/VacancyForm';
import { readDays } from '../server/readDays';
import { useFollowWork } from '../substitutes/useFollowWork';
import { PrearrangeSubstitute, type SubstituteOfDays } from './PrearrangeSubstitute';
import { setOptionVisibility } from './setOptionVisibility';
import type { useCreateEditVacancy } from './useCreateEditVacancy';

type Props = Pick<
  ReturnType<typeof useCreateEditVacancy>,
  'vacancy' | 'vacancyId' | 'orgId' | 'canAssignSub' | 'visibilityPending' | 'change'
>;

/** Who takes the vacancy. Of a saved one it is the server that takes somebody off, which asks for a reason. */
export const SubstituteSection = ({ vacancy, vacancyId, orgId, canAssignSub, visibilityPending, change }: Props) => {
  const { navigate } = useTypedNavigation();
  // Stays set when the dialog closes, since only isRemoving is turned off. The dialog thus remains
  // mounted with the data it was opened for.
  const [removed, setRemoved] = useState<Holding>();
  const [isRemoving, setIsRemoving] = useState(false);
  const { openDates, theirs } = useFollowWork({ orgId, vacancy, change });
  const { details, DATES = {} } = vacancy;
  const isChosen = theirs.length > 0;
  // In a saved vacancy the days without an id are those added since it was saved. For an unsaved
  // one the hook says which days the chosen person leaves open.
  const open = details ? Object.keys(DATES).filter((date) => !DATES[date]?.id) : openDates;
  // Beside days that are somebody's, they are given away once they are saved.
  const added = details || isChosen ? open : [];
  const choose = (assignmentId?: string) => navigate(PREARRANGE_SUB_FOR_VACANCY_ROUTE, { vacancyId, assignmentId });
  // The days are named only if a holding doesn't cover everything: 3 of 5 days are named, 5 of 5
  // are not unless a day was added. An unsaved vacancy has no details to build holdings from and
  // gets its part further down.
  const parts: SubstituteOfDays[] = listHoldings(details ?? [], listLeftDays(vacancy)).map((holding) => ({
    key: `${holding.days[0]?.id}`,
    substitute: findPerson(vacancy, holding),
    days:
      added.length > 0 || holding.days.length < (details?.length ?? 0)
        ? nameDays(holding.days.map((day) => day.startTimeLocal))
        : undefined,
    isOver: holding.isSettled,
    isDisabled: !canAssignSub(holding.days),
    // The first assignment of the holding tells the search page whom the choice replaces.
    onPress: () => choose(holding.assignments[0]?.id),
    onRemove: () => {
      setRemoved(holding);
      setIsRemoving(true);
    },
  }));
  // An unsaved vacancy always gets this part, a saved one only if it has neither holdings nor
  // added days. If the chosen person takes two of three new days, this part names the two and the
  // next one the third.
  if (!details || parts.length + added.length === 0) {
    parts.push({
      key: 'whole',
      substitute: isChosen ? vacancy.SUBSTITUTE : undefined,
      days: added.length > 0 ? nameDays(theirs) : undefined,
      // Of a saved vacancy nothing is left but days on which the school is closed.
      isDisabled:
        details !== undefined ||
        !canAssignSub() ||
        setOptionVisibility(vacancy, CREATE_VACANCY_PICKER_TYPES.SUBSTITUTE),
      onPress: () => choose(),
      // Nothing has reached the server yet, so no dialog and no reason are needed.
      onRemove: () => change(removeSubstitute),
    });
  }
  // Without onPress the list draws this part still and asks to save first.
  if (added.length > 0) parts.push({ key: 'added', substitute: undefined, days: nameDays(added) });
  return (
    <>
      <PrearrangeSubstitute parts={parts} isCreate={!vacancyId} visibilityPending={visibilityPending} />
      {vacancyId && removed && (
        <Removal
          key={removed.assignments[0]?.id}
          {...removed}
          {...{ vacancy, vacancyId, orgId, change }}
          modalVisibility={isRemoving}
          setModalVisibility={setIsRemoving}
        />
      )}
    </>
  );
};

/** The search knows the picture of the one who was just assigned. */
function findPerson({ SUBSTITUTE }: VacancyForm, { assignments: [assignment] }: Holding): Substitute | undefined {
  // The chosen person may be known by either of two ids, so the assignment's employee id is
  // compared with both. Without a match the assignment's own employee is shown, and without an
  // assignment nobody.
  const isChosen = assignment && [SUBSTITUTE?.id, SUBSTITUTE?.employeeId].includes(assignment.employeeId ?? '');
  return isChosen ? SUBSTITUTE : (assignment?.employee ?? undefined);
}

type RemovalProps = Pick<Props, 'vacancy' | 'orgId' | 'change'> &
  Holding & { vacancyId: string; modalVisibility: boolean; setModalVisibility: (isVisible: boolean) => void };

const Removal = ({ vacancy, vacancyId, assignments, days, change, ...dialog }: RemovalProps) => {
  const client = useApolloClient();
  const canPay = useCanDo()([PermissionEnum.AbsVacSavePayCode]);
  // These are the ids of the days in the holding, noted so that the server's answer and the form
  // can both be matched against them.
  const ids = days.map(({ id }) => id);
  // The dialog takes one assignment as its own and the rest as a list, each with its row version.
  const [first, ...others] = assignments.map(({ id, rowVersion }) => ({ assignmentId: id, rowVersion }));
  // A holding without an assignment has nobody to take off. The return has to stay below the
  // hooks.
  if (!first) return null;
  return (
    <CancelAssignment
      {...first}
      others={others}
      days={vacancy.details?.filter((day) => assignments.some(({ id }) => id === day.assignmentId))}
      isCancelled={async (assignmentId) => {
        // Asks the server and not the cache, which could still hold the state from before the
        // cancellation.
        const now = await readDays(client, vacancyId, 'network-only');
        // Cancelled means that none of these days carries the assignment any more. With days 7 and
        // 8 and assignment 3, a single day 8 that still has 3 makes this false.
        return !now.some((day) => ids.includes(day.id) && day.assignmentId === assignmentId);
      }}
      onCompleted={() =>
        change((present) => {
          // Works on the record as it is when the dialog completes, so changes made to the form
          // meanwhile are kept. The pay code of the position type is applied only for those who
          // may save pay codes.
          const open = giveDays(present, ids, undefined);
          return canPay ? payDays(open, ids, open.POSITION_TYPE?.payCode ?? undefined) : open;
        })
      }
      refetchQueries={['GetVacancyById']}
      {...dialog}
    />
  );
};
