import type { VacancyDetailInput, VacancyUpdateInput } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { isDisputed } from '#/core/utils/follow';
import type { VacancyForm } from '../record/VacancyForm';
import { getVacancyUpdateInput } from './vacancyInputs';

const notesOf = ({ notesToReplacement, adminOnlyNotes }: VacancyUpdateInput) => [notesToReplacement, adminOnlyNotes];
const frameOf = ({ title, workDayScheduleId }: VacancyUpdateInput) => [title, workDayScheduleId];
const valuesOf = (day: VacancyDetailInput) => [
  [day.startTime, day.endTime],
  day.vacancyReasonId,
  day.payCodeId,
  day.accountingCodeAllocations,
];

/**
 * What people are told where they have changed the same thing as somebody who has saved it since: `before` is what both
 * started from. It is compared as it would be saved, whether all days share their values or not.
 */
export function describeDispute(vacancy: VacancyForm, before: VacancyForm, now: VacancyForm) {
  const [mine, first, theirs] = [vacancy, before, now].map((form) => getVacancyUpdateInput(form, ''));
  if (!mine || !first || !theirs) return undefined;
  const areDisputed = <Part>(partsOf: (one: Part) => unknown[], one: Part, old?: Part, other?: Part) =>
    other && partsOf(one).some((part, index) => isDisputed(part, old && partsOf(old)[index], partsOf(other)[index]));

  if (areDisputed(notesOf, mine, first, theirs)) {
    return t('Somebody else has changed the notes, too. Both texts are in them: check them before you save.');
  }
  const isDayDisputed = (day: VacancyDetailInput) => {
    // Both may have added the same one.
    const isSame = ({ id, date }: VacancyDetailInput) => (day.id ? id === day.id : date === day.date);
    const [old, other] = [first, theirs].map(({ details }) => details?.find(isSame));
    return areDisputed(valuesOf, day, old, other);
  };
  return areDisputed(frameOf, mine, first, theirs) || mine.details?.some(isDayDisputed)
    ? t('Somebody else has changed the same. Your changes are kept: check them before you save.')
    : undefined;
}
