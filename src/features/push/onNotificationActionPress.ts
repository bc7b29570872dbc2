import type { Action, Store } from 'redux';
import { type GetMyUserAccessQuery, GetMyUserAccessText } from '#/core/access/operations.generated';
import { postOperation } from '#/core/api/postOperation';
import { PUSH_NOTIFICATION_ACTIONS_IDS } from '#/core/constants/notifications';
import { log } from '#/core/log';
import { getAccessToken } from '#/core/session/getAccessToken';
import type { RootState } from '#/core/store/rootState';
import { t } from '#/core/text';
import { toISODateString } from '#/core/time/dates';
import { type ButtonPress, removeNotification, showNotification } from '#/device/notifications';
import {
  type AcceptVacancyMutation,
  AcceptVacancyText,
  DismissVacancyText,
  type GetVacancyByIdForSubQuery,
  GetVacancyByIdForSubText,
} from '#/features/jobs';
import { channelOf } from './channels';

const { SUBSTITUTE_ACCEPT_NEW_JOB, SUBSTITUTE_DECLINE_NEW_JOB } = PUSH_NOTIFICATION_ACTIONS_IDS;

interface Job {
  vacancyId?: string;
  /** The membership with which the person takes it. */
  employeeId?: string;
}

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
    const vacancyId = data?.ObjectId;
    try {
      await whenRestored;
      const token = await getAccessToken(getState, dispatch);
      const employeeId = await findMembership(token, vacancyId);
      void removeNotification(id);
      if (pressAction.id === SUBSTITUTE_ACCEPT_NEW_JOB) await accept(token, { vacancyId, employeeId });
      if (pressAction.id === SUBSTITUTE_DECLINE_NEW_JOB) await dismiss(token, { vacancyId, employeeId });
    } catch (error) {
      void removeNotification(id);
      log.error('OnNotificationActionPress Error', { error: String(error) });
      await showNotification({
        title: t(pressAction.id === SUBSTITUTE_ACCEPT_NEW_JOB ? 'Job not accepted' : 'Job not dismissed'),
        // Failures of the session and of a request are told in words for people.
        body: (error instanceof Error && error.message) || t('somethingWentWrong'),
        // A press on it opens the job.
        data,
        channelId: channelOf(),
      }).catch((failure) => log.error('A notification could not be shown', { error: String(failure) }));
    } finally {
      underWay.delete(id);
    }
  };

async function findMembership(token: string, vacancyId?: string) {
  const access = await request<GetMyUserAccessQuery>(token, GetMyUserAccessText, {
    now: toISODateString(new Date()),
  }).catch(goOnWithout('UserAcess Error'));
  const vacancy = await request<GetVacancyByIdForSubQuery>(token, GetVacancyByIdForSubText, {
    vacancyId,
  }).catch(goOnWithout('VacancyQuery Error'));
  const orgId = vacancy?.data?.vacancy?.getVacancyByIdForSub?.orgId;
  const orgUsers = access?.data?.userAccess?.me?.user?.orgUsers;
  return orgId ? orgUsers?.find((orgUser) => orgUser?.organization?.id === orgId)?.id : undefined;
}

/** The server decides whether it takes the answer without what is missing. */
const goOnWithout = (message: string) => (error: unknown) => void log.error(message, { error: String(error) });

async function accept(token: string, vacancyAccept: Job) {
  const data = await write<AcceptVacancyMutation>(token, AcceptVacancyText, { vacancyAccept });
  if (!data?.vacancy?.acceptVacancy?.id) throw new Error(t('assignmentUnavailable'));
}

const dismiss = (token: string, vacancyRejection: Job) => write(token, DismissVacancyText, { vacancyRejection });

async function write<Data>(token: string, query: string, variables: object) {
  const { data, errors } = await request<Data>(token, query, variables);
  if (errors?.[0]) throw new Error(errors[0].message);
  return data;
}

async function request<Data>(token: string, query: string, variables: object) {
  const response = await postOperation(token, query, variables).catch(() => null);
  if (!response) throw new Error(t('deviceOffline'));
  const answer: { data?: Data | null; errors?: { message: string }[] } | null = response.ok
    ? await response.json().catch(() => null)
    : null;
  if (!answer) throw new Error(t('somethingWentWrong'));
  return answer;
}
