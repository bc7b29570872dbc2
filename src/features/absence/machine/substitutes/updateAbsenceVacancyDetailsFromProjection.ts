/*
 * Rebuilds the edits of one position's shifts for a new projection, whose shifts may bear other
 * ids and times. The edits are first laid over the state they were made on, which gives rows and
 * removed shifts. Then, day by day, projected shifts are marked as removed or paired with a row
 * and tied to a saved shift. Whatever was set by hand and found no partner is kept as a local
 * shift. The result is keyed by the ids of the new projection, so it must be used together with
 * that one.
 */
import { AbsenceVacancyDataArg, getAbsenceVacancyDataArg } from '../form/AbsenceVacancyDataArg';
import { newId } from '../form/newId';
import { groupByKeyType, recordEntries, recordFromEntries, recordMapValues } from '../foundations/records';
import type { ParsedAbsenceVacancy } from '../loading/parseAbsenceVacancy';
import type { ProjectedAbsenceVacancy } from '../loading/unifyProjectedAbsence';
import { AbsenceVacancyDetailEntryState, type AbsenceVacancyDetailInfo } from './AbsenceVacancyDetailInfo';
import { toDetailForm } from './absenceVacancyDetailReducer';
import { findSavedIds, getSavedId } from './findSavedIds';
import { haveSameTimes, pairShifts } from './pairShifts';
import {
  type AbsenceVacancyDetailRow,
  fromServerDetailId,
  getRemovedShifts,
  getServerDetails,
  getServerTimes,
  unifyAbsenceVacancyDetails,
} from './unifyAbsenceVacancyDetails';

const { clean, dirty, removed } = AbsenceVacancyDetailEntryState;

/**
 * Carries the edits of a vacancy's shifts over to those of a new projection. What was changed while the server was
 * asked is not in its answer: such a shift stays as it is, and a removed one stays removed.
 */
