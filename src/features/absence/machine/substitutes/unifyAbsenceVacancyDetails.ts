import { localIsoDateTimeToMinutesFromMidnight } from '#/core/time/minutesFromMidnight';
import { rememberEach } from '#/core/utils/remember';
import type { AbsenceVacancyAssignment } from '../../operations.generated';
import type { AbsenceVacancyDataArg } from '../form/AbsenceVacancyDataArg';
import type { DateStr } from '../foundations/dateStr';
import { keyByKeyType, recordEntries, recordValues } from '../foundations/records';
import type { ParsedAbsenceVacancyDetail } from '../loading/parseAbsenceVacancy';
import type { ProjectedAbsenceVacancyDetail } from '../loading/unifyProjectedAbsence';
import { AllocationsById } from '../reasons/AllocationsById';
import {
  AbsenceVacancyDetailEntryState,
  type AbsenceVacancyDetailForm,
  AbsenceVacancyDetailId,
  type AbsenceVacancyDetailInfo,
  type RemovedShift,
} from './AbsenceVacancyDetailInfo';

/** What is in force on a shift. */
export interface AbsenceVacancyUnifiedDetail extends AbsenceVacancyDetailForm {
  assignment?: AbsenceVacancyAssignment;
  positionSchedulePeriodId?: string;
  timesPreviouslyOverriden: boolean;
}

export interface AbsenceVacancyDetailRow {
  id: AbsenceVacancyDetailId;
  date: DateStr;
  detail: AbsenceVacancyUnifiedDetail;
  /** What the form holds of a shift that the server sent. */
  form?: Exclude<AbsenceVacancyDetailEntryState, { type: 'removed' }>;
}

type ServerDetail = ParsedAbsenceVacancyDetail | ProjectedAbsenceVacancyDetail;

/** On a day that the school was closed, nobody works: projections leave it out. */
const withoutClosed = rememberEach((details: readonly ParsedAbsenceVacancyDetail[]) =>
  details.filter(({ isClosed }) => !isClosed),
);

/** The shifts that the server has for a vacancy, by the ids under which the form keeps its edits. */
export function getServerDetails(vacancies: AbsenceVacancyDataArg | undefined): readonly ServerDetail[] {
  if (!vacancies || vacancies.type === 'none') return [];
  return vacancies.type === 'cleanEdit'
    ? withoutClosed(vacancies.original.details)
    : Object.values(vacancies.projected.details);
}

export const getServerTimes = ({ startTimeLocal, endTimeLocal }: ServerDetail) => ({
  status: 'clean' as const,
  from: localIsoDateTimeToMinutesFromMidnight(startTimeLocal),
  to: localIsoDateTimeToMinutesFromMidnight(endTimeLocal),
});

export const savedShiftsById = rememberEach((details: readonly ParsedAbsenceVacancyDetail[]) =>
  keyByKeyType(details, ({ id }) => id),
);

/** The saved and the projected state of a shift, whose edits may know it by another id. */
function findDetails(id: string, originalId: string | undefined, vacancies: AbsenceVacancyDataArg) {
  switch (vacancies.type) {
    case 'none':
      return {};
    case 'create':
      return { projected: vacancies.projected.details[id] };
    case 'cleanEdit':
      return { saved: savedShiftsById(vacancies.original.details)[originalId ?? id] };
    case 'projectedEdit':
      return {
        projected: vacancies.projected.details[id],
        // A projected shift that nobody has edited can still bear the id of the saved one.
        saved: savedShiftsById(vacancies.original.details)[originalId ?? id],
      };
  }
}

const defaultPayCodeOf = (detail: ServerDetail | undefined) =>
  detail?.positionSchedulePeriod?.workDaySchedulePeriod?.defaultPayCodeId;

/** Fractions of one become percent, without the digits that a product of fractions leaves at its end. */
const toPercent = (fraction: number) => Number((fraction * 100).toPrecision(12));

function toAccountingCode(allocations: ServerDetail['accountingCodeAllocations']): AllocationsById {
  const [first, ...others] = (allocations ?? []).filter((allocation) => allocation !== null);
  if (!first) return AllocationsById.none();
  if (others.length === 0) return AllocationsById.single({ id: first.accountingCodeId });
  return AllocationsById.multiple({
    allocations: [first, ...others].map(({ accountingCodeId, allocation }) => ({
      id: accountingCodeId,
      allocation: toPercent(allocation),
    })),
  });
}

