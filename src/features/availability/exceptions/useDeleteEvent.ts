/*
 * Deletes one exception through the shared write helper, tells the caller when that is done and
 * then marks the record as gone.
 */
import { markGone } from '#/core/api/gone';
import { t } from '#/core/text';
import { type AvailabilityException, readExceptions } from '../availability';
import { useDeleteUnavailableTimeMutation } from '../operations.generated';
import { useWrite } from '../useWrite';

/** Deletes an exception to the weekly rules. */
export function useDeleteEvent({ id, startDate, endDate }: AvailabilityException, onDeleted: () => void) {
  // The mutation settles only after the list has been read again.
  const [deleteUnavailableTime] = useDeleteUnavailableTimeMutation({
    refetchQueries: ['GetAvailableAndUnavailableTime'],
    awaitRefetchQueries: true,
  });
  const { write, isWriting } = useWrite(t('Event not deleted'));
  const deleteEvent = async () => {
    const isDone = await write({
      send: (onError) => deleteUnavailableTime({ variables: { id }, onError }),
      // The deletion counts as carried out when the id is no longer among the events in the
      // answer.
      isCarriedOut: (answer) => !readExceptions(answer).some((event) => event.id === id),
      fromDate: startDate,
      toDate: endDate ?? startDate,
      onDone: onDeleted,
    });
    // A failed deletion must not mark the event, as it still exists.
    if (isDone) markGone(`UserUnavailableTime ${id}`);
  };
  return { deleteEvent, isDeleting: isWriting };
}
