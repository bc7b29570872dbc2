/*
 * Builds the view of each vacancy of an absence by joining the saved or projected vacancy with the
 * edits in the form. `getVacancyViews` goes through the positions, `getVacancyView` settles the
 * values of one vacancy, and `getShifts` adds the shifts with their substitutes, once by id and
 * once as ordered ids by date. Lookups and shifts are remembered, so an edit elsewhere in the form
 * needn't make them anew.
 */
import { rememberEach, rememberLastOfEach } from '#/core/utils/remember';
import {
  type AbsencePrearrangeState,
  type AbsenceVacancyDataArg,
  type AbsenceVacancyDetailId,
  type AbsenceVacancyDetailRow,
  type AbsenceVacancyError,
  type AbsenceVacancyForm,
  getAbsenceVacancyDataArg,
  getPositionDefaultPayCodeId,
  getPrearrangedSubstituteIds,
  getVacancyValues,
  groupByKeyType,
  keyByKeyType,
  type ParsedAbsence,
  type ParsedAbsenceVacancy,
  type ParsedEmployee,
  type ParsedPosition,
  type PrearrangedSubstitute,
  type ProjectedAbsence,
  recordMapValues,
  unifyAbsenceVacancyDetails,
} from '../machine';

/**
 * Each remaining variant holds `projected`, `original` or both, which the choice of `vacancy` in
 * `getVacancyView` relies on.
 */
type DataArg = Exclude<AbsenceVacancyDataArg, { type: 'none' }>;

/** A shift, and who takes it. */
export interface AbsenceVacancyViewRow extends AbsenceVacancyDetailRow {
  /**
   * The assignment's id and version come from a saved assignment. In a create, a prearranged
   * substitute sets `substituteId` alone.
   */
  assignmentId?: string;
  rowVersion?: string;
  substituteId?: string;
}

/** The vacancy that an absence makes for one position, as it is now. */
export type AbsenceVacancyView = ReturnType<typeof getVacancyView>;

type Vacancies = Record<string, AbsenceVacancyView>;

/** By position id. */
export function getVacancyViews(
  originalVacancies: ParsedAbsence['vacancies'] | undefined,
  projectedVacancies: ProjectedAbsence['vacancies'] | undefined,
  employee: ParsedEmployee,
  forms: Record<string, AbsenceVacancyForm | undefined>,
  defaultAllowSubToAcceptPart: boolean,
  errors: Partial<Record<string, AbsenceVacancyError>> | undefined,
): Vacancies {
  const views: Vacancies = {};
  // If there is a projection, its positions alone count: saved A and B with projected B and C
  // leave B and C to look at.
  for (const positionId of Object.keys(projectedVacancies ?? originalVacancies ?? {})) {
    const dataArg = getAbsenceVacancyDataArg(originalVacancies, projectedVacancies, positionId);
    // Such a position gets no key at all, so reading it gives undefined.
    if (dataArg.type === 'none') continue;
    views[positionId] = getVacancyView(
      positionId,
      dataArg,
      employee,
      forms[positionId],
      defaultAllowSubToAcceptPart,
      errors?.[positionId],
      originalVacancies === undefined,
    );
  }
  return views;
}

function getVacancyView(
  positionId: string,
  dataArg: DataArg,
  employee: ParsedEmployee,
  form: AbsenceVacancyForm | undefined,
  defaultAllowSubToAcceptPart: boolean,
  error: AbsenceVacancyError | undefined,
  isCreate: boolean,
) {
  const position = employee.effectivePositions.find(({ id }) => id === positionId);
  // The projection wins where both exist. The saved vacancy is still kept as `original`, since the
  // id and the assigned substitutes come from it.
  const vacancy = 'projected' in dataArg ? dataArg.projected : dataArg.original;
  const original = 'original' in dataArg ? dataArg.original : undefined;
  // Further down, `??` replaces only missing values: an `allowSubToAcceptPart` of false stays
  // false even if the default is true.
  const values = getVacancyValues(form, dataArg);
  const payCodeId = getPositionDefaultPayCodeId(employee, positionId);
  return {
    id: original?.id,
    errors: error?.payload,
    positionId,
    positionTitle: position?.title ?? undefined,
    locationLookup: locationsById(position?.locations ?? noLocations),
    hideFromSubs: values.holdForManualFill ?? false,
    allowSubToAcceptPart: values.allowSubToAcceptPart ?? defaultAllowSubToAcceptPart,
    isApprovedForSubJobSearch: vacancy.isApprovedForSubJobSearch,
    subLookup: form?.prearrange?.substitutes ?? assignedSubstitutes(original),
    notesToSub: values.notesToReplacement,
    dataArg,
    ...getShifts(dataArg, form?.detailInfo, isCreate ? form?.prearrange?.assignments : undefined, payCodeId, isCreate),
  };
}

