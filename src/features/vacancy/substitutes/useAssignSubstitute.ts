/*
 * Finds candidates for a vacancy and gives the job to the one who is pressed. For a new vacancy
 * the choice is recorded in the form and the page closes. For a saved one the press may first
 * raise questions, about reassigning and about a rejection, and then write runs: it narrows the
 * days to those still free, takes the present substitute off, assigns the new one and brings the
 * form in line. The form's state is read from the store at each step, because it can change while
 * the server is asked.
 */
import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';
import { Alert } from 'react-native';
import { useCanDo, useSelectedOrgId } from '#/core/access/useCanDo';
import { findOut, type Outcome } from '#/core/api/findOut';
import { refetch } from '#/core/api/refetch';
import { PermissionEnum } from '#/core/api/schema.generated';
import { usePayCodes } from '#/core/organisation/usePayCodes';
import { PREARRANGE_SUB_FOR_VACANCY_ROUTE } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { useAppDispatch, useAppSelector, useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import { usePausedText } from '#/ui/forms/usePausedText';
import type { LoadingModalStatus } from '#/ui/modals/LoadingModal';
import { notifyAssignmentFailure } from '#/ui/notifyFailure';
import { GetVacancyByIdDocument, useAssignVacancyMutation } from '../operations.generated';
import { giveDays, payDays, setSubstitute } from '../record/changes';
import { findSought, type Holding, listWantedIds } from '../record/holdings';
import type { SavedDay, SavedDetail, VacancyForm } from '../record/VacancyForm';
import { updateVacancyAction } from '../record/vacancyReducer';
import { readDays } from '../server/readDays';
import { useTakeOff } from '../server/useTakeOff';
import { type Candidate, useGetReplacementEmployees } from './useGetReplacementEmployees';

const PAGE_SIZE = 10;

/** The search for a vacancy's substitute. A new vacancy remembers who is chosen, a saved one is assigned at once. */
export function useAssignSubstitute() {
  const { vacancyId, ...wish } = useRouteParams(PREARRANGE_SUB_FOR_VACANCY_ROUTE);
  const navigation = useTypedNavigation();
  const client = useApolloClient();
  const store = useAppStore();
  const dispatch = useAppDispatch();
  const orgId = useSelectedOrgId();
  const vacancy = useAppSelector((state) => state.vacancy.creatingVacancy);
  const filters = useAppSelector((state) => state.assignSub.filters);
  const payCodes = usePayCodes(orgId);
  const [assignVacancy] = useAssignVacancyMutation();
  const takeOff = useTakeOff();
  const canPay = useCanDo()([PermissionEnum.AbsVacSavePayCode]);

  const [text, onSearchChange] = useState('');
  const search = usePausedText(text);
  const [limit, setLimit] = useState(PAGE_SIZE);
  const { details = [] } = vacancy;
  const sought = findSought(details, wish);
  // The ids are only sent when they are fewer than the saved days. With two days and one sought,
  // the search names that one; with both sought it names none and stands for the whole vacancy.
  const soughtIds = sought && listWantedIds(sought, vacancy);
  const replacementEmployees = useGetReplacementEmployees({
    orgId,
    vacancyId,
    vacancyDetailIds: soughtIds && soughtIds.length < details.length ? soughtIds : undefined,
    vacancy,
    filters,
    search,
    limit,
  });

  const [status, setStatus] = useState<LoadingModalStatus>('idle');
  // A ref changes at once, while state would only show at the next render. So a second press in
  // between can't start a second write.
  const isWriting = useRef(false);

  // Works on the form as it is in the store now. The vacancy of this render may be outdated after
  // a wait, and writing it back would undo later changes.
  const change = (by: (present: VacancyForm) => VacancyForm) =>
    dispatch(updateVacancyAction(by(store.getState().vacancy.creatingVacancy)));
  // Without the list of them, the vacancy keeps the one that it has.
  const hasOwnCode = ({ payCodeId }: Candidate) => Boolean(payCodeId) && payCodes.length > 0;
  const payCodeOf = ({ payCodeId }: Candidate) => payCodes.find(({ id }) => id === payCodeId);
  const record = (candidate: Candidate) =>
    change((present) =>
      setSubstitute(present, candidate, hasOwnCode(candidate) ? { PAY_CODE: payCodeOf(candidate) } : {}),
    );
  const close = () => {
    // The page may have been left already, and going back then would close another one.
    if (navigation.isFocused()) navigation.goBack();
  };

  /** Somebody else may have some of the days by now, and keeps them. Where nothing is left, the server says so. */
  const listFree = async (id: string, wanted: Holding) => {
    const ids = listWantedIds(wanted, store.getState().vacancy.creatingVacancy);
    // A day counts as taken only if its assignment isn't among those about to be cancelled.
    // Otherwise the days of the present substitute could never be reassigned.
    const isTaken = ({ assignmentId }: SavedDetail) =>
      assignmentId && !wanted.assignments.some((one) => one.id === assignmentId);
    // If the days can't be read, none counts as taken and the server decides.
    const details = await readDays(client, id, 'cache-first').catch(() => []);
    const taken = details.filter(isTaken).map((day) => day.id);
    // With days a and b wanted and b held by somebody else, only a is left. If both are held, all
    // ids are returned and the server gets to refuse them.
    const free = ids.filter((dayId) => !taken.includes(dayId));
    return free.length > 0 ? free : ids;
  };

  const assign = async (
    id: string,
    { employeeId }: Candidate,
    vacancyDetailIds: string[],
  ): Promise<Outcome<SavedDay['assignment']>> => {
    if (!orgId) return { type: 'failed' };
    let failure: unknown;
    const { data } = await assignVacancy({
      variables: { assignment: { employeeId, orgId, vacancyId: id, vacancyDetailIds } },
      onError: (error) => {
        failure = error;
      },
    });
    const assignment = data?.vacancy?.assignVacancy;
    if (assignment) return { type: 'done', done: { ...assignment, employeeId } };
    // A failure doesn't prove that nothing was written, as the answer may have been lost. So the
    // days are read again, past the cache, and if they show this employee the assignment counts as
    // done.
    return findOut(failure, async () => {
      const now = (await readDays(client, id, 'network-only')).filter((day) => vacancyDetailIds.includes(day.id));
      // All of the days must be theirs, as one that is missing means it didn't work. If none of
      // the days is found, every is true, but now[0] is undefined and the result is still no
      // assignment.
      const areHers = now.every((day) => day.assignment?.employeeId === employeeId);
      return areHers ? now[0]?.assignment : undefined;
    });
  };

  /** Ends with the first step that fails: nobody is shown who wasn't assigned. */
  const write = async (id: string, candidate: Candidate, wanted: Holding) => {
    if (isWriting.current) return;
    isWriting.current = true;
    setStatus('loading');
    const isReassigned = wanted.assignments.length > 0;
    const dayIds = await listFree(id, wanted);
    const days = wanted.days.filter((day) => dayIds.includes(day.id));
    // Only the free days are taken off, so that a day somebody else has by now isn't cancelled
    // along with them.
    const cancelled = await takeOff(id, { ...wanted, days });
    const isFree = cancelled.type === 'done';
    // When taking off fails, its outcome stands for the whole write and nothing is assigned.
    const outcome = isFree ? await assign(id, candidate, dayIds) : cancelled;
    if (outcome.type === 'done') {
      change((present) => {
        // Who has worked a day isn't who has the vacancy.
        const holder = wanted.isSettled ? present.SUBSTITUTE : candidate;
        const given = giveDays(present, dayIds, outcome.done, holder);
        return canPay ? payDays(given, dayIds, payCodeOf(candidate)) : given;
      });
    } else if (isReassigned && isFree) {
      // The old substitute is off, but the new one wasn't accepted. The form has to show these
      // days as open, or it would name somebody who no longer has the job.
      change((present) => giveDays(present, dayIds, undefined, wanted.isSettled ? present.SUBSTITUTE : undefined));
    }
    // The form behind shows who has the vacancy.
    const isRead = refetch(client, [GetVacancyByIdDocument]);
    // The vacancy is fetched again after a failure too, but only a success waits for it, so that
    // the form is up to date before success is shown.
    if (outcome.type === 'done') await isRead;
    isWriting.current = false;
    setStatus(outcome.type === 'done' ? 'success' : 'failure');
    if (outcome.type !== 'done') {
      // Whether the days became free tells which of the two steps failed, and so what the message
      // is about.
      const step = isFree ? 'assign' : 'cancel';
      notifyAssignmentFailure(outcome, { step, isTaken: isReassigned && isFree, page: t('editVacancy') });
    }
  };

  // In a saved vacancy the holder is who has the first assignment of the days sought, which
  // needn't be the substitute of the whole vacancy.
  const holder = vacancyId ? sought?.assignments[0]?.employee : vacancy.SUBSTITUTE;
  const onPress = (candidate: Candidate) => {
    if (!vacancyId) {
      record(candidate);
      close();
      return;
    }
    // Since the page was opened, a day may have passed.
    const wanted = findSought(store.getState().vacancy.creatingVacancy.details ?? [], wish);
    if (!wanted) return;
    // The days are fixed at the press, before any question, so the write concerns the same ones
    // however late the answer comes.
    const go = () => void write(vacancyId, candidate, wanted);
    // Passed on as the answer to the first question, so the two alerts follow each other and never
    // show together.
    const goUnlessRejected = () => (candidate.isRejected ? askAboutRejection(candidate, go) : go());
    if (holder) askToReassign(holder, candidate, goUnlessRejected);
    else goUnlessRejected();
  };

  return {
    pageTitle: t(holder ? 'Reassign substitute' : 'assignSub'),
    onPress,
    text,
    onSearchChange,
    replacementEmployees,
    /** The filters and the search that the list answers to. */
    question: JSON.stringify([search, filters]),
    onEndReached: () => {
      const { query, hasMoreData } = replacementEmployees;
      // The limit grows from 10 to 20 and so on, and only once the last query is done. Reaching
      // the end repeatedly while it loads doesn't raise it further.
      if (query.isDone && hasMoreData) setLimit(limit + PAGE_SIZE);
    },
    status,
    close,
  };
}

type Named = Pick<Candidate, 'firstName' | 'lastName'>;

/**
 * The button for going back has no handler, so declining just closes the alert and nothing is
 * written.
 */
const askToReassign = (from: Pick<Named, 'firstName'>, { firstName, lastName }: Named, onAssign: () => void) =>
  Alert.alert(
    t('Reassign Absence'),
    t('Are you sure you would like to reassign from {{from}} to {{firstName}} {{lastName}}?', {
      from: from.firstName,
      firstName,
      lastName,
    }),
    [
      { text: t('No, go back'), style: 'cancel' },
      { text: t('Assign'), onPress: onAssign },
    ],
    { cancelable: true },
  );

/**
 * Takes what to do next as a callback, so it serves both a vacancy that is open and one that is
 * being reassigned.
 */
const askAboutRejection = ({ firstName, lastName }: Named, onIgnore: () => void) =>
  Alert.alert(
    t('There was an issue assigning {{firstName}} {{lastName}}', { firstName, lastName }),
    t('They have rejected this job. Do you wish to continue?'),
    [
      { text: t('cancel'), style: 'cancel' },
      { text: t('Ignore & continue'), onPress: onIgnore },
    ],
    { cancelable: true },
  );
