import type { ErrorLike } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';
import { errorText } from '#/core/api/errors';
import { findOut, type Outcome } from '#/core/api/findOut';
import { refetch } from '#/core/api/refetch';
import { t } from '#/core/text';
import { notify } from '#/ui/notify';
import { notifyFailure } from '#/ui/notifyFailure';
import { holdPresses } from '#/ui/PressShield';
import { GetVacancyDetailsDocument, useVerifyVacancyDetailMutation } from '../operations.generated';
import type { DayToVerify } from './DayToVerify';
import { isOddDailyPortion } from './getPayLabel';
import { choosePayOption, type DayConversion, getVerifyInput } from './getVerifyInput';
import { type SavedDay, showSaved } from './savedDays';
import { useOrgVacancyDayConversions } from './useOrgVacancyDayConversions';

const texts = {
  verify: {
    done: 'Assignment has been verified',
    failed: 'Assignment not verified',
    unknown: 'This assignment may have been verified',
  },
  undo: {
    done: 'Assignment has been un-verified',
    failed: 'Assignment still verified',
    unknown: 'This assignment may have been un-verified',
  },
};

/** Verifies days, or takes that back. Each day takes one press at a time. */
export function useVerify(orgId: string) {
  const client = useApolloClient();
  const getDayConversions = useOrgVacancyDayConversions(orgId);
  const [verifyVacancyDetail] = useVerifyVacancyDetailMutation();
  const [running, setRunning] = useState<ReadonlySet<string>>(() => new Set());
  /** Known at once, also to the second tap of two. */
  const latest = useRef(running);
  const show = (next: ReadonlySet<string>) => {
    latest.current = next;
    setRunning(next);
  };

  const send = async (day: DayToVerify, dayConversions: readonly DayConversion[]): Promise<Outcome<SavedDay>> => {
    const vacancyDetail = getVerifyInput(dayConversions, choosePayOption(day), isOddDailyPortion(day), day);
    let failure: ErrorLike | undefined;
    const { data } = await verifyVacancyDetail({
      variables: { vacancyDetail },
      onError: (error) => {
        failure = error;
      },
    });
    const saved = data?.vacancy?.verifyVacancyDetail;
    if (saved) return { type: 'done', done: saved };
    return findOut(failure, async () => {
      const answer = await client.query({
        query: GetVacancyDetailsDocument,
        variables: { orgId, locationIds: [], fromDate: day.startDate, toDate: day.startDate, includeVerified: true },
        fetchPolicy: 'no-cache',
      });
      const days = answer.data?.vacancy?.getAssignmentsForVerify;
      if (!days) throw new Error('The answer has no days');
      const now = days.find((one) => one?.id === day.id);
      // It may have been refused because somebody has corrected the hours: the next try pays by those.
      if (now) showSaved(now);
      return now && Boolean(now.verifiedAtLocal) === vacancyDetail.doVerify ? now : undefined;
    });
  };

  /** Resolves when the lists that show the day are up to date, with whether it is as wished. */
  const verify = async (day: DayToVerify) => {
    if (latest.current.has(day.id)) return false;
    show(new Set(latest.current).add(day.id));
    const { done, ...titles } = day.verifiedAtLocal ? texts.undo : texts.verify;
    const outcome = await getDayConversions().then(
      (dayConversions) => send(day, dayConversions),
      // Nothing was sent.
      (error): Outcome<SavedDay> => ({ type: 'failed', reason: errorText(error) }),
    );
    if (outcome.type === 'done') {
      showSaved(outcome.done);
      // In the list of unverified days the next row comes under the finger.
      holdPresses();
      notify({ alertType: 'success', title: t(done) });
    } else {
      notifyFailure(outcome, {
        failed: t(titles.failed),
        unknown: t(titles.unknown),
        page: t('Verify sub assignments'),
      });
    }
    const refreshed = refetch(client, ['GetJointAssignmentCount', 'GetVacancyDetails']);
    if (outcome.type === 'done') await refreshed;
    show(new Set([...latest.current].filter((id) => id !== day.id)));
    return outcome.type === 'done';
  };

  return { verify, isRunning: ({ id }: DayToVerify) => running.has(id) };
}
