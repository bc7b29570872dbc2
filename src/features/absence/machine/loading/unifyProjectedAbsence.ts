/*
 * Turns the server's projection of an unsaved absence into records that can be looked up by date,
 * position and id, then merges it with the previous projection. Days and vacancies are each
 * cleaned, parsed, sorted and only then keyed. The caller holds the previous result and passes it
 * in with each new answer, and parts that did not change keep their identity, so comparing by
 * reference is enough to see a change.
 */
import { compareTexts } from '#/core/utils/lists';
import type {
  AbsenceVacancy,
  GetProjectedAbsenceWithVacanciesQuery,
  ProjectedAbsenceDetail as ProjectedDetailAnswer,
} from '../../operations.generated';
import { keyByKeyType } from '../foundations/records';
import { reuseEqualParts } from '../foundations/reuseEqualParts';
import { datedRows } from './datedRows';
import { parseAbsenceVacancy } from './parseAbsenceVacancy';
import { plannedHoursByPosition } from './plannedHoursByPosition';

/** What the absence would become if it were saved as it is now. */
export type ProjectedAbsence = ReturnType<typeof parseProjectedAbsence>;
export type ProjectedAbsenceDetail = ProjectedAbsence['details'][string];
export type ProjectedAbsenceVacancy = ReturnType<typeof parseProjectedVacancy>;
export type ProjectedAbsenceVacancyDetail = ProjectedAbsenceVacancy['details'][string];

type Answer = NonNullable<
  NonNullable<GetProjectedAbsenceWithVacanciesQuery['absence']>['projectedAbsenceWithVacancies']
>;

/**
 * A usage without a sequence counts as 0 and so comes before 1 and 2. The filter makes a new
 * array, so sorting leaves the answer as it was.
 */
const inSequence = (usages: ProjectedDetailAnswer['reasonUsages']) =>
  (usages ?? []).filter((usage) => usage !== null).sort((a, b) => (a.sequence ?? 0) - (b.sequence ?? 0));

/**
 * The id is taken off, so two answers that differ only in the ids of their days give equal days.
 */
const parseProjectedDetail = <Detail extends ProjectedDetailAnswer>({ id: _, ...detail }: Detail) => ({
  ...detail,
  plannedHoursPositionDetails: plannedHoursByPosition(detail.plannedHoursPositionDetails),
  reasonUsages: inSequence(detail.reasonUsages),
});

/** Its days stand by their ids and its needs by date, unlike those of a saved vacancy. */
function parseProjectedVacancy(answer: AbsenceVacancy) {
  // The saved vacancy's parser does the cleaning first; only its two lists are then turned into
  // records. Missing extra info stays missing.
  const { details, extraVacancyInfo, ...vacancy } = parseAbsenceVacancy(answer);
  return {
    ...vacancy,
    details: keyByKeyType(details, ({ id }) => id),
    extraVacancyInfo: extraVacancyInfo && {
      ...extraVacancyInfo,
      needsReplacementDetails: keyByKeyType(extraVacancyInfo.needsReplacementDetails, ({ date }) => date),
    },
  };
}

/**
 * Sorting comes before keying because a record keeps its date keys in the order of insertion. Rows
 * without real dates are dropped before that, so each date can be compared.
 */
const parseProjectedAbsence = ({ details, vacancies, ...projection }: Answer) => ({
  ...projection,
  details: keyByKeyType(
    datedRows(details, 'startDate', 'endDate')
      .map(parseProjectedDetail)
      .sort((a, b) => compareTexts(a.startDate, b.startDate)),
    ({ startDate }) => startDate,
  ),
  vacancies: keyByKeyType(
    (vacancies ?? [])
      .filter((vacancy) => vacancy !== null)
      .map(parseProjectedVacancy)
      .sort((a, b) => compareTexts(a.positionId, b.positionId)),
    ({ positionId }) => positionId ?? '',
  ),
});

/** An answer without a projection leaves the last one; what is the same in both stays the same records. */
export function unifyProjectedAbsence(
  previous: ProjectedAbsence | undefined,
  answer: GetProjectedAbsenceWithVacanciesQuery,
): ProjectedAbsence | undefined {
  const projection = answer.absence?.projectedAbsenceWithVacancies;
  return projection ? reuseEqualParts(previous, parseProjectedAbsence(projection)) : previous;
}
