import type { ErrorLike } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';
import { errorText } from '#/core/api/errors';
import { findOut, type Outcome } from '#/core/api/findOut';
import { refetch } from '#/core/api/refetch';
import { t } from '#/core/text';
import { checkSeen, hasSameContent } from '#/ui/approval/checkSeen';
import { notify } from '#/ui/notify';
import { notifyFailure } from '#/ui/notifyFailure';
import { holdPresses } from '#/ui/PressShield';
import { GetVacancyDetailsDocument, useVerifyVacancyDetailMutation } from '../operations.generated';
import type { DayToVerify } from './DayToVerify';
import { describeDay } from './describeDay';
import { isOddDailyPortion } from './getPayLabel';
import { choosePayOption, getVerifyInput } from './getVerifyInput';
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

const isVerified = ({ verifiedAtLocal }: DayToVerify) => Boolean(verifiedAtLocal);

/** What a verification covers. Of several reasons for an absence, any may come first. */
const describeVerified = (day: DayToVerify) => ({ ...describeDay(day), reason: undefined, isVerified: undefined });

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

  const readDay = async ({ id, startDate, location }: DayToVerify) => {
    const find = async (locationIds: string[]) => {
      const { data } = await client.query({
        query: GetVacancyDetailsDocument,
        variables: { orgId, locationIds, fromDate: startDate, toDate: startDate, includeVerified: true },
        fetchPolicy: 'no-cache',
      });
      const days = data?.vacancy?.getAssignmentsForVerify;
      if (!days) throw new Error('The answer has no days');
      return days.find((one) => one?.id === id);
    };
    // Of one school there are few; somebody may have moved it to another.
    const now = (location && (await find([location.id]))) ?? (await find([]));
    if (now) showSaved(now);
    return now;
  };

  /** Takes the day as it is now: a colleague may have corrected what doesn't show. What shows must be as it was seen. */
  const prepare = async (seen: DayToVerify) => {
    const dayConversions = await getDayConversions();
    const toInput = (day: DayToVerify) =>
      getVerifyInput(dayConversions, choosePayOption(day), isOddDailyPortion(day), day);
    let day = seen;
    await checkSeen({
      seen: describeVerified(seen),
      read: async () => {
        const now = await readDay(seen);
        if (!now) throw new Error(t('This assignment does not exist any more.'));
        day = now;
        return describeVerified(now);
      },
    });
    return { day, toInput, isDone: isVerified(day) !== isVerified(seen) };
  };

  const send = async ({ day, toInput, isDone }: Awaited<ReturnType<typeof prepare>>): Promise<Outcome<SavedDay>> => {
    // By a colleague, who goes through the same list.
    if (isDone) return { type: 'done', done: day };
    const vacancyDetail = toInput(day);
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
      const now = await readDay(day);
      const wished = { ...vacancyDetail, doVerify: !vacancyDetail.doVerify };
      return now && hasSameContent(toInput(now), wished) ? now : undefined;
    });
  };

  /** Resolves when the lists that show the day are up to date, with whether it is as wished. */
  const verify = async (day: DayToVerify) => {
    if (latest.current.has(day.id)) return false;
    show(new Set(latest.current).add(day.id));
    const { done, ...titles } = isVerified(day) ? texts.undo : texts.verify;
    const outcome = await prepare(day).then(
      send,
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
