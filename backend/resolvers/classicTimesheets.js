/*
 * Presents timesheets in the classic form and takes changes to their entries. A sheet is found by
 * member and pay period through sheetOf; classicSheet then gathers its entries, the absences and
 * the scheduled shifts, and classicEntry works out the durations of each. Mutations call actFor
 * for the employee before they change anything. Entries created here carry isUnsubmitted until
 * submitTimeSheet clears it.
 */
import { at, dayOf, daysBetween, earlier } from '../district/calendar.js';
import { checkVersion, refuse } from '../rules/refuse.js';
import { actFor } from '../rules/rights.js';
import {
  addEntry,
  entriesOf,
  paidMinutes,
  periodAt,
  sheetOf,
  sheetStatus,
  shiftsByDay,
  submitSheet,
  unpaidMinutes,
  workedMinutes,
} from '../rules/time.js';
import { page } from './lists.js';
import { absenceEntries, approvalInbox, trackedMembers, trackingErrors } from './sheetView.js';
import { find, periodsOf } from './timesheets.js';

const classicSheet = (district, { member, period }) => {
  const sheet = sheetOf(district, member, period);
  const shifts = [...shiftsByDay(district, member, daysBetween(period.startDate, period.endDate)).values()].flat();
  const absent = daysBetween(period.startDate, period.endDate).flatMap((day) =>
    absenceEntries(district, member, sheet, day),
  );
  const timeEntries = [...entriesOf(district, sheet), ...absent].map((entry) =>
    classicEntry(district, sheet, entry, shifts),
  );
  return {
    id: sheet.id,
    employeeId: member.id,
    payPeriodId: period.id,
    submissionStatuses: [submissionStatus(district, sheet)],
    timeEntries,
  };
};

function submissionStatus(district, sheet) {
  // Any status missing here falls to NOT_SUBMITTED below.
  const names = {
    APPROVAL_REQUIRED: 'SUBMITTED',
    PARTIALLY_APPROVED: 'PARTIALLY_APPROVED',
    APPROVED: 'APPROVED',
    DENIED: 'REJECTED',
  };
  return names[sheetStatus(district, sheet)] ?? 'NOT_SUBMITTED';
}

function classicEntry(district, sheet, entry, shifts) {
  // Matched by position and starting day. Without a match, as for unplanned work, the scheduled
  // times are null and the scheduled minutes 0.
  const shift = shifts.find(
    (one) => one.positionId === entry.positionId && dayOf(one.startTimeLocal) === entry.startDate,
  );
  // Worked minutes less paid ones make the break. With 530 worked and 500 paid, the break is 30,
  // regular time 480 and overtime 20.
  const duration = workedMinutes(entry);
  const paid = paidMinutes(entry);
  // Clock events are built from the entry's own times, 1 for the start and 2 for the end. A manual
  // entry or a missed punch gives null.
  const clockEvent = (id, clockTimeLocal) =>
    entry.isClocked && clockTimeLocal
      ? { id: `${entry.id}${id}`, clockTimeLocal, clientTypeId: 'MOBILE_APP', comment: entry.note }
      : null;
  // The entry is spread first so that the fields below win. An unsubmitted entry shows neither the
  // status nor the approval state of its sheet, even when the rest of that sheet is approved.
  return {
    ...entry,
    scheduledStart: shift?.startTimeLocal ?? null,
    scheduledEnd: shift?.endTimeLocal ?? null,
    scheduledDuration: shift?.durationMinutes ?? 0,
    scheduledPaidDuration: shift?.durationMinutes ?? 0,
    clockInEvent: clockEvent(1, entry.start),
    clockOutEvent: clockEvent(2, entry.end),
    actualStart: entry.start,
    actualEnd: entry.end,
    actualDuration: duration,
    adjustedDuration: duration,
    effectiveStart: entry.start,
    effectiveEnd: entry.end,
    effectiveDuration: duration,
    effectiveBreakDuration: duration - paid,
    effectivePaidTime: paid,
    regularTimeDuration: Math.min(paid, 480),
    overtimeDuration: Math.max(0, paid - 480),
    manuallyEntered: !entry.isClocked,
    notes: entry.note,
    trackingErrors: trackingErrors(district, [entry]),
    absenceDetail: entry.absenceDetailId
      ? { id: entry.absenceDetailId, absenceId: entry.absenceId, details: [], reasonUsages: entry.absenceReasonUsages }
      : null,
    approvalStatus: entry.isUnsubmitted ? 'NO_APPROVAL_REQUIRED' : sheetStatus(district, sheet),
    approvalStateId: (!entry.isUnsubmitted && sheet.approvalStateId) || null,
  };
}

/** Those of a school year, the newest first. */
function begunPeriods(context, { schoolYearId, ...wanted }) {
  const { startDate: from, endDate } = context.district.get('SchoolYear', schoolYearId);
  // Cut off at today or the end of the year, whichever is earlier, so periods still to come stay
  // out.
  const periods = periodsOf(context, { ...wanted, from, to: earlier(endDate, context.district.today) });
  return periods.sort((a, b) => b.startDate.localeCompare(a.startDate));
}

