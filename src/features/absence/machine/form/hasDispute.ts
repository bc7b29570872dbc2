import { isDisputed } from '#/core/utils/follow';
import type { AbsenceFormContext } from '../AbsenceFormContext';
import type { AbsenceDayEntry } from '../days/AbsenceDayEntry';
import { absenceDaysAreEqual } from '../days/absenceDaysAreDirty';
import { getOriginalAbsenceDay } from '../days/getOriginalAbsenceDay';
import { getOomEntry } from '../foundations/OneOrMany';
import type { AbsenceForm } from './AbsenceForm';
import { getDaysContext } from './getDaysContext';

type Note = string | null | undefined;

/** Whether somebody else has changed the same notes or the same details of a day, each to something else. */
export function hasDispute(form: AbsenceForm, before: AbsenceFormContext, now: AbsenceFormContext): boolean {
  const [last, saved] = [before.originalAbsence, now.originalAbsence];
  if (!last || !saved || last === saved) return false;
  const isNoteDisputed = (mine: Note, was: Note, is: Note) =>
    mine !== undefined && isDisputed(mine, was ?? '', is ?? '');
  return (
    isNoteDisputed(form.notesToApprover, last.notesToApprover, saved.notesToApprover) ||
    isNoteDisputed(form.adminNotes, last.adminOnlyNotes, saved.adminOnlyNotes) ||
    Object.entries(form.vacancies).some(([positionId, entry]) =>
      isNoteDisputed(
        entry?.notesToSubstitute,
        last.vacancies[positionId]?.notesToReplacement,
        saved.vacancies[positionId]?.notesToReplacement,
      ),
    ) ||
    hasDisputedDay(form, before, now)
  );
}

function hasDisputedDay(form: AbsenceForm, before: AbsenceFormContext, now: AbsenceFormContext) {
  const [last, saved] = [getDaysContext(form, before), getDaysContext(form, now)];
  return last.currentDays.some((date) => {
    const [entry, was, is] = [
      getOomEntry(form.absenceDays, date),
      getOriginalAbsenceDay(date, last),
      getOriginalAbsenceDay(date, saved),
    ];
    if (!entry || !was || !is) return false;
    return Object.entries(entry).some(([part, own]) =>
      isDisputed({ [part]: own }, was, { [part]: is[part as keyof AbsenceDayEntry] }, absenceDaysAreEqual),
    );
  });
}
