import { ApprovalStatus } from '#/core/api/schema.generated';
import type { GetDailyReportQuery } from './operations.generated';

type Report = NonNullable<NonNullable<GetDailyReportQuery['absence']>['summaryReportByDate']>;

/** An absence or a vacancy of the day. */
export type ReportItem = NonNullable<Report['details']>[number];

/** The keys of the daily report's sections. */
export const DetailPropTypes = {
  Unfilled: 'Unfilled',
  Filled: 'Filled',
  NoSubRequired: 'NoSubRequired',
  Closed: 'Closed',
  All: 'All',
} as const;
export type DetailPropTypes = (typeof DetailPropTypes)[keyof typeof DetailPropTypes];

/** The names of the daily report's sections, which are also the values of its status filter. */
export const DetailTypes = {
  Unfilled: 'Unfilled',
  Filled: 'Filled',
  NoSubRequired: 'No sub required',
  Closed: 'Closed',
  All: 'All',
} as const;
export type DetailTypes = (typeof DetailTypes)[keyof typeof DetailTypes];

interface ReportGroup {
  name: DetailTypes;
  details: ReportItem[];
}

export type GroupedReport = Record<DetailPropTypes, ReportGroup>;

/** The items of a day by how far they are filled, absences before vacancies. */
export function mapDailyReportDetails(report: Pick<Report, 'details'> | null | undefined): GroupedReport | null {
  if (!report) return null;
  const items = report.details ?? [];
  const of = (type: string, state: string) =>
    items.filter(({ objectType, state: own }) => objectType === type && own === state);
  const filledAbsences = of('Absence', 'Filled');
  const unfilledAbsences = of('Absence', 'Unfilled');
  const filledVacancies = of('Vacancy', 'Filled');
  const unfilledVacancies = of('Vacancy', 'Unfilled');
  const noSubRequired = of('Absence', 'NoSubRequired');
  const closed = items.filter(({ objectType, isClosed }) => objectType === 'Absence' && isClosed);
  const group = (key: DetailPropTypes, ...lists: ReportItem[][]) => ({ name: DetailTypes[key], details: lists.flat() });
  const all = group('All', filledAbsences, unfilledAbsences, filledVacancies, unfilledVacancies, noSubRequired, closed);
  return {
    Unfilled: group('Unfilled', unfilledAbsences, unfilledVacancies),
    Filled: group('Filled', filledAbsences, filledVacancies),
    NoSubRequired: group('NoSubRequired', noSubRequired),
    Closed: group('Closed', closed),
    // What is closed may also be filled or not: it stands there once.
    All: { ...all, details: [...new Set(all.details)] },
  };
}

/** Why the person is away, or why somebody is needed. */
export function setReason({ isVacancy, vacancyReason, absenceReasons }: ReportItem) {
  if (isVacancy) return vacancyReason;
  const [first, ...others] = new Set(absenceReasons);
  return others.length > 0 ? `${first} (+${others.length})` : first;
}

/** Of an item, or of several that belong together. */
export const getIsClosed = ({ isClosed, details }: { isClosed?: boolean; details?: { isClosed: boolean }[] }) =>
  isClosed === true || details?.some((item) => item.isClosed) === true;

export const getIsPending = ({ approvalStatus }: ReportItem) =>
  approvalStatus === ApprovalStatus.ApprovalRequired || approvalStatus === ApprovalStatus.PartiallyApproved;
