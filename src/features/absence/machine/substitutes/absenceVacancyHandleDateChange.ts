/*
 * Trims a vacancy form after the days of the absence have changed, by filtering the shift edits
 * and the prearranged assignments against the current days. Other fields are carried over, and a
 * form with neither of the two comes back as the same object.
 */
import type { AbsenceVacancyDataArg } from '../form/AbsenceVacancyDataArg';
import type { DateStr } from '../foundations/dateStr';
import { recordEntries, recordFromEntries } from '../foundations/records';
import type { AbsenceVacancyForm } from './AbsenceVacancyForm';
import { getServerDetails } from './unifyAbsenceVacancyDetails';

/** The same record when all of it stays. */
function filterRecord<Value>(record: Record<string, Value>, test: (value: Value, key: string) => boolean) {
  const entries = recordEntries(record);
  const kept = entries.filter(([key, value]) => test(value, key));
  return kept.length === entries.length ? record : recordFromEntries(kept);
}

/** Drops the edits of days that have left the absence. Nobody is chosen for a new one: they may work elsewhere on it. */
export function absenceVacancyHandleDateChange(
  form: AbsenceVacancyForm | undefined,
  currentDays: readonly DateStr[],
  vacancies: AbsenceVacancyDataArg,
): AbsenceVacancyForm | undefined {
  if (!form) return undefined;
  const { detailInfo, prearrange } = form;
  if (!detailInfo && !prearrange) return form;
  const days = new Set(currentDays);
  const next = { ...form };
  if (detailInfo) {
    // Entries of server shifts hold no date in general, so their ids are checked against the
    // server's details that start on a current day.
    const current = new Set(
      getServerDetails(vacancies)
        .filter((detail) => days.has(detail.startDate))
        .map(({ id }) => id),
    );
    next.detailInfo = {
      fromServer: filterRecord(detailInfo.fromServer, (entry, id) =>
        entry.type === 'removed' && entry.shift ? days.has(entry.shift.date) : current.has(id),
      ),
      localOnly: filterRecord(detailInfo.localOnly, ({ date }) => days.has(date)),
    };
  }
  if (prearrange) {
    // When Monday and Tuesday become Tuesday and Wednesday, Monday's assignment goes and Wednesday
    // gets none. The substitutes record isn't trimmed here.
    const assignments = filterRecord(prearrange.assignments, (_, date) => days.has(date));
    next.prearrange = { ...prearrange, assignments };
  }
  return next;
}
