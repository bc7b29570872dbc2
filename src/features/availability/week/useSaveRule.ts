/*
 * Builds the request that sets one weekday's rule, and leaves the sending, the guard against a
 * second write and the messages to useWrite. If no answer comes, useWrite may read the
 * availability again, and isCarriedOut then compares it with what was sent.
 */
import { use } from 'react';
import { type DayOfWeek, UserAvailability } from '#/core/api/schema.generated';
import { UserContext } from '#/core/session/contexts';
import { t } from '#/core/text';
import { toISODateString } from '#/core/time/dates';
import { findRule, needsTime, readRules, type WeeklyRule } from '../availability';
import { useSaveAvailableTimeMutation } from '../operations.generated';
import { useWrite } from '../useWrite';

/** Saves what holds on a weekday, every week. */
export function useSaveRule({ day, rule, onSaved }: { day: DayOfWeek; rule?: WeeklyRule; onSaved: () => void }) {
  const userId = use(UserContext)?.id;
  const [saveAvailableTime] = useSaveAvailableTimeMutation({
    refetchQueries: ['GetAvailableAndUnavailableTime'],
    awaitRefetchQueries: true,
    // Should the page not be read again, it shows the new rule all the same: the first for a day decides.
    update: (cache, { data }) => {
      const saved = data?.user?.saveAvailableTime;
      const id = cache.identify({ __typename: 'User', id: userId });
      // Without a saved rule in the answer there is no reference to put in, and the cached list is
      // left as it was.
      const own = saved && cache.identify({ __typename: 'UserAvailableTime', id: saved.id });
      if (!own) return;
      cache.modify<{ availableTime: { __ref: string }[] | null }>({
        id,
        fields: {
          // The saved rule is taken out before it is put in front, so one that kept its id doesn't
          // stand there twice: saving b in [a, b] gives [b, a].
          availableTime: (rules) => [{ __ref: own }, ...(rules ?? []).filter((one) => one.__ref !== own)],
        },
      });
    },
  });
  const { write, isWriting } = useWrite(t('Availability not saved'));

  const save = (userAvailabilityType: UserAvailability, availableTime: number) => {
    if (!userId) return;
    // One day is range enough for the check, since isCarriedOut looks at the weekly rules and not
    // at dated exceptions.
    const today = toISODateString(new Date());
    void write({
      send: (onError) =>
        saveAvailableTime({
          variables: {
            availableTime: { userId, id: rule?.id, userAvailabilityType, availableTime, daysOfWeek: [day] },
          },
          onError,
        }),
      isCarriedOut(answer) {
        // A weekday without a rule is free for work.
        const { availabilityType: kind = UserAvailability.Available, availableTime: time } =
          findRule(readRules(answer), day) ?? {};
        // For a kind that needs a time, a sent 28,800 isn't confirmed by a rule at 32,400; for the
        // others the kind alone decides.
        return kind === userAvailabilityType && (!needsTime(kind) || time === availableTime);
      },
      fromDate: today,
      toDate: today,
      onDone: onSaved,
    });
  };
  return { save, isSaving: isWriting };
}
