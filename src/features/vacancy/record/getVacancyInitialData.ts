/*
 * Turns a saved vacancy into the form's shape. The first of the days that are meant with the whole
 * vacancy decides location and bell schedule, against which the times of each meant day are read
 * as a part of the day. Every detail then becomes an intermediate row of entry, values and hours,
 * and comparing the meant rows decides whether the form holds one set of values or each day its
 * own. Shifts on one date are folded together last, after that comparison has seen them singly.
 */
import { listMeantDays } from '#/core/access/isSettled';
import { isDeepEqual } from '#/core/utils/createDeepEqualSelector';
import { DAY_PART_OPTIONS, getDayParts, getTimeValue } from './dayParts';
import { holderOf } from './holdings';
import { listBellSchedules } from './listBellSchedules';
import { convertSecondsToTime } from './times';
import { titleOf } from './titleOf';
import type {
  AccCodeRow,
  DayValues,
  LocationOption,
  Option,
  PositionTypeOption,
  SavedDetail,
  SavedVacancy,
  VacancyForm,
  VacancyFormDay,
} from './VacancyForm';

/** The form of a saved vacancy; nothing for one without days, which the form can't show. */
export function getVacancyInitialData(
  vacancy: SavedVacancy,
  options: {
    POSITION_TYPE: readonly PositionTypeOption[];
    CONTRACT: readonly Option[];
    LOCATION: readonly LocationOption[];
  },
  assignedEmployeeId: string | null | undefined,
): VacancyForm | undefined {
  const details = vacancy.details?.filter((day) => day !== null) ?? [];
  const meant = listMeantDays(details);
  const [first] = meant;
  if (!first) return undefined;

  const { position } = vacancy;
  // The lists have only what can be chosen today: an expired type or a closed school is the vacancy's own.
  const findOwn = <Record extends Option>(
    id: string | null | undefined,
    own: Record | null | undefined,
    all: readonly Record[],
  ) => (own?.id === id && own ? own : all.find((record) => record.id === id));
  const positionType = findOwn(position?.positionTypeId, position?.positionType, options.POSITION_TYPE);
  const location = findOwn(
    first.locationId,
    position?.locations?.find((one) => one?.id === first.locationId),
    options.LOCATION,
  );
  // The fallback below is the first schedule. With no schedules at all there are no spans to
  // match, so a day with both times becomes hourly and one lacking a time becomes a full day.
  const schedules = listBellSchedules(location);
  // A save gives the days that are meant one schedule. In it, the whole day of another one is some hours.
  const scheduleOf = (detail: SavedDetail) => {
    const { workDayScheduleId } = meant.includes(detail) ? first : detail;
    return schedules.find(({ id }) => id === workDayScheduleId) ?? schedules[0];
  };

  const days = details.map((detail) => ({
    date: detail.startDate ?? detail.startTimeLocal.slice(0, 10),
    isMeant: meant.includes(detail),
    entry: {
      selected: true,
      selectedByAdmin: true,
      id: detail.id,
      ...(!meant.includes(detail) && { keptSchedule: scheduleOf(detail) ?? null }),
    } satisfies VacancyFormDay,
    values: {
      TIME: DAY_PART_OPTIONS.find(
        ({ id }) => id === getTimeValue(getDayParts(scheduleOf(detail)?.variants?.[0]), detail),
      ),
      REASON: detail.vacancyReason ?? undefined,
      PAY_CODE: detail.payCode ?? undefined,
      ACCOUNTING_CODE: toAccCodeRows(detail),
    },
    hours: {
      START_TIME: toTime(detail.startTimeLocalTimeSpan),
      END_TIME: toTime(detail.endTimeLocalTimeSpan),
    },
  }));
  // Hours are copied only for an hourly day. `REASON` is a key of the result even when undefined,
  // and `alignDays` and `setSameForAllDays` test for that key to tell a day with its own values
  // from one that shares them.
  const valuesOf = ({ values, hours }: (typeof days)[number]): DayValues =>
    values.TIME?.id === 'HOURLY' ? { ...values, ...hours } : values;
  const meantDays = days.filter(({ isMeant }) => isMeant);
  // `first` exists, so at least one row is meant and the cast holds.
  const [firstDay] = meantDays as [(typeof days)[number]];
  // Compares clock times, not labels: two hourly days, 8 to 10 and 9 to 11, share `TIME` but not
  // their hours.
  const haveSameHours = meantDays.every(({ hours }) => isDeepEqual(hours, firstDay.hours));
  // A second shift on a meant day's date counts even if that shift isn't meant itself, and rules
  // out shared values.
  const hasDayOfShifts = meantDays.some((day) => days.some((other) => other !== day && other.date === day.date));
  const areAlike =
    !hasDayOfShifts && haveSameHours && meant.every((detail) => isDeepEqual(choicesOf(detail), choicesOf(first)));

  // When alike, meant days get bare entries and the values stand once on the form; several such
  // days also bring their hours, even for a full day, while a single one has them only if hourly.
  // Otherwise the form shows the first day's reason and pay code, and its `TIME` only if the hours
  // agree.
  return {
    id: vacancy.id,
    rowVersion: vacancy.rowVersion,
    isClosed: vacancy.isClosed,
    approvalStatus: vacancy.approvalStatus,
    isApprovedForSubJobSearch: vacancy.isApprovedForSubJobSearch,
    details: details.map((detail) => ({
      id: detail.id,
      startDate: detail.startDate,
      startTimeLocal: detail.startTimeLocal,
      verifiedAtUtc: detail.verifiedAtUtc,
      isClosed: detail.isClosed,
      isFilled: Boolean(detail.assignmentId),
      lockedForExtracts: detail.lockedForExtracts,
      assignmentId: detail.assignmentId,
      assignment: detail.assignment,
    })),
    isComplex: isComplexVacancy(meant) || hasDayOfShifts,
    POSITION_TYPE: positionType,
    CONTRACT: position?.contract ?? positionType?.defaultContract ?? undefined,
    VACANCY_TITLE: position?.title || (positionType ? titleOf(positionType) : ''),
    LOCATION: location,
    BELL_SCHEDULE: scheduleOf(first),
    SUBSTITUTE: (assignedEmployeeId && findHeldDay(details)?.assignment?.employee) || undefined,
    NOTES: {
      notesToReplacement: vacancy.notesToReplacement ?? '',
      adminOnlyNotes: vacancy.adminOnlyNotes ?? '',
    },
    SAME_FOR_ALL_DAYS: areAlike,
    ...(areAlike
      ? { ...valuesOf(firstDay), ...(meant.length > 1 && firstDay.hours) }
      : {
          REASON: firstDay.values.REASON,
          PAY_CODE: firstDay.values.PAY_CODE,
          TIME: haveSameHours ? firstDay.values.TIME : undefined,
        }),
    DATES: joinShifts(
      days.map((day) => [day.date, areAlike && day.isMeant ? day.entry : { ...day.entry, ...valuesOf(day) }]),
    ),
  };
}

