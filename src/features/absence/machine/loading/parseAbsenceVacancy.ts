import type { AbsenceVacancy } from '../../operations.generated';
import { datedRows } from './datedRows';

/** A saved vacancy. Its days and its needs are lists, unlike those of a projected one. */
export type ParsedAbsenceVacancy = ReturnType<typeof parseAbsenceVacancy>;
export type ParsedAbsenceVacancyDetail = ParsedAbsenceVacancy['details'][number];

export const parseAbsenceVacancy = ({ details, extraVacancyInfo, ...vacancy }: AbsenceVacancy) => ({
  ...vacancy,
  details: datedRows(details, 'startDate', 'endDate'),
  extraVacancyInfo: extraVacancyInfo && {
    ...extraVacancyInfo,
    needsReplacementDetails: datedRows(extraVacancyInfo.needsReplacementDetails, 'date'),
  },
});
