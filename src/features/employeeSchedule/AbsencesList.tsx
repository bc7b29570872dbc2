/*
 * Lists absences by day, filed under their end dates, from the first of the days that belong to
 * the selected one. Whether a row may offer deletion is worked out here, and busyIds says which
 * rows show as busy. The query, the refresh handler and shownDay go on to the agenda list
 * untouched.
 */
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { AgendaList } from '#/ui/calendar/AgendaList';
import { AbsenceData } from './AbsenceData';
import { useDeletable } from './useDeletable';
import type { Schedule } from './useSchedule';
import { getListedDays, type ScheduleAbsence } from './useShowSelectedDays';

type Props = Pick<
  Schedule,
  'query' | 'onRefresh' | 'dates' | 'selectedDay' | 'hideAbsence' | 'deleteAbsence' | 'busyIds'
> & {
  /** The day that comes into sight. */
  shownDay: string;
};

/** A week's or a month's absences. */
export const AbsencesList = ({ dates, selectedDay, hideAbsence, deleteAbsence, busyIds, ...list }: Props) => {
  const deletableOf = useDeletable();
  const canDelete = (absence: ScheduleAbsence) => {
    // One of the two is enough: an absence that has begun can still be cancelled from today on.
    const { isWhole, isFromToday } = deletableOf(absence);
    return isWhole || isFromToday;
  };
  return (
    <AgendaList
      {...list}
      title={isIos ? undefined : t('Absences')}
      emptyText={t('noAbsenceFound')}
      rows={dates}
      keyExtractor={({ id }) => id}
      renderItem={(absence) => (
        <AbsenceData
          item={absence}
          deletePermitted={canDelete(absence)}
          isBusy={busyIds.has(absence.id)}
          hideAbsence={hideAbsence}
          deleteAbsence={deleteAbsence}
        />
      )}
      dayOf={({ endDate }) => endDate}
      from={getListedDays(selectedDay)[0]}
    />
  );
};
