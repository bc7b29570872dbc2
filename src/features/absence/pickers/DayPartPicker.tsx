/*
 * Shows the picker for the part of a day an absence takes. The allowed parts, the schedule and the
 * current times come from the day's selectors; getDayPartOptions sorts and titles the parts, and
 * getDayPart turns the times back into the id of the row to mark. A choice goes out through
 * useDayPartDispatch, while closing is left to onClose once the modal has hidden.
 */
import { DayPart } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { type MinutesFromMidnight, minutesFromMidnightToFormatString } from '#/core/time/minutesFromMidnight';
import { OptionPickerModal } from '#/ui/redesign/OptionPickerModal';
import { AbsenceFormTimeAction, type AbsenceFormTimes, type ParsedSchedule } from '../machine';
import { absenceV2SharedDateSelectors } from '../screen/absenceV2SharedDateSelectors';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { useMolecule } from '../screen/scopes';
import { useDayPartDispatch } from './pickerDispatch';

export function DayPartPicker({ onClose }: { onClose: () => void }) {
  const day = useMolecule(absenceV2SharedDateSelectors);
  const dayParts = useLoadedAbsenceV2Selector(day.dayPartOptions);
  const schedule = useLoadedAbsenceV2Selector(day.parsedSchedule);
  const isPlannedHoursOnly = useLoadedAbsenceV2Selector(day.isPlannedHoursOnly);
  const times = useLoadedAbsenceV2Selector(day.times);
  const dispatch = useDayPartDispatch();
  const options = getDayPartOptions(dayParts, schedule, isPlannedHoursOnly);
  return (
    <OptionPickerModal
      modalVisible
      label={t('Time')}
      afterModalHide={onClose}
      options={options}
      selectedId={getDayPart(times)}
      onSelect={({ id }) => {
        const chosen = options.find((option) => option.id === id);
        // The lookup yields an id typed as DayPart, and an id that matches no option dispatches
        // nothing.
        if (chosen) dispatch(AbsenceFormTimeAction.setDayPart(chosen.id));
      }}
    />
  );
}

/** The quarters of a day stand before these. */
const order: readonly DayPart[] = [
  DayPart.FullDay,
  DayPart.HalfDayMorning,
  DayPart.HalfDayAfternoon,
  DayPart.Hourly,
  DayPart.PeriodByPeriod,
];

/**
 * Sorts a copy, since sort works in place and the given list is readonly. A part missing from the
 * order gets index -1 and so comes first: Hourly, HalfDayMorning, QuarterDayEarlyMorning, FullDay
 * have 3, 1, -1, 0 and end up as quarter, full, half, hourly. Parts with equal indexes keep their
 * given order.
 */
export const getDayPartOptions = (
  dayParts: readonly DayPart[],
  schedule: ParsedSchedule | undefined,
  isPlannedHoursOnly: boolean,
) =>
  [...dayParts]
    .sort((a, b) => order.indexOf(a) - order.indexOf(b))
    .flatMap((id) => {
      const title = getTitle(id, schedule, isPlannedHoursOnly);
      // An empty array makes flatMap drop the part, so a part without a title can't be chosen.
      return title === undefined ? [] : { id, title };
    });

/** None for a part whose times the day's schedule doesn't tell. */
function getTitle(dayPart: DayPart, schedule: ParsedSchedule | undefined, isPlannedHoursOnly: boolean) {
  const withTimes = (name: string, text: string, start?: MinutesFromMidnight, end?: MinutesFromMidnight) => {
    // This has to stand before the check of the times: on a day of planned hours the plain name is
    // enough, even without a schedule.
    if (isPlannedHoursOnly) return t(name);
    // Times are objects, so a start at midnight, { minutesFromMidnight: 0 }, still passes; just a
    // missing time drops the part.
    if (!start || !end) return undefined;
    return t(text, { start: minutesFromMidnightToFormatString(start), end: minutesFromMidnightToFormatString(end) });
  };
  switch (dayPart) {
    case DayPart.FullDay:
      return withTimes('Full Day', 'Full Day ({{start}} - {{end}})', schedule?.startTime, schedule?.endTime);
    case DayPart.HalfDayMorning:
      return withTimes(
        'Half Day AM',
        'Half Day AM ({{start}} - {{end}})',
        schedule?.startTime,
        schedule?.halfDayMorningEnd,
      );
    case DayPart.HalfDayAfternoon:
      return withTimes(
        'Half Day PM',
        'Half Day PM ({{start}} - {{end}})',
        schedule?.halfDayAfternoonStart,
        schedule?.endTime,
      );
    case DayPart.Hourly:
      return t('Hourly');
    case DayPart.PeriodByPeriod:
      return t('Partial Day');
    case DayPart.Invalid:
      return t('Invalid');
    default:
      // The quarters share this title and need no times, so they stay on offer without a schedule.
      return t('Quarter Day');
  }
}

function getDayPart(times: AbsenceFormTimes) {
  switch (times.type) {
    case 'simple':
      return times.dayPart;
    case 'hourly':
      return DayPart.Hourly;
    case 'periodByPeriod':
      return DayPart.PeriodByPeriod;
    case 'invalid':
      return DayPart.Invalid;
  }
}