/**
 * Times are seconds since midnight, and an end below the start lies on the next day: 79200 to
 * 21600, or 22:00 to 06:00, gives an end 108000 seconds after startDate began. A 0 is midnight and
 * counts, as the tests are for null; a part that was not sent gets no key.
 */
const classicTimes = ({ startDate, startTime, endTime }) => ({
  ...(startTime != null && { start: at(startDate, startTime) }),
  ...(endTime != null && { end: at(startDate, endTime < startTime ? endTime + 24 * 3600 : endTime) }),
});

export const classicTimesheets = {
  TimeEntryQueries: {
    employeeTimesheetForPayPeriod: (_, args, context) => classicSheet(context.district, find(context, args)),
    pagedEmployeeTimesheetHistory(_, { employeeId, schoolYearId, orgId, ...paging }, context) {
      const { district } = context;
      const member = district.get('OrgUser', employeeId);
      // Paged before the sheets are built, so only those of the wanted page are worked out.
      const found = page(begunPeriods(context, { orgId, employeeId, schoolYearId }), paging);
      return { ...found, results: found.results.map((period) => classicSheet(district, { member, period })) };
    },
    pagedTimesheets(_, { orgId, schoolYearId, payPeriodId, statuses, ...filter }, context) {
      const { district } = context;
      const periods = payPeriodId
        ? [district.get('PayPeriod', payPeriodId)]
        : begunPeriods(context, { orgId, schoolYearId });
      const rows = periods
        .flatMap((period) => trackedMembers(district, period, filter).map((member) => ({ member, period })))
        .filter(
          ({ member, period }) =>
            !statuses?.length || statuses.includes(sheetStatus(district, sheetOf(district, member, period))),
        );
      const found = page(rows, filter);
      return { ...found, results: found.results.map((row) => classicSheet(district, row)) };
    },
    pagedTimeSheetApprovalInbox: (_, args, context) => page(approvalInbox(context, args), args),
  },
  TimeEntryMutations: {
    create(_, { timeEntry: { employeeId, notes, ...values } }, context) {
      const { district } = context;
      const member = actFor(context, employeeId);
      const sheet = sheetOf(district, member, periodAt(district, member, values.startDate));
      // What comes after the submission is still to be submitted.
      return addEntry(district, sheet, { ...values, ...classicTimes(values), note: notes, isUnsubmitted: true });
    },
    update(_, { timeEntry: { id, rowVersion, breakDuration, notes, startTime, endTime, ...values } }, context) {
      const { district } = context;
      const entry = district.get('TimeSheetEntry', id);
      checkVersion(entry, rowVersion);
      actFor(context, entry.employeeId);
      // What stands there already changes nothing: the clock keeps its seconds, and when each break was.
      const isSameTotal = breakDuration == null || breakDuration === unpaidMinutes(entry);
      // undefined leaves the breaks alone, provided change skips such fields. Breaks of 10 and 20
      // minutes survive an input of 30; an input of 45 replaces both with one break of 45 without
      // times.
      const breaks = isSameTotal ? undefined : [{ id: `${id}1`, start: null, end: null, duration: breakDuration }];
      const times = classicTimes({ startDate: values.startDate ?? entry.startDate, startTime, endTime });
      // Compared up to the minute: a stored 08:00:37 and a sent 08:00 count as equal, so the
      // seconds stay. An entry without that time takes the new one.
      const moved = Object.entries(times).filter(([part, time]) => time.slice(0, 16) !== entry[part]?.slice(0, 16));
      return district.change(entry, { ...values, ...Object.fromEntries(moved), breaks, note: notes });
    },
    delete(_, { timeEntryId }, context) {
      const entry =
        context.district.get('TimeSheetEntry', timeEntryId) ?? refuse('NotFound', 'This entry is already deleted.');
      actFor(context, entry.employeeId);
      context.district.remove('TimeSheetEntry', timeEntryId);
      return entry;
    },
    quickCreateTimeEntriesForDate(_, { quickCreate: { employeeId, startDate } }, context) {
      const { district } = context;
      const member = actFor(context, employeeId);
      const sheet = sheetOf(district, member, periodAt(district, member, startDate));
      // One entry for each shift of the day, none if there is no shift. The shift's own id is
      // dropped so that it does not become the entry's.
      return shiftsByDay(district, member, [startDate])
        .get(startDate)
        .map(({ id: _id, startTimeLocal: start, endTimeLocal: end, ...shift }) =>
          addEntry(district, sheet, { ...shift, startDate, start, end, isUnsubmitted: true }),
        );
    },
    submitTimeSheet(_, args, context) {
      const { member, period } = find(context, args);
      actFor(context, member.id);
      const sheet = sheetOf(context.district, member, period);
      submitSheet(context.district, sheet, context.district.now());
      // Must come before classicSheet, which shows the sheet's status only for entries without
      // this mark.
      for (const entry of entriesOf(context.district, sheet)) entry.isUnsubmitted = false;
      return classicSheet(context.district, { member, period });
    },
  },
};
