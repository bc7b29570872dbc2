import { DayPart } from '#/core/api/schema.generated';
import { localIsoDateTimeToMinutesFromMidnight } from '#/core/time/minutesFromMidnight';
import { compareTexts } from '#/core/utils/lists';
import type { AbsentEmployeePositionScheduleDate as PositionDay } from '../../operations.generated';
import type { ParsedAbsenceDetail } from '../loading/parseAbsence';
import { AbsenceFormTimes } from './AbsenceFormTimes';

type SavedTimes = Pick<
  ParsedAbsenceDetail,
  'dayPartId' | 'startTimeLocal' | 'endTimeLocal' | 'startPositionSchedulePeriodId' | 'endPositionSchedulePeriodId'
>;

/** What the times of a day follow as long as nobody chose any. */
export interface AbsenceTimeContext {
  defaultDayPart?: DayPart;
  /** The saved day. */
  detail?: SavedTimes;
  positionScheduleDates: readonly PositionDay[];
}

export const makeAbsenceV2TimeContext = (
  allowedDayParts: readonly DayPart[],
  detail: SavedTimes | undefined,
  positionScheduleDates: readonly PositionDay[],
): AbsenceTimeContext => ({ defaultDayPart: allowedDayParts[0], detail, positionScheduleDates });

const timeOf = (text: string | null | undefined) => (text ? localIsoDateTimeToMinutesFromMidnight(text) : undefined);

// Local times carry their date, so the end of a night shift is later than its start.
const inOrder = (texts: readonly (string | null)[]) => texts.filter((text) => text !== null).sort(compareTexts);

/** From the first start to the last end of the day's positions. */
const wholeDayHourly = (days: readonly PositionDay[]) =>
  AbsenceFormTimes.hourly({
    startTime: timeOf(inOrder(days.map((day) => day.startTimeLocal))[0]),
    endTime: timeOf(inOrder(days.map((day) => day.endTimeLocal)).at(-1)),
  });

/** From the first period to the one that ends last. Of several, it is the one furthest down the day's schedule. */
function wholeDayByPeriods(days: readonly PositionDay[]) {
  const periods = [...days]
    .sort((a, b) => compareTexts(a.startTimeLocal, b.startTimeLocal))
    .flatMap((day) => day.details ?? [])
    .filter((period) => period !== null)
    .filter((period) => period.positionSchedulePeriodId && period.startTimeLocal && period.endTimeLocal)
    .sort((a, b) => compareTexts(a.startTimeLocal, b.startTimeLocal));
  const last = [...periods].sort((a, b) => compareTexts(a.endTimeLocal, b.endTimeLocal)).at(-1);
  return AbsenceFormTimes.periodByPeriod({
    startPeriod: periods[0]?.positionSchedulePeriodId ?? undefined,
    endPeriod: last?.positionSchedulePeriodId ?? undefined,
  });
}

/** The whole day, in the way that its first allowed part asks for. */
export function defaultTimes({
  defaultDayPart,
  positionScheduleDates,
}: Pick<AbsenceTimeContext, 'defaultDayPart' | 'positionScheduleDates'>): AbsenceFormTimes {
  switch (defaultDayPart) {
    case DayPart.Hourly:
      return wholeDayHourly(positionScheduleDates);
    case DayPart.PeriodByPeriod:
      return wholeDayByPeriods(positionScheduleDates);
    case DayPart.Invalid:
      return AbsenceFormTimes.invalid();
    default:
      return AbsenceFormTimes.simple({ dayPart: defaultDayPart });
  }
}

/** The times that a saved day has. */
export function getOriginalTime(detail: SavedTimes, fallbackDayPart?: DayPart): AbsenceFormTimes {
  const dayPart = detail.dayPartId ?? fallbackDayPart;
  switch (dayPart) {
    case DayPart.Hourly:
      return AbsenceFormTimes.hourly({
        startTime: timeOf(detail.startTimeLocal),
        endTime: timeOf(detail.endTimeLocal),
      });
    case DayPart.PeriodByPeriod:
      return AbsenceFormTimes.periodByPeriod({
        startPeriod: detail.startPositionSchedulePeriodId || undefined,
        endPeriod: detail.endPositionSchedulePeriodId || undefined,
      });
    case DayPart.Invalid:
      return AbsenceFormTimes.invalid();
    default:
      return AbsenceFormTimes.simple({ dayPart });
  }
}

/** The times of a day: those that were chosen in the form, else the saved ones, else the whole day. */
export const unifyTimes = (edited: AbsenceFormTimes | undefined, context: AbsenceTimeContext): AbsenceFormTimes =>
  edited ?? (context.detail ? getOriginalTime(context.detail, context.defaultDayPart) : defaultTimes(context));
