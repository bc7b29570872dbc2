/*
 * Turns the form's values into a mutation that saves one exception, and runs it through the shared
 * write helper. On an answer the new event is put into the cached list at once, while a refetch
 * brings the list up to date. The helper also gets a test that recognises the event among those
 * stored.
 */
import { use } from 'react';
import { UserAvailability } from '#/core/api/schema.generated';
import { UserContext } from '#/core/session/contexts';
import { t } from '#/core/text';
import { toISODateString } from '#/core/time/dates';
import { secondsSinceMidnight } from '#/core/time/times';
import { needsTime, type PickersValues, readExceptions } from '../availability';
import { GetAvailableAndUnavailableTimeDocument, useSaveUnavailableTimeMutation } from '../operations.generated';
import { useShownTime } from '../useGetAvailableAndUnavailableTime';
import { useWrite } from '../useWrite';

interface Props {
  pickersValues: PickersValues;
  onCompleted: () => void;
}

/** Adds an exception to the weekly rules: over several days only when the person isn't available at all. */
export function useAddNonRecurringEvent({ pickersValues, onCompleted }: Props) {
  const userId = use(UserContext)?.id;
  // The cached list is stored under these variables, so the update below must use the same ones to
  // find it.
  const shownTime = useShownTime();
  const [saveUnavailableTime] = useSaveUnavailableTimeMutation({
    refetchQueries: ['GetAvailableAndUnavailableTime'],
    // It stands in the list before that has been read again.
    update: (cache, { data }) => {
      const added = data?.user?.saveUnavailableTime;
      if (!added) return;
      cache.updateQuery({ query: GetAvailableAndUnavailableTimeDocument, variables: shownTime }, (shown) => {
        const page = shown?.user?.pagedUserUnavailableTime2;
        // Returning undefined leaves the cache as it is, for instance when the list was never
        // loaded.
        if (!shown || !page) return undefined;
        const results = [...(page.results ?? []), added];
        return { ...shown, user: { ...shown.user, pagedUserUnavailableTime2: { ...page, results } } };
      });
    },
  });
  const { write, isWriting } = useWrite(t('Event not added'));

  const { AVAILABILITY_TYPE, DATE_FROM, DATE_TO, TIME, REASON = '' } = pickersValues;
  const onAddEvent = () => {
    // Without a user, a kind or a first day nothing is sent, and no message is shown.
    if (!userId || !AVAILABILITY_TYPE || !DATE_FROM) return;
    const startTimeLocal = toISODateString(DATE_FROM);
    // A last day left over from another kind is ignored: "before" on 12 May with a last day of 15
    // May is sent as 12 May to 12 May.
    const lastDay = AVAILABILITY_TYPE === UserAvailability.NotAvailable && DATE_TO;
    const endTimeLocal = lastDay ? toISODateString(lastDay) : startTimeLocal;
    const startTime = secondsSinceMidnight(TIME);
    void write({
      send: (onError) =>
        saveUnavailableTime({
          variables: {
            unavailableTime: {
              userId,
              description: REASON,
              userAvailabilityType: AVAILABILITY_TYPE,
              startTimeLocal,
              endTimeLocal,
              startTime,
            },
          },
          onError,
        }),
      // No id is known beforehand, so the event is matched by contents. The time counts only for
      // kinds that need one, a missing end date means a single day, and a missing description
      // equals an empty one.
      isCarriedOut: (answer) =>
        readExceptions(answer).some(
          ({ availabilityType, availableTime, startDate, endDate, description }) =>
            availabilityType === AVAILABILITY_TYPE &&
            (!needsTime(availabilityType) || availableTime === startTime) &&
            startDate === startTimeLocal &&
            (endDate ?? startDate) === endTimeLocal &&
            (description ?? '') === REASON,
        ),
      fromDate: startTimeLocal,
      toDate: endTimeLocal,
      onDone: onCompleted,
    });
  };
  return { onAddEvent, onAddLoading: isWriting };
}
