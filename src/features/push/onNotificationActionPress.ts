import type { Action, Store } from 'redux';
import { GetMyUserAccess } from '#/core/access/operations.generated';
import { errorText } from '#/core/api/errors';
import { findOut } from '#/core/api/findOut';
import { markGone } from '#/core/api/gone';
import { postOperation } from '#/core/api/postOperation';
import { PUSH_NOTIFICATION_ACTIONS_IDS } from '#/core/constants/notifications';
import { log } from '#/core/log';
import { getAccessToken } from '#/core/session/getAccessToken';
import type { RootState } from '#/core/store/rootState';
import { t } from '#/core/text';
import { toISODateString } from '#/core/time/dates';
import { type ButtonPress, removeNotification, showNotification } from '#/device/notifications';
import {
  AcceptVacancy,
  DismissVacancy,
  findOwnAssignment,
  GetMobileEmployeeSchedulePageInfo,
  GetVacancyByIdForSub,
} from '#/features/jobs';
import { lookLater } from '#/ui/notifyFailure';
import { channelOf } from './channels';

const { SUBSTITUTE_ACCEPT_NEW_JOB, SUBSTITUTE_DECLINE_NEW_JOB } = PUSH_NOTIFICATION_ACTIONS_IDS;

/** The notifications whose press is being answered. They stay in sight meanwhile, and may be pressed again. */
const underWay = new Set<string>();

/**
 * Accepts or dismisses the job of a notification by its buttons, without opening the app. The press may be what
 * started the app, so it waits for the stored session.
 */
export const onNotificationActionPress =
  ({ getState, dispatch }: Pick<Store<RootState, Action>, 'getState' | 'dispatch'>, whenRestored: Promise<void>) =>
  async ({ notification: { id, data }, pressAction }: ButtonPress) => {
    if (underWay.has(id)) return;
    underWay.add(id);
    const tell = (title: string, body: string) =>
      // A press on it opens the job.
      showNotification({ title, body, data, channelId: channelOf() }).catch((failure) =>
        log.error('A notification could not be shown', { error: String(failure) }),
      );
    try {
      await whenRestored;
      const token = await getAccessToken(getState, dispatch);
      const offer = await findOffer(token, data?.ObjectId ?? '');
      void removeNotification(id);
      if (pressAction.id === SUBSTITUTE_DECLINE_NEW_JOB) await dismiss(token, offer);
      if (pressAction.id === SUBSTITUTE_ACCEPT_NEW_JOB) {
        const isKnown = await accept(token, offer);
        // The list of jobs may lie open behind the notification.
        if (isKnown) markGone(`Vacancy ${offer.vacancyId}`);
        else await tell(t('This job may be yours'), lookLater(t('mySchedule')));
      }
    } catch (error) {
      void removeNotification(id);
      log.error('OnNotificationActionPress Error', { error: String(error) });
      await tell(
        t(pressAction.id === SUBSTITUTE_ACCEPT_NEW_JOB ? 'Job not accepted' : 'Job not dismissed'),
        errorText(error),
      );
    } finally {
      underWay.delete(id);
    }
  };

type Offer = Awaited<ReturnType<typeof findOffer>>;

/** The job, and the membership with which the person takes it. The server decides whether it does without either. */
async function findOffer(token: string, vacancyId: string) {
  const failures: unknown[] = [];
  const goOnWithout = (message: string) => (error: unknown) => {
    failures.push(error);
    log.error(message, { error: String(error) });
  };
  const now = toISODateString(new Date());
  const access = await postOperation(token, GetMyUserAccess, { now }).catch(goOnWithout('UserAcess Error'));
  const vacancy = await postOperation(token, GetVacancyByIdForSub, { vacancyId }).catch(
    goOnWithout('VacancyQuery Error'),
  );
  // Nobody answers: what is sent now would leave the person in doubt.
  if (!access && !vacancy) throw failures[0];

  const user = access?.userAccess?.me?.user;
  const job = vacancy?.vacancy?.getVacancyByIdForSub;
  const membership = job && user?.orgUsers?.find((orgUser) => orgUser?.organization?.id === job.orgId);
  return { vacancyId, employeeId: membership?.id, userId: user?.id, job };
}

const dismiss = (token: string, { vacancyId, employeeId }: Offer) =>
  postOperation(token, DismissVacancy, { vacancyRejection: { vacancyId, employeeId } });

/** Answers whether it is known that the job is the person's; it fails when somebody else has it. */
async function accept(token: string, { vacancyId, employeeId, userId, job }: Offer) {
  let failure: unknown;
  const answer = await postOperation(token, AcceptVacancy, { vacancyAccept: { vacancyId, employeeId } }).catch(
    (error) => {
      failure = error;
    },
  );
  if (answer?.vacancy?.acceptVacancy?.id) return true;
  const outcome = await findOut(failure, async () => {
    if (!userId || !job) throw new Error('Nobody to ask for');
    return findOwnAssignment({ id: userId, job }, (variables) =>
      postOperation(token, GetMobileEmployeeSchedulePageInfo, variables),
    );
  });
  if (outcome.type === 'failed') {
    throw new Error(outcome.reason ?? t(failure ? 'Please try again.' : 'assignmentUnavailable'));
  }
  return outcome.type === 'done';
}