/**
 * Has to be one constant, because `locationsById` remembers its result by the list it is given.
 */
const noLocations: NonNullable<ParsedPosition['locations']> = [];
const locationsById = rememberEach((locations: NonNullable<ParsedPosition['locations']>) =>
  keyByKeyType(
    locations.filter((location) => location !== null),
    ({ id }) => id,
  ),
);

const nobody: Record<string, PrearrangedSubstitute> = {};
const assignedSubstitutes = (vacancy: ParsedAbsenceVacancy | undefined) =>
  vacancy ? substitutesOf(vacancy.details) : nobody;
/**
 * Somebody who takes several shifts is in the lookup once: three shifts shared by two people give
 * two entries.
 */
const substitutesOf = rememberEach((details: ParsedAbsenceVacancy['details']) =>
  keyByKeyType(
    details.flatMap(({ assignment }): PrearrangedSubstitute[] => {
      const employee = assignment?.employee;
      // A shift without an assignment, or whose assignment has no employee, adds nobody.
      if (!employee) return [];
      const { id, firstName, lastName, avatar } = employee;
      return [{ id, firstName, lastName, avatarUrl: avatar?.thumbnailDownloadUrl ?? undefined }];
    }),
    ({ id }) => id,
  ),
);

/** The shifts of a vacancy. Its notes and switches don't touch them, so typing a note doesn't make them anew. */
const getShifts = rememberLastOfEach(
  (
    dataArg: DataArg,
    detailInfo: AbsenceVacancyForm['detailInfo'],
    prearranged: AbsencePrearrangeState['assignments'] | undefined,
    defaultPayCodeId: string | undefined,
    isCreate: boolean,
  ) => {
    const rows = unifyAbsenceVacancyDetails(detailInfo, dataArg, defaultPayCodeId);
    // `sort` changes its array in place, so it gets a copy; `rows` is read once more below.
    // Sorting comes before grouping so that each day lists its shifts by start: 780 and 480
    // minutes become 480, 780.
    const byDate = groupByKeyType(
      [...rows].sort((a, b) => a.detail.times.from.minutesFromMidnight - b.detail.times.from.minutesFromMidnight),
      ({ date }) => date,
    );
    // A create takes its substitutes from the prearrangement in the form, day by day, an edit from
    // the saved assignments. Both end in the lookup below, where the order of the rows doesn't
    // matter.
    const staffed = isCreate ? withPrearranged(byDate, prearranged) : rows.map(withAssigned);
    // Ids from the server and local ones are kept apart, so the same string in both can't
    // overwrite a shift.
    const detailLookup: DetailLookup = { fromServer: {}, localOnly: {} };
    for (const row of staffed) {
      if (row.id.type === 'fromServer') detailLookup.fromServer[row.id.serverId] = row;
      else detailLookup.localOnly[row.id.uniqueId] = row;
    }
    // The structure holds only ids, ordered by start within each date; the rows themselves are
    // found through `findShift`.
    return { detailLookup, detailStructure: recordMapValues(byDate, (day) => day.map(({ id }) => id)) };
  },
);

interface DetailLookup {
  fromServer: Record<string, AbsenceVacancyViewRow | undefined>;
  localOnly: Record<string, AbsenceVacancyViewRow | undefined>;
}

/** The shift with this id; none once it was removed. */
export const findShift = ({ fromServer, localOnly }: DetailLookup, id: AbsenceVacancyDetailId) =>
  id.type === 'fromServer' ? fromServer[id.serverId] : localOnly[id.uniqueId];

function withAssigned(row: AbsenceVacancyDetailRow): AbsenceVacancyViewRow {
  const { assignment } = row.detail;
  if (!assignment) return row;
  const { id: assignmentId, rowVersion, employeeId } = assignment;
  // An assignment without an employee keeps its id and version, but `substituteId` is undefined.
  return { ...row, assignmentId, rowVersion, substituteId: employeeId ?? undefined };
}

const withPrearranged = (
  byDate: Record<string, AbsenceVacancyDetailRow[]>,
  assignments: AbsencePrearrangeState['assignments'] = {},
): AbsenceVacancyViewRow[] =>
  Object.entries(byDate).flatMap(([date, day]) => {
    // The answer is matched by index, so both passes over `day` must keep the same order. For
    // shifts A and B, the ids ['7', undefined] give A substitute '7' and leave B without one.
    const substituteIds = getPrearrangedSubstituteIds(
      day.map(({ id, detail }) => ({ id, times: detail.times })),
      assignments[date],
    );
    return day.map((row, index) => ({ ...row, substituteId: substituteIds[index] }));
  });
