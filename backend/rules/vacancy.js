/*
 * Saves a job that stands on its own, with its position, its days and its approval. A new one gets
 * its position first, because the vacancy refers to it by id; an existing one has both records
 * changed. Then the wished days are composed into shifts and set, and only after that can the
 * approval be asked for, since it depends on the reasons of the days.
 */
import { allocations } from './absence.js';
import { askApproval } from './approval.js';
import { prearrange, setDays } from './jobs.js';
import { partOfDay, shiftOf, twoDecimals } from './schedule.js';

/** A job without an absence. It has a position of its own, made from the form's title, contract and school. */
export function saveVacancy(district, input, now, key = [input.title, input.locationId, input.details?.[0]?.date]) {
  const { title, workDayScheduleId, notesToReplacement, adminOnlyNotes } = input;
  let vacancy;
  if (input.id) {
    vacancy = district.change(district.get('Vacancy', input.id), { notesToReplacement, adminOnlyNotes });
    // Done before the days are composed, because composeDays reads the schedule back from this
    // position.
    district.change(district.get('Position', vacancy.positionId), { title, name: title, workDayScheduleId });
  } else {
    const { orgId, positionTypeId, contractId, locationId } = input;
    const position = {
      orgId,
      title,
      name: title,
      positionTypeId,
      contractId,
      workDayScheduleId,
      locationIds: [locationId],
      positionScheduleMode: 'NORMAL',
      needsReplacement: 'YES',
      allowedDayParts: [],
    };
    vacancy = {
      orgId,
      isNormalVacancy: true,
      positionId: district.add('Position', position, key).id,
      notesToReplacement,
      adminOnlyNotes,
      allowSubToAcceptPart: true,
      interests: [],
      fileAttachments: [],
      createdLocal: now,
    };
    district.add('Vacancy', vacancy, key);
  }
  // Without details in the input the days stay as they are.
  if (input.details) setDays(district, vacancy, composeDays(district, vacancy, input.details));
  askApproval(district, vacancy, needsApproval(district, vacancy.details), { vacancyId: vacancy.id }, now);
  prearrange(district, vacancy);
  return vacancy;
}

function composeDays(district, { positionId }, wishes) {
  const { workDayScheduleId, locationIds } = district.get('Position', positionId);
  const { variants } = district.get('WorkDaySchedule', workDayScheduleId);
  return wishes.map(({ date, dayPartId, startTime, endTime, ...day }) => {
    // Without a start time the part of the day is cut from the first variant of the schedule,
    // whatever the weekday.
    const times = startTime == null ? partOfDay(variants.slice(0, 1), { dayPartId }) : { startTime, endTime };
    // Used for hourly days alone, where seven hours make a full one: 2 hours give 0.29, and 8 are
    // capped at 1.
    const hours = (times.endTime - times.startTime) / 3600;
    return {
      // What a wish leaves out, the day no longer has.
      payCodeId: null,
      vacancyReasonId: null,
      ...day,
      ...shiftOf(date, times),
      accountingCodeAllocations: allocations(district, day.accountingCodeAllocations),
      locationId: locationIds[0],
      workDayScheduleId,
      dayPortion: { FULL_DAY: 1, HOURLY: Math.min(1, twoDecimals(hours / 7)) }[dayPartId] ?? 0.5,
      needsReplacement: true,
    };
  });
}

/**
 * One day whose reason requires it is enough. Days without a reason, or no days, need no approval.
 */
export const needsApproval = (district, days = []) =>
  days.some(({ vacancyReasonId }) => district.get('VacancyReason', vacancyReasonId)?.requiresApproval);
