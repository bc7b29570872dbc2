import { useState } from 'react';
import { t } from '#/core/text';
import { AgendaList } from '#/ui/calendar/AgendaList';
import { AssignmentsListItem } from './AssignmentsListItem';
import { CancelDay } from './CancelDay';
import type { Schedule, ScheduleDay } from './useGetSchedule';

type Props = Pick<Schedule, 'query' | 'onRefresh'> & {
  groupedByStartDate: Schedule['days']['groupedByStartDate'];
  /** The days of which the assignments are listed, "yyyy-MM-dd". */
  days: readonly string[];
  /** The day that comes into sight. */
  shownDay: string;
};

/** A week's or a month's assignments. */
export const AssignmentsList = ({ groupedByStartDate, days, ...list }: Props) => {
  const assignments = days.flatMap((day) => groupedByStartDate.get(day) ?? []);
  const [cancelTarget, setCancelTarget] = useState<ScheduleDay>();
  const [modalVisibility, setModalVisibility] = useState(false);
  const onCancelAlert = (day: ScheduleDay) => {
    setCancelTarget(day);
    setModalVisibility(true);
  };
  return (
    <>
      <AgendaList
        {...list}
        title={t('assignments')}
        emptyText={t('noAssignmentsFound')}
        rows={assignments}
        keyExtractor={({ id }) => id}
        renderItem={(day) => <AssignmentsListItem vacancyDetail={day} onCancelAlert={onCancelAlert} />}
        dayOf={({ startDate }) => startDate}
        from={days[0]}
      />
      <CancelDay
        // The schedule may have been loaded again under the open dialog, and a request about an older version is refused.
        day={assignments.find(({ id }) => id === cancelTarget?.id) ?? cancelTarget}
        days={[...groupedByStartDate.values()]
          .flat()
          .filter(({ assignment }) => assignment?.id === cancelTarget?.assignment?.id)}
        modalVisibility={modalVisibility}
        setModalVisibility={setModalVisibility}
      />
    </>
  );
};