/** A shift that the server sent, with what the form changed on it; nothing when it was removed or isn't there. */
export function fromServerDetailId(
  id: string,
  form: AbsenceVacancyDetailEntryState | undefined,
  vacancies: AbsenceVacancyDataArg,
  defaultPayCodeId: string | undefined,
): AbsenceVacancyDetailRow | undefined {
  if (form?.type === 'removed') return undefined;
  const { projected, saved } = findDetails(id, form?.originalDetailId, vacancies);
  const base = projected ?? saved;
  if (!base) return undefined;
  const edits = form?.type === 'dirty' ? form.form : undefined;
  return {
    id: AbsenceVacancyDetailId.fromServer({ serverId: id }),
    date: base.startDate,
    detail: {
      times: edits?.times ?? getServerTimes(base),
      locationId: edits?.locationId ?? saved?.locationId ?? base.locationId,
      accountingCode:
        edits?.accountingCode ?? toAccountingCode(saved?.accountingCodeAllocations ?? base.accountingCodeAllocations),
      payCodeId:
        edits?.payCodeId ??
        saved?.payCodeId ??
        defaultPayCodeOf(saved) ??
        defaultPayCodeId ??
        base.payCodeId ??
        defaultPayCodeOf(base) ??
        null,
      needsReplacement: edits?.needsReplacement ?? base.needsReplacement,
      assignment: saved?.assignment ?? undefined,
      positionSchedulePeriodId: base.positionSchedulePeriodId ?? undefined,
      timesPreviouslyOverriden:
        base.userHasOverridenTimes || Boolean(form?.originalDetailId && saved?.userHasOverridenTimes),
    },
    form,
  };
}

/** The shifts that were removed from what the server has or had. */
export const getRemovedShifts = (
  { fromServer }: AbsenceVacancyDetailInfo,
  vacancies: AbsenceVacancyDataArg | undefined,
): RemovedShift[] => [
  ...recordValues(fromServer).flatMap((entry) => (entry.type === 'removed' && entry.shift) || []),
  ...getServerDetails(vacancies)
    .filter(({ id }) => fromServer[id]?.type === 'removed')
    .map((detail) => ({ date: detail.startDate, times: getServerTimes(detail) })),
];

/**
 * The shifts of a vacancy as they are now: those that the server has, then those that were added on this phone. Where
 * one was removed, the others of that day count as set by hand: the server would make the day anew otherwise.
 */
export function unifyAbsenceVacancyDetails(
  detailInfo: AbsenceVacancyDetailInfo = { fromServer: {}, localOnly: {} },
  vacancies: AbsenceVacancyDataArg | undefined,
  defaultPayCodeId?: string,
): AbsenceVacancyDetailRow[] {
  const fromServer = vacancies
    ? getServerDetails(vacancies).flatMap(
        ({ id }) => fromServerDetailId(id, detailInfo.fromServer[id], vacancies, defaultPayCodeId) ?? [],
      )
    : [];
  const saved = vacancies && 'original' in vacancies ? savedShiftsById(vacancies.original.details) : {};
  const localOnly = recordEntries(detailInfo.localOnly).map(([uniqueId, { date, form, originalDetailId }]) => ({
    id: AbsenceVacancyDetailId.localOnly({ uniqueId }),
    date,
    detail: {
      ...form,
      assignment: saved[originalDetailId ?? '']?.assignment ?? undefined,
      timesPreviouslyOverriden: false,
    },
    form: originalDetailId === undefined ? undefined : AbsenceVacancyDetailEntryState.clean({ originalDetailId }),
  }));
  const rows = [...fromServer, ...localOnly];
  const removed = getRemovedShifts(detailInfo, vacancies);
  if (removed.length === 0) return rows;
  return rows.map((row) => {
    const { date, detail } = row;
    return removed.some((shift) => shift.date === date)
      ? { ...row, detail: { ...detail, times: { ...detail.times, status: 'dirty' } } }
      : row;
  });
}
