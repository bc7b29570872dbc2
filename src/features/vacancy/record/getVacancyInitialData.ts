import { isDeepEqual } from '#/core/utils/createDeepEqualSelector';
import type { GetVacancyByIdQuery } from '../operations.generated';
import type { InitialParams } from '../server/useInitialParamsCreateVacancy';
import { DAY_PART_OPTIONS, getDayParts, getTimeValue } from './dayParts';
import { convertSecondsToTime } from './times';
import { titleOf } from './titleOf';
import type { AccCodeRow, DayValues, VacancyForm, VacancyFormDay } from './VacancyForm';

export type SavedVacancy = NonNullable<NonNullable<GetVacancyByIdQuery['vacancy']>['byId']>;
type SavedDetail = NonNullable<NonNullable<SavedVacancy['details']>[number]>;

/** The form of a saved vacancy; nothing for one without days, which the form can't show. */
export function getVacancyInitialData(
  vacancy: SavedVacancy,
  options: Pick<InitialParams, 'POSITION_TYPE' | 'CONTRACT' | 'LOCATION'>,
  assignedEmployeeId: string | null | undefined,
): VacancyForm | undefined {
  const details = vacancy.details?.filter((day) => day !== null) ?? [];
  const [first] = details;
  if (!first) return undefined;

  const { position } = vacancy;
  const positionType = options.POSITION_TYPE.find(({ id }) => id === position?.positionTypeId);
  const location = options.LOCATION.find(({ id }) => id === first.locationId);
  const schedules = location?.workDaySchedules?.filter((schedule) => schedule !== null) ?? [];
  const schedule = schedules.find(({ id }) => id === first.workDayScheduleId) ?? schedules[0];
  const spans = getDayParts(schedule?.variants?.[0]);

  const days = details.map((detail) => ({
    date: detail.startDate ?? detail.startTimeLocal.slice(0, 10),
    entry: { selected: true, selectedByAdmin: true, id: detail.id } satisfies VacancyFormDay,
    values: {
      TIME: DAY_PART_OPTIONS.find(({ id }) => id === getTimeValue(spans, detail)),
      REASON: detail.vacancyReason ?? undefined,
      PAY_CODE: detail.payCode ?? undefined,
      ACCOUNTING_CODE: toAccCodeRows(detail),
    },
    hours: {
      START_TIME: toTime(detail.startTimeLocalTimeSpan),
      END_TIME: toTime(detail.endTimeLocalTimeSpan),
    },
  }));
  const valuesOf = ({ values, hours }: (typeof days)[number]): DayValues =>
    values.TIME?.id === 'HOURLY' ? { ...values, ...hours } : values;
  const [firstDay] = days as [(typeof days)[number]];
  const haveSameHours = days.every(({ hours }) => isDeepEqual(hours, firstDay.hours));
  const hasDayOfShifts = new Set(days.map(({ date }) => date)).size < days.length;
  const areAlike =
    !hasDayOfShifts && haveSameHours && details.every((detail) => isDeepEqual(choicesOf(detail), choicesOf(first)));

  return {
    id: vacancy.id,
    rowVersion: vacancy.rowVersion,
    isClosed: vacancy.isClosed,
    approvalStatus: vacancy.approvalStatus,
    isApprovedForSubJobSearch: vacancy.isApprovedForSubJobSearch,
    details: details.map(({ id, startTimeLocal, verifiedAtUtc, lockedForExtracts, assignmentId }) => ({
      id,
      startTimeLocal,
      verifiedAtUtc,
      isFilled: Boolean(assignmentId),
      lockedForExtracts,
      assignmentId,
    })),
    isComplex: isComplexVacancy(details) || hasDayOfShifts,
    POSITION_TYPE: positionType,
    CONTRACT:
      options.CONTRACT.find(({ id }) => id === position?.contract?.id) ?? positionType?.defaultContract ?? undefined,
    VACANCY_TITLE: position?.title || (positionType ? titleOf(positionType) : ''),
    LOCATION: location,
    BELL_SCHEDULE: schedule,
    SUBSTITUTE: (assignedEmployeeId && first.assignment?.employee) || undefined,
    NOTES: {
      notesToReplacement: vacancy.notesToReplacement ?? '',
      adminOnlyNotes: vacancy.adminOnlyNotes ?? '',
    },
    SAME_FOR_ALL_DAYS: areAlike,
    ...(areAlike
      ? { ...valuesOf(firstDay), ...(days.length > 1 && firstDay.hours) }
      : {
          REASON: firstDay.values.REASON,
          PAY_CODE: firstDay.values.PAY_CODE,
          TIME: haveSameHours ? firstDay.values.TIME : undefined,
        }),
    DATES: joinShifts(days.map((day) => [day.date, areAlike ? day.entry : { ...day.entry, ...valuesOf(day) }])),
  };
}

/** The form has one entry for each day. Later shifts of the same day stand in the first one's. */
function joinShifts(shifts: readonly (readonly [date: string, shift: VacancyFormDay])[]) {
  const days: Record<string, VacancyFormDay> = {};
  for (const [date, shift] of shifts) {
    const first = days[date];
    days[date] = first ? { ...first, otherShifts: [...(first.otherShifts ?? []), shift] } : shift;
  }
  return days;
}

/** Several substitutes share its days. */
export const isComplexVacancy = (details: readonly Pick<SavedDetail, 'assignmentId'>[]) =>
  new Set(details.map(({ assignmentId }) => assignmentId).filter(Boolean)).size > 1;

const toTime = (seconds: number | null) => (seconds === null ? undefined : convertSecondsToTime(seconds));

const toAccCodeRows = ({ accountingCodeAllocations }: SavedDetail): AccCodeRow[] =>
  (accountingCodeAllocations ?? [])
    .filter((row) => row !== null)
    .map(({ accountingCodeId, accountingCode, allocation }) => ({
      id: accountingCode?.id ?? accountingCodeId,
      name: accountingCode?.name ?? null,
      allocation: toPercent(allocation),
    }));

const toPercent = (fraction: number) => Math.round(fraction * 10_000) / 100;

/** What must be the same on every day for the form to ask for it once. */
const choicesOf = (detail: SavedDetail) => [
  detail.vacancyReasonId,
  detail.payCodeId,
  toAccCodeRows(detail).map(({ id, allocation }) => [id, allocation]),
];
