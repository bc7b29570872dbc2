import type { DayOfWeek } from '#/core/api/schema.generated';
import { compareDaysOfWeek, sortDaysOfWeek } from './weekdays';

type Maybe<Value> = Value | null | undefined;

/** In seconds from midnight. */
interface Times {
  startTime?: Maybe<number>;
  endTime?: Maybe<number>;
}

interface BellPeriod {
  sequence?: Maybe<number>;
  standardPeriod?: Maybe<Times>;
}

/** A lesson as the server sends it. */
export interface SchedulePeriod {
  id: string;
  sequence?: Maybe<number>;
  location?: Maybe<{ id: string; name: string }>;
  /** The bell schedule that the period belongs to. */
  workDayScheduleId?: Maybe<string>;
  workDaySchedulePeriod?: Maybe<BellPeriod>;
  /** The same period on a standard day. */
  standardVariantPeriod?: Maybe<Times & { sequence?: Maybe<number> }>;
}

export interface Schedule {
  daysOfTheWeek?: Maybe<readonly Maybe<DayOfWeek>[]>;
  periods?: Maybe<readonly Maybe<SchedulePeriod>[]>;
}

/** One line of a schedule: lessons that follow each other at one school. */
export interface PositionScheduleItem extends Times {
  /** Of the first of them. */
  periodId: string;
  locationId: string;
  locationName: string;
  bellScheduleId?: Maybe<string>;
  startPeriod?: BellPeriod;
  endPeriod?: BellPeriod;
  standardCustomVariant?: Times;
}

export interface ConvertedPositionSchedule {
  daysOfTheWeek: DayOfWeek[];
  items: PositionScheduleItem[];
}

/** Folds the schedules of a position into lines, for each group of weekdays. */
export const convertPositionSchedule = (schedules: readonly Schedule[]): ConvertedPositionSchedule[] =>
  schedules
    .map(({ daysOfTheWeek, periods }) => ({
      daysOfTheWeek: sortDaysOfWeek(daysOfTheWeek),
      items: foldPeriods(sortPeriods(periods?.filter((period) => !!period) ?? [])),
    }))
    .sort((a, b) => compareDaysOfWeek(a.daysOfTheWeek[0], b.daysOfTheWeek[0]));

function sortPeriods(periods: SchedulePeriod[]) {
  const sequences = new Set(periods.map(({ sequence }) => sequence ?? null));
  return sequences.size === periods.length
    ? periods.sort((a, b) => (a.sequence ?? 0) - (b.sequence ?? 0))
    : periods.sort(
        (a, b) => timeOf(a, 'startTime') - timeOf(b, 'startTime') || timeOf(a, 'endTime') - timeOf(b, 'endTime'),
      );
}

const timeOf = ({ standardVariantPeriod, workDaySchedulePeriod }: SchedulePeriod, end: keyof Times) =>
  standardVariantPeriod?.[end] ?? workDaySchedulePeriod?.standardPeriod?.[end] ?? 0;

function foldPeriods(periods: readonly SchedulePeriod[]) {
  const items: PositionScheduleItem[] = [];
  for (const period of periods) {
    const current = items.at(-1);
    if (current && continues(current, period)) items[items.length - 1] = join(current, period);
    else items.push(buildCurrentItem(period));
  }
  return items.map((item) => ({
    ...item,
    startTime: item.startPeriod?.standardPeriod?.startTime ?? item.standardCustomVariant?.startTime,
    endTime: item.endPeriod?.standardPeriod?.endTime ?? item.standardCustomVariant?.endTime,
  }));
}

/** A line that a period opens. */
export function buildCurrentItem(period: SchedulePeriod): PositionScheduleItem {
  const { id, location, workDayScheduleId, standardVariantPeriod } = period;
  const bellPeriod = copyBellPeriod(period);
  return {
    periodId: id,
    locationId: location?.id ?? '',
    locationName: location?.name ?? '',
    bellScheduleId: workDayScheduleId,
    startPeriod: bellPeriod,
    endPeriod: bellPeriod,
    standardCustomVariant: standardVariantPeriod
      ? { startTime: standardVariantPeriod.startTime, endTime: standardVariantPeriod.endTime }
      : undefined,
  };
}

/** Without times of its own a bell period counts for nothing. */
function copyBellPeriod({ workDaySchedulePeriod }: SchedulePeriod): BellPeriod | undefined {
  if (!workDaySchedulePeriod?.standardPeriod) return undefined;
  const { sequence, standardPeriod } = workDaySchedulePeriod;
  return { sequence, standardPeriod: { startTime: standardPeriod.startTime, endTime: standardPeriod.endTime } };
}

/** A period without a school stands alone, and one that comes twice is one. */
const continues = (item: PositionScheduleItem, period: SchedulePeriod) =>
  period.id === item.periodId ||
  (period.location?.id === item.locationId &&
    period.workDayScheduleId === item.bellScheduleId &&
    (period.workDaySchedulePeriod?.sequence ?? 0) <= (item.endPeriod?.sequence ?? 0) + 1 &&
    period.standardVariantPeriod?.sequence !== 0);

const join = (item: PositionScheduleItem, period: SchedulePeriod): PositionScheduleItem => ({
  ...item,
  endPeriod: copyBellPeriod(period),
  standardCustomVariant:
    item.standardCustomVariant && period.standardVariantPeriod
      ? { ...item.standardCustomVariant, endTime: period.standardVariantPeriod.endTime }
      : item.standardCustomVariant,
});
