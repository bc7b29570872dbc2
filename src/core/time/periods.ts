import { compareTexts } from '../utils/lists';

interface Period {
  id?: string | null;
  name?: string | null;
}

/** A day of an assignment or a vacancy, with the periods of the school's schedule in which it lies. */
interface ScheduleDetail {
  startTimeLocal?: string | null;
  positionSchedulePeriod?: Period | null;
  workDaySchedulePeriod?: Period | null;
}

export function getPeriodName(detail?: ScheduleDetail | null) {
  const period = [detail?.positionSchedulePeriod, detail?.workDaySchedulePeriod].find((one) => one?.id && one.name);
  return period?.name ?? null;
}

/** "Period 1 - Period 4": the periods of the first and the last detail. */
export function getPeriodRange(details?: readonly ScheduleDetail[] | null) {
  const ordered = [...(details ?? [])].sort((a, b) => compareTexts(a.startTimeLocal, b.startTimeLocal));
  const ends = ordered.length > 1 ? [ordered[0], ordered.at(-1)] : ordered;
  return ends.map(getPeriodName).filter(Boolean).join(' - ') || null;
}
