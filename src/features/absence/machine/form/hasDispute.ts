import { isDisputed } from '#/core/utils/follow';
import type { AbsenceFormContext } from '../AbsenceFormContext';
import type { AbsenceDayEntry } from '../days/AbsenceDayEntry';
import { absenceDaysAreEqual } from '../days/absenceDaysAreDirty';
import { getOriginalAbsenceDay } from '../days/getOriginalAbsenceDay';
import { getOomEntry } from '../foundations/OneOrMany';
import type { ParsedAbsenceVacancy } from '../loading/parseAbsenceVacancy';
import type { AbsenceVacancyDetailInfo, AbsenceVacancyDetailTimes } from '../substitutes/AbsenceVacancyDetailInfo';
import type { AbsenceForm } from './AbsenceForm';
import { readSavedShift } from './followSavedVacancies';
import { getDaysContext } from './getDaysContext';
import { getPositionDefaultPayCodeId } from './getPositionDefaultPayCodeId';

type Note = string | null | undefined;

/** Whether somebody else has changed the same notes or the same details of a day or shift, each to something else. */
export function hasDispute(form: AbsenceForm, before: AbsenceFormContext, now: AbsenceFormContext): boolean {
  const [last, saved] = [before.originalAbsence, now.originalAbsence];
  if (!last || !saved || last === saved) return false;
  const isNoteDisputed = (mine: Note, was: Note, is: Note) =>
    mine !== undefined && isDisputed(mine, was ?? '', is ?? '');
  return (
    isNoteDisputed(form.notesToApprover, last.notesToApprover, saved.notesToApprover) ||
    isNoteDisputed(form.adminNotes, last.adminOnlyNotes, saved.adminOnlyNotes) ||
    Object.entries(form.vacancies).some(([positionId, entry]) => {
      const [was, is] = [last.vacancies[positionId], saved.vacancies[positionId]];
      const defaultPayCodeId = getPositionDefaultPayCodeId(now.employee, positionId);
      return (
        isNoteDisputed(entry?.notesToSubstitute, was?.notesToReplacement, is?.notesToReplacement) ||
        (entry?.detailInfo && was && is && hasDisputedShift(entry.detailInfo, was, is, defaultPayCodeId))
      );
    }) ||
    hasDisputedDay(form, before, now)
  );
}

function hasDisputedShift(
  { fromServer, localOnly }: AbsenceVacancyDetailInfo,
  before: ParsedAbsenceVacancy,
  now: ParsedAbsenceVacancy,
  defaultPayCodeId: string | undefined,
) {
  const edited = [...Object.entries(fromServer), ...Object.entries(localOnly)];
  return edited.some(([id, entry]) => {
    if (!('form' in entry)) return false;
    const savedId = entry.originalDetailId ?? id;
    const [was, is] = [before, now].map((vacancy) => readSavedShift(vacancy, savedId, defaultPayCodeId));
    if (!was || !is) return false;
    const { times, ...mine } = entry.form;
    return (
      (times.status === 'dirty' && isDisputed(hoursOf(times), hoursOf(was.times), hoursOf(is.times))) ||
      (Object.keys(mine) as (keyof typeof mine)[]).some((part) => isDisputed(mine[part], was[part], is[part]))
    );
  });
}

const hoursOf = ({ from, to }: AbsenceVacancyDetailTimes) => [from, to];

function hasDisputedDay(form: AbsenceForm, before: AbsenceFormContext, now: AbsenceFormContext) {
  const [last, saved] = [getDaysContext(form, before), getDaysContext(form, now)];
  return last.currentDays.some((date) => {
    const [entry, was, is] = [
      getOomEntry(form.absenceDays, date),
      getOriginalAbsenceDay(date, last),
      getOriginalAbsenceDay(date, saved),
    ];
    if (!entry || !is) return false;
    return Object.entries(entry).some(([part, own]) =>
      // Both may have added the same day.
      isDisputed({ [part]: own }, was ?? {}, { [part]: is[part as keyof AbsenceDayEntry] }, absenceDaysAreEqual),
    );
  });
}
