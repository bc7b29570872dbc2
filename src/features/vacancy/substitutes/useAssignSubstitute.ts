import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';
import { Alert } from 'react-native';
import { useSelectedOrgId } from '#/core/access/useCanDo';
import { findOut, type Outcome } from '#/core/api/findOut';
import { refetch } from '#/core/api/refetch';
import { log } from '#/core/log';
import { usePayCodes } from '#/core/organisation/usePayCodes';
import { PREARRANGE_SUB_FOR_VACANCY_ROUTE } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { useAppDispatch, useAppSelector, useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import { useCancelAssignment } from '#/features/jobs';
import { usePausedText } from '#/ui/forms/usePausedText';
import type { LoadingModalStatus } from '#/ui/modals/LoadingModal';
import { notifyAssignmentFailure } from '#/ui/notifyFailure';
import { GetVacancyByIdDocument, useAssignVacancyMutation } from '../operations.generated';
import { removeSubstitute, setSubstitute } from '../record/changes';
import type { VacancyForm } from '../record/VacancyForm';
import { updateVacancyAction } from '../record/vacancyReducer';
import { readAssignment, readDays } from '../server/readDays';
import { type Candidate, useGetReplacementEmployees } from './useGetReplacementEmployees';

const PAGE_SIZE = 10;

/** The search for a vacancy's substitute. A new vacancy remembers who is chosen, a saved one is assigned at once. */
export function useAssignSubstitute() {
  const { vacancyId } = useRouteParams(PREARRANGE_SUB_FOR_VACANCY_ROUTE);
  const navigation = useTypedNavigation();
  const client = useApolloClient();
  const store = useAppStore();
  const dispatch = useAppDispatch();
  const orgId = useSelectedOrgId();
  const vacancy = useAppSelector((state) => state.vacancy.creatingVacancy);
  const filters = useAppSelector((state) => state.assignSub.filters);
  const payCodes = usePayCodes(orgId);
  const [assignVacancy] = useAssignVacancyMutation();
  const { cancelAssignment } = useCancelAssignment();

  const [text, onSearchChange] = useState('');
  const search = usePausedText(text);
  const [limit, setLimit] = useState(PAGE_SIZE);
  const replacementEmployees = useGetReplacementEmployees({ orgId, vacancyId, vacancy, filters, search, limit });

  const [status, setStatus] = useState<LoadingModalStatus>('idle');
  const isWriting = useRef(false);

  const change = (by: (present: VacancyForm) => VacancyForm) =>
    dispatch(updateVacancyAction(by(store.getState().vacancy.creatingVacancy)));
  const record = (candidate: Candidate) =>
    change((present) => {
      // Without the list of them, the vacancy keeps the one that it has.
      const hasOwn = candidate.payCodeId && payCodes.length > 0;
      const payCode = hasOwn ? payCodes.find(({ id }) => id === candidate.payCodeId) : present.PAY_CODE;
      return setSubstitute(present, candidate, payCode);
    });
  const close = () => {
    if (navigation.isFocused()) navigation.goBack();
  };

  /** Takes the vacancy from the one who was shown to have it. */
  const cancel = async (id: string): Promise<Outcome<unknown>> => {
    const details = await readDays(client, id, 'cache-first').catch(() => undefined);
    if (!details) return { type: 'failed' };
    const assignment = details[0]?.assignment;
    if (!assignment) {
      log.error('src/pages/PrearrangeSubForVacancy/utils/useAssignSubstitute');
      return { type: 'done', done: true };
    }
    let failure: unknown;
    const cancelRequest = {
      assignmentId: assignment.id,
      rowVersion: assignment.rowVersion,
      vacancyDetailIds: details.map((day) => day.id),
    };
    const { data } = await cancelAssignment({
      variables: { cancelRequest },
      onError: (error) => {
        failure = error;
      },
    });
    if (data) return { type: 'done', done: data };
    return findOut(failure, async () => ((await readAssignment(client, id)) ? undefined : true));
  };

  const assign = async (id: string, { employeeId }: Candidate, isReassigned: boolean): Promise<Outcome<unknown>> => {
    const details = await readDays(client, id, 'cache-first').catch(() => undefined);
    if (!orgId || !details) return { type: 'failed' };
    let failure: unknown;
    // Somebody else may have one of its later days, and keeps it.
    const days = isReassigned ? details : details.filter((day) => !day.assignmentId);
    const vacancyDetailIds = days.map((day) => day.id);
    const { data } = await assignVacancy({
      variables: { assignment: { employeeId, orgId, vacancyId: id, vacancyDetailIds } },
      onError: (error) => {
        failure = error;
      },
    });
    if (data?.vacancy?.assignVacancy) return { type: 'done', done: data };
    return findOut(failure, async () => {
      const now = await readDays(client, id, 'network-only');
      const areHers = now.every(
        (day) => !vacancyDetailIds.includes(day.id) || day.assignment?.employeeId === employeeId,
      );
      return areHers || undefined;
    });
  };

  /** Ends with the first step that fails: nobody is shown who wasn't assigned. */
  const write = async (id: string, candidate: Candidate, isReassigned: boolean) => {
    if (isWriting.current) return;
    isWriting.current = true;
    setStatus('loading');
    const cancelled: Outcome<unknown> = isReassigned ? await cancel(id) : { type: 'done', done: true };
    const isFree = cancelled.type === 'done';
    const outcome = isFree ? await assign(id, candidate, isReassigned) : cancelled;
    if (outcome.type === 'done') record(candidate);
    else if (isReassigned && isFree) change(removeSubstitute);
    // The form behind shows who has the vacancy.
    const isRead = refetch(client, [GetVacancyByIdDocument]);
    if (outcome.type === 'done') await isRead;
    isWriting.current = false;
    setStatus(outcome.type === 'done' ? 'success' : 'failure');
    if (outcome.type !== 'done') {
      const step = isFree ? 'assign' : 'cancel';
      notifyAssignmentFailure(outcome, { step, isTaken: isReassigned && isFree, page: t('editVacancy') });
    }
  };

  const onPress = (candidate: Candidate) => {
    if (!vacancyId) {
      record(candidate);
      close();
      return;
    }
    const { SUBSTITUTE } = vacancy;
    const go = () => void write(vacancyId, candidate, SUBSTITUTE !== undefined);
    const goUnlessRejected = () => (candidate.isRejected ? askAboutRejection(candidate, go) : go());
    if (SUBSTITUTE) askToReassign(SUBSTITUTE, candidate, goUnlessRejected);
    else goUnlessRejected();
  };

  return {
    pageTitle: t(vacancy.SUBSTITUTE ? 'Reassign substitute' : 'assignSub'),
    onPress,
    text,
    onSearchChange,
    replacementEmployees,
    /** The filters and the search that the list answers to. */
    question: JSON.stringify([search, filters]),
    onEndReached: () => {
      const { query, hasMoreData } = replacementEmployees;
      if (query.isDone && hasMoreData) setLimit(limit + PAGE_SIZE);
    },
    status,
    close,
  };
}

type Named = Pick<Candidate, 'firstName' | 'lastName'>;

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