/** The form has one entry for each day. Later shifts of the same day stand in the first one's. */
function joinShifts(shifts: readonly (readonly [date: string, shift: VacancyFormDay])[]) {
  const days: Record<string, VacancyFormDay> = {};
  for (const [date, shift] of shifts) {
    const first = days[date];
    // Shifts A, B and C of one date end as A with `otherShifts` [B, C], so the order of the
    // details decides which one the form shows.
    days[date] = first ? { ...first, otherShifts: [...(first.otherShifts ?? []), shift] } : shift;
  }
  return days;
}

/** The first day that somebody has, of those that are meant with the whole vacancy. */
export const findHeldDay = (details: readonly SavedDetail[]) =>
  listMeantDays(details).find(({ assignmentId }) => assignmentId);

/** Several substitutes share its days. */
export const isComplexVacancy = (details: readonly SavedDetail[]) =>
  new Set(details.map(holderOf).filter(Boolean)).size > 1;

/**
 * Tests for null alone, since 0 is midnight and a real time.
 */
const toTime = (seconds: number | null) => (seconds === null ? undefined : convertSecondsToTime(seconds));

const toAccCodeRows = ({ accountingCodeAllocations }: SavedDetail): AccCodeRow[] =>
  (accountingCodeAllocations ?? [])
    .filter((row) => row !== null)
    .map(({ accountingCodeId, accountingCode, allocation }) => ({
      id: accountingCode?.id ?? accountingCodeId,
      name: accountingCode?.name ?? null,
      allocation: toPercent(allocation),
    }));

/**
 * Rounds to two decimals of a percent: 0.33333 gives 3333, then 33.33. `choicesOf` compares these
 * results, so 0.33331 on another day counts as the same share.
 */
const toPercent = (fraction: number) => Math.round(fraction * 10_000) / 100;

/** What must be the same on every day for the form to ask for it once. */
const choicesOf = (detail: SavedDetail) => [
  detail.vacancyReasonId,
  detail.payCodeId,
  toAccCodeRows(detail).map(({ id, allocation }) => [id, allocation]),
];
