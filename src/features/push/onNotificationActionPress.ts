import type { OperationVariables } from '@apollo/client';
import type { Action, Store } from 'redux';
import { GetMyUserAccess } from '#/core/access/operations.generated';
import { errorText, hasSenderLeft } from '#/core/api/errors';
import { findOut, type Outcome } from '#/core/api/findOut';
import { markGone } from '#/core/api/gone';
import { postOperation } from '#/core/api/postOperation';
import { log } from '#/core/log';
import { sendSignedIn } from '#/core/session/getAccessToken';
import type { RootState } from '#/core/store/rootState';
import { t } from '#/core/text';
import { toISODateString } from '#/core/time/dates';
import { type ButtonPress, removeNotification, showNotification } from '#/device/notifications';
import {
  AcceptVacancy,
  DismissVacancy,
  findInterest,
  findOwnAssignment,
  GetAssignmentDays,
  GetSpecificAssignment,
  GetVacancyByIdForSub,
  nameAssignment,
  readOwnDays,
  syncCalendar,
} from '#/features/jobs';
import { lookLater } from '#/ui/notifyFailure';
import { channelOf, PUSH_NOTIFICATION_ACTIONS_IDS } from './channels';

type AppStore = Pick<Store<RootState, Action>, 'getState' | 'dispatch'>;

/** The notifications whose press is being answered. They stay in sight meanwhile, and may be pressed again. */
const underWay = new Set<string>();

/**
 * Accepts or dismisses the job of a notification by its buttons, without opening the app. The press may be what
 * started the app, so it waits for the stored session.
 */
export const onNotificationActionPress =
  (store: AppStore, whenRestored: Promise<void>) =>
  async ({ notification: { id, data }, pressAction }: ButtonPress) => {
    const wish = wishes[pressAction.id];
    if (!wish || underWay.has(id)) return;
    underWay.add(id);
    const tell = (title: string, body: string) =>
      // A press on it opens the job.
      showNotification({ title, body, data, channelId: channelOf() }).catch((failure) =>
        log.error('A notification could not be shown', { error: String(failure) }),
      );
    try {
      await whenRestored;
      const ask = askAs(store);
      const offer = await findOffer(ask, data?.ObjectId ?? '');
      void removeNotification(id);
      const outcome = await wish.send(ask, offer);
      if (outcome.type === 'left') return;
      if (outcome.type === 'failed') throw new Error(outcome.reason ?? t('Please try again.'));
      // The list of jobs may lie open behind the notification.
      if (outcome.type === 'done') markGone(`Vacancy ${offer.vacancyId}`);
      else await tell(t(wish.unknown), lookLater(t(wish.page)));
      const assignmentId = outcome.type === 'done' && outcome.done.assignmentId;
      // Nobody knows for which days the message offered the job.
      if (assignmentId) await tell(t('allYours'), await describeAssignment(ask, offer, assignmentId));
      if (wish.send === accept) await syncCalendar(store);
    } catch (error) {
      void removeNotification(id);
      if (hasSenderLeft(error)) return;
      log.error('OnNotificationActionPress Error', { error: String(error) });
      await tell(t(wish.failed), errorText(error));
    } finally {
      underWay.delete(id);
    }
  };

type Operation<Data, Variables extends OperationVariables> = Parameters<typeof postOperation<Data, Variables>>[1];

const askAs =
  ({ getState, dispatch }: AppStore) =>
  <Data, Variables extends OperationVariables>(operation: Operation<Data, Variables>, variables: Variables) =>
    sendSignedIn(getState, dispatch, (token) => postOperation(token, operation, variables));

type Ask = ReturnType<typeof askAs>;
type Offer = Awaited<ReturnType<typeof findOffer>>;

/** The job, and the membership with which the person takes it. The server decides whether it does without either. */
async function findOffer(ask: Ask, vacancyId: string) {
  const failures: unknown[] = [];
  const goOnWithout = (message: string) => (error: unknown) => {
    failures.push(error);
    log.error(message, { error: String(error) });
  };
  const now = toISODateString(new Date());
  const access = await ask(GetMyUserAccess, { now }).catch(goOnWithout('UserAcess Error'));
  const vacancy = await ask(GetVacancyByIdForSub, { vacancyId }).catch(goOnWithout('VacancyQuery Error'));
  // Nobody answers: what is sent now would leave the person in doubt.
  if (!access && !vacancy) throw failures[0];

  const user = access?.userAccess?.me?.user;
  const job = vacancy?.vacancy?.getVacancyByIdForSub;
  const membership = job && user?.orgUsers?.find((orgUser) => orgUser?.organization?.id === job.orgId);
  return { vacancyId, employeeId: membership?.id, userId: user?.id, job };
}

interface Answered {
  /** That an accept has brought. */
  assignmentId?: string;
}

async function dismiss(ask: Ask, { vacancyId, employeeId }: Offer): Promise<Outcome<Answered>> {
  try {
    await ask(DismissVacancy, { vacancyRejection: { vacancyId, employeeId } });
    return { type: 'done', done: {} };
  } catch (failure) {
    return findOut(failure, async () => {
      const interest = await findInterest({ vacancyId, employeeId }, (variables) =>
        ask(GetVacancyByIdForSub, variables),
      );
      return interest?.isRejected ? {} : undefined;
    });
  }
}

/** It fails when somebody else has the job. */
async function accept(ask: Ask, { vacancyId, employeeId, userId, job }: Offer): Promise<Outcome<Answered>> {
  let failure: unknown;
  const answer = await ask(AcceptVacancy, { vacancyAccept: { vacancyId, employeeId } }).catch((error) => {
    failure = error;
  });
  const assignmentId = answer?.vacancy?.acceptVacancy?.id;
  if (assignmentId) return { type: 'done', done: { assignmentId } };
  const outcome = await findOut(failure, async () => {
    if (!userId || !job) throw new Error('Nobody to ask for');
    const foundId = await findOwnAssignment({ id: userId, job }, (variables) => ask(GetAssignmentDays, variables));
    return foundId ? { assignmentId: foundId } : undefined;
  });
  return outcome.type === 'failed' && !failure ? { ...outcome, reason: t('assignmentUnavailable') } : outcome;
}

async function describeAssignment(ask: Ask, { userId: id = '' }: Offer, assignmentId: string) {
  const own = await readOwnDays({ id, assignmentId }, (variables) => ask(GetSpecificAssignment, variables));
  return nameAssignment(assignmentId, own);
}

interface Wish {
  send: (ask: Ask, offer: Offer) => Promise<Outcome<Answered>>;
  failed: string;
  unknown: string;
  /** The page that will tell. */
  page: string;
}

/** What the buttons are for. */
const wishes: { readonly [buttonId: string]: Wish } = {
  [PUSH_NOTIFICATION_ACTIONS_IDS.SUBSTITUTE_DECLINE_NEW_JOB]: {
    send: dismiss,
    failed: 'Job not dismissed',
    unknown: 'This job may have been dismissed',
    page: 'availAssignments',
  },
  [PUSH_NOTIFICATION_ACTIONS_IDS.SUBSTITUTE_ACCEPT_NEW_JOB]: {
    send: accept,
    failed: 'Job not accepted',
    unknown: 'This job may be yours',
    page: 'mySchedule',
  },
};
