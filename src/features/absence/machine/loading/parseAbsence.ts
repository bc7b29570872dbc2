/*
 * Reshapes the server's answer about an absence so that the form can look up days and vacancies by
 * key instead of searching lists. Fields that need no reshaping are passed on as they are.
 */
import type { AbsenceReturn, OpenAbsenceDetail } from '../../operations.generated';
import { keyByKeyType, recordFromEntries } from '../foundations/records';
import { datedRows } from './datedRows';
import { parseAbsenceVacancy } from './parseAbsenceVacancy';
import { plannedHoursByPosition } from './plannedHoursByPosition';

/** An absence with its days by date and its vacancies by position. */
export type ParsedAbsence = ReturnType<typeof parseAbsence>;
export type ParsedAbsenceDetail = ParsedAbsence['details'][string];

const parseDetail = <Detail extends OpenAbsenceDetail>(detail: Detail) => ({
  ...detail,
  plannedHoursPositionDetails: plannedHoursByPosition(detail.plannedHoursPositionDetails),
});

/**
 * Details are filtered before they are keyed, since the start date is the key. Vacancies without a
 * position are left out for the same reason.
 */
export const parseAbsence = ({ closedDetails, details, vacancies, ...absence }: AbsenceReturn) => ({
  ...absence,
  closedDetails: datedRows(closedDetails, 'startDate', 'endDate'),
  details: keyByKeyType(datedRows(details, 'startDate', 'endDate').map(parseDetail), ({ startDate }) => startDate),
  vacancies: recordFromEntries(
    (vacancies ?? []).flatMap((vacancy) =>
      vacancy?.positionId ? [[vacancy.positionId, parseAbsenceVacancy(vacancy)] as const] : [],
    ),
  ),
});