export function updateAbsenceVacancyDetailsFromProjection(
  detailInfo: AbsenceVacancyDetailInfo | undefined,
  projectedVacancies: Record<string, ProjectedAbsenceVacancy>,
  originalVacancies: Record<string, ParsedAbsenceVacancy> | undefined,
  positionId: string,
  defaultPayCodeId: string | undefined,
  isFirstProjection: boolean,
  /** The projection that the edits were made on. Its shifts may have had other ids. */
  previousVacancies?: Record<string, ProjectedAbsenceVacancy>,
): AbsenceVacancyDetailInfo | undefined {
  const vacancies = getAbsenceVacancyDataArg(originalVacancies, projectedVacancies, positionId);
  if (vacancies.type === 'none' || vacancies.type === 'cleanEdit') return undefined;
  // Set only for the first projection of a saved vacancy, when the edits still refer to saved ids.
  const saved = isFirstProjection && vacancies.type === 'projectedEdit' ? vacancies.original : undefined;
  const edits = saved ? withOriginalIds(detailInfo, saved) : detailInfo;
  if (!edits) return undefined;

  const before = saved
    ? AbsenceVacancyDataArg.cleanEdit({ original: saved })
    : getAbsenceVacancyDataArg(originalVacancies, previousVacancies ?? projectedVacancies, positionId);
  // Without a previous projection, rows that nobody edited are dropped, as they'd come from the
  // new projection itself. With one they stay, since they may hold the tie to a saved shift.
  const rows = unifyAbsenceVacancyDetails(edits, before, defaultPayCodeId)
    .filter((row) => previousVacancies || row.form || row.id.type === 'localOnly')
    .map((row) => ({ ...row, times: row.detail.times }));
  const rowsByDate = groupByKeyType(rows, ({ date }) => date);
  const removedShifts = getRemovedShifts(edits, before);

  const projectedShifts = getServerDetails(vacancies).map((detail) => ({
    id: detail.id,
    date: detail.startDate,
    times: getServerTimes(detail),
  }));
  const savedShifts = (vacancies.type === 'projectedEdit' ? vacancies.original.details : [])
    .filter(({ isClosed }) => !isClosed)
    .map((shift) => ({ ...shift, date: shift.startDate, times: getServerTimes(shift) }));
  const entries = new Map<string, AbsenceVacancyDetailEntryState>();
  const localOnly: AbsenceVacancyDetailInfo['localOnly'] = {};

  // Only days with a projected shift are visited, so edits of a day that the projection no longer
  // has are dropped.
  for (const [date, shifts] of recordEntries(groupByKeyType(projectedShifts, (shift) => shift.date))) {
    const known = rowsByDate[date] ?? [];
    const gone = removedShifts.filter((shift) => shift.date === date);
    // A shift with the times of a removed one is gone too, unless a row has those same times, as
    // when it was removed and then added again.
    const isGone = (shift: (typeof shifts)[number]) =>
      gone.some((one) => haveSameTimes(one, shift)) && !known.some((row) => haveSameTimes(row, shift));
    for (const shift of shifts.filter(isGone)) entries.set(shift.id, removed());
    // The server left it out this time, but can send it again.
    for (const shift of gone) {
      // No projected shift bears the new id, so the entry must hold the date and times itself for
      // getRemovedShifts to find them.
      if (!shifts.some((one) => haveSameTimes(one, shift))) entries.set(newId(), removed(shift));
    }

    const present = shifts.filter((shift) => !isGone(shift));
    const pairs = pairShifts(present, known, ({ id }, row) => row.id.type === 'fromServer' && row.id.serverId === id);
    const found = new Set(pairs.values());
    // Shifts set by hand that this answer doesn't know yet.
    const unsent = known.filter((row) => !found.has(row) && row.times.status === 'dirty');
    const savedThere = savedShifts.filter((shift) => shift.date === date);
    const savedIds = findSavedIds(present, pairs, unsent, savedThere, gone.length > 0);
    for (const shift of present) {
      const savedId = savedIds.get(shift);
      // A shift without a partner can still take the edits of an unpaired row that belongs to the
      // same saved shift.
      const row =
        pairs.get(shift) ?? known.find((one) => savedId && !found.has(one) && getSavedId(one, savedThere) === savedId);
      const isEdited = row && (row.form || row.id.type === 'localOnly');
      const source = isEdited ? row : fromServerDetailId(shift.id, undefined, vacancies, defaultPayCodeId);
      if (source) entries.set(shift.id, carryOver(source, shift.times, savedId));
    }
    for (const row of unsent) {
      // A row that stood under a server id has no projected shift to stand for it now, so it gets
      // an id of its own.
      const uniqueId = row.id.type === 'localOnly' ? row.id.uniqueId : newId();
      localOnly[uniqueId] = { date, form: toDetailForm(row.detail), originalDetailId: getSavedId(row, savedThere) };
    }
  }
  return { fromServer: recordFromEntries(entries), localOnly };
}

/** Before the first projection, edits stand under the ids of the saved shifts. */
function withOriginalIds(
  { fromServer, localOnly }: AbsenceVacancyDetailInfo = { fromServer: {}, localOnly: {} },
  saved: ParsedAbsenceVacancy,
): AbsenceVacancyDetailInfo {
  // Even untouched shifts get an entry, which ties them to their saved shift. The edits are spread
  // after these and win.
  const seeds = saved.details.map(({ id }) => [id, clean({ originalDetailId: id })] as const);
  const edited = recordMapValues(fromServer, (entry, id) =>
    entry.type === 'dirty' ? dirty({ ...entry, originalDetailId: entry.originalDetailId ?? id }) : entry,
  );
  return { fromServer: { ...recordFromEntries(seeds), ...edited }, localOnly };
}

/** Times that nobody set follow the projection, and whatever else nobody changed on a saved shift follows that one. */
function carryOver(
  { id, detail, form }: AbsenceVacancyDetailRow,
  times: ReturnType<typeof getServerTimes>,
  originalDetailId: string | undefined,
) {
  const isByHand = detail.times.status === 'dirty';
  // An untouched shift that belongs to no saved one counts as changed, so its values are written
  // out in full.
  const isUnchanged = form ? form.type === 'clean' : originalDetailId !== undefined && id.type === 'fromServer';
  return isUnchanged && !isByHand
    ? clean({ originalDetailId })
    : dirty({ originalDetailId, form: { ...toDetailForm(detail), times: isByHand ? detail.times : times } });
}
