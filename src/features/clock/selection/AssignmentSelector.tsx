/*
 * Lists assignments as rows and hands the whole pressed assignment back, so that each flow can
 * take the ids it needs. The vacancy detail id is also the row's key and must be unique within the
 * list.
 */
import { format } from 'date-fns';
import { readDate } from '#/core/time/dates';
import { FormSelectable } from '#/ui/pickers/FormSelectable';
import type { ClockAssignment } from '../machine';
import { SelectorRows } from './SimpleSelector';

type Props = { subAssignments: readonly ClockAssignment[]; onSelect: (assignment: ClockAssignment) => void };

export const AssignmentSelector = ({ subAssignments, onSelect }: Props) => (
  <SelectorRows>
    {subAssignments.map((assignment) => (
      <FormSelectable
        key={assignment.vacancyDetailId}
        label={assignment.vacancyDetailId}
        detail={describe(assignment)}
        onPress={() => onSelect(assignment)}
      />
    ))}
  </SelectorRows>
);

/** The number alone tells nobody which one it is. */
function describe({ positionName, locationName, startTime, endTime }: ClockAssignment) {
  // A stay from 07:30 to 15:00 reads "7:30 AM - 3:00 PM", followed by position and location.
  const [start, end] = [startTime, endTime].map((time) => format(readDate(time), 'h:mm a'));
  return `${start} - ${end}, ${positionName}, ${locationName}`;
}
