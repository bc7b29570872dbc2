import type { ErrorLike } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { use, useState } from 'react';
import { findOut, type Outcome } from '#/core/api/findOut';
import { markGone } from '#/core/api/gone';
import { type QueriesToRefetch, refetch } from '#/core/api/refetch';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { UserContext } from '#/core/session/contexts';
import { useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import { notify } from '#/ui/notify';
import { notifyFailure } from '#/ui/notifyFailure';
import { useIsMounted } from '#/ui/useIsMounted';
import { syncCalendar } from '../calendar/syncCalendar';
import {
  GetAssignmentDaysDocument,
  GetSpecificAssignmentDocument,
  GetVacancyByIdForSubDocument,
  useAcceptVacancyMutation,
} from '../operations.generated';
import { findOwnAssignment, type OfferedJob } from './findOwnAssignment';
import type { ResponseModalProps } from './ResponseModal';
import { nameAssignment, type OwnDays, readOwnDays } from './readOwnDays';
import { useAppRating } from './useAppRating';

interface Wish {
  job: OfferedJob;
  /** The membership with which the person takes it. */
  employeeId?: string;
  /** The days to take of a job that can be divided; without them it is taken whole. */
  vacancyDetailIds?: string[];
}

export interface Accepting {
  onAccept: (wish: Wish) => Promise<void>;
  /** The jobs that the person is waiting for. */
  accepting: readonly string[];
  /** What the last accept brought; nothing when somebody else was first. */
  assignmentId?: string;
  /** For an assignment that was given back. */
  forgetAssignment: () => void;
  response: ResponseModalProps;
}

/** What an accept has brought. */
interface Accepted {
  assignmentId: string;
  /** Where they aren't those that the person saw. */
  ownDays?: OwnDays;
}

interface UnderWay {
  /** The new assignment; null when somebody else was first. */
  outcome: Promise<Outcome<string | null>>;
  /** The press that is told of it, where there were several. */
  last: Wish;
}

/** The accepts under way, by person and job: whoever accepts it again meanwhile, on any page, gets their outcome. */
const underWay = new Map<string, UnderWay>();

/** Takes jobs, and tells how it went. */
export function useAccept({ refetchQueries }: { refetchQueries: QueriesToRefetch }): Accepting {
  const client = useApolloClient();
  const store = useAppStore();
  const userId = use(UserContext)?.id ?? '';
  const { triggerAppRating } = useAppRating();
  const [send] = useAcceptVacancyMutation();
  const [accepting, setAccepting] = useState<readonly string[]>([]);
  const [accepted, setAccepted] = useState<Accepted>();
  const [isResponseModalOpened, toggleResponseModal] = useState(false);
  const navigation = useTypedNavigation();
  const isMounted = useIsMounted();

  /** Whether somebody else has taken only some days of a job. */
  const isPartLeft = async (vacancyId: string, wantedIds: readonly string[]) => {
    const question = {
      query: GetVacancyByIdForSubDocument,
      variables: { vacancyId },
      fetchPolicy: 'no-cache',
    } as const;
    const { data } = await client.query(question).catch(() => ({ data: undefined }));
    const { canBeAcceptedBySub, details } = data?.vacancy?.getVacancyByIdForSub ?? {};
    return canBeAcceptedBySub && !wantedIds.every((id) => details?.some((day) => day?.id === id));
  };

  const lookAtDays = ({ job, vacancyDetailIds }: Wish, assignmentId: string) => {
    const offered = job.details?.filter((day) => day !== null) ?? [];
    const seen = offered.filter(({ id }) => vacancyDetailIds?.includes(id) ?? true);
    return readOwnDays({ id: userId, assignmentId, seen }, async (variables) => {
      const query = GetSpecificAssignmentDocument;
      return (await client.query({ query, variables, fetchPolicy: 'no-cache' })).data;
    });
  };

  const take = async ({ job, employeeId, vacancyDetailIds }: Wish) => {
    let failure: ErrorLike | undefined;
    const { data } = await send({
      variables: { vacancyAccept: { vacancyId: job.id, employeeId, vacancyDetailIds } },
      onError: (error) => {
        failure = error;
      },
    });
    const findOwn = () =>
      findOwnAssignment({ id: userId, job, dayIds: vacancyDetailIds }, async (variables) => {
        const query = GetAssignmentDaysDocument;
        return (await client.query({ query, variables, fetchPolicy: 'no-cache' })).data;
      });
    const newId = data?.vacancy?.acceptVacancy?.id;
    let outcome: Outcome<string | null> = newId
      ? { type: 'done', done: newId }
      : await findOut(failure, async () => (await findOwn()) ?? (failure ? undefined : null));
    if (outcome.type === 'done' && !outcome.done && vacancyDetailIds && (await isPartLeft(job.id, vacancyDetailIds))) {
      outcome = { type: 'failed', reason: t('Some of these days have just been taken. The others are still open.') };
    }
    if (outcome.type === 'done') markGone(`Vacancy ${job.id}`);
    void refetch(client, refetchQueries);
    void syncCalendar(store);
    return outcome;
  };

  const onAccept = async (wish: Wish) => {
    const { id } = wish.job;
    const key = `${wish.employeeId} ${id}`;
    const accept = underWay.get(key) ?? { outcome: take(wish), last: wish };
    accept.last = wish;
    underWay.set(key, accept);
    setAccepting((ids) => [...ids, id]);
    const outcome = await accept.outcome;
    const assignmentId = outcome.type === 'done' ? outcome.done : null;
    const now = assignmentId ? { assignmentId, ownDays: await lookAtDays(wish, assignmentId) } : undefined;
    setAccepting((ids) => ids.filter((other) => other !== id));
    if (accept.last !== wish) return;
    underWay.delete(key);
    if (outcome.type !== 'done') {
      return notifyFailure(outcome, {
        failed: t('Job not accepted'),
        unknown: t('This job may be yours'),
        page: t('mySchedule'),
      });
    }

    setAccepted(now);
    if (isMounted.current && navigation.isFocused()) toggleResponseModal(true);
    else tellElsewhere(now);
    void triggerAppRating();
  };

  return {
    onAccept,
    accepting,
    assignmentId: accepted?.assignmentId,
    forgetAssignment: () => setAccepted(undefined),
    response: { ...accepted, isResponseModalOpened, toggleResponseModal },
  };
}

/** The person is on another page than the one on which the answer would have been shown. */
const tellElsewhere = (accepted?: Accepted) =>
  notify(
    accepted
      ? {
          alertType: 'success',
          title: t('allYours'),
          description: nameAssignment(accepted.assignmentId, accepted.ownDays),
        }
      : { alertType: 'error', title: t('assignmentUnavailable') },
  );
