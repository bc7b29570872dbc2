/*
 * Answers the queries and mutations for pay periods, timesheets, their entries and notes. Reading
 * goes through the sheet view, which the list for administrators flattens into rows. Changes find
 * the member or the owner first, check the user's right to act, then write, and saving or
 * submitting a sheet returns a freshly built view. The resolvers at the end work out status and
 * durations from the stored sheet whenever they are asked, so those values are not kept anywhere
 * here.
 */
import { addDays, toUtc } from '../district/calendar.js';
import { membershipsOf } from '../rules/jobs.js';
import { refuse } from '../rules/refuse.js';
import { actFor, administratorOf } from '../rules/rights.js';
import {
  entriesOf,
  paidMinutes,
  periodAt,
  saveEntries,
  sheetOf,
  sheetStatus,
  submitSheet,
  workedMinutes,
} from '../rules/time.js';
import { hasAny, page } from './lists.js';
import { approvalInbox, lateSheet, missedPunches, total, trackedMembers, viewSheet, warningsOf } from './sheetView.js';

/**
 * The callers use both results without a check, so they rely on refuse not returning.
 */
export const find = ({ district }, { employeeId, payPeriodId }) => ({
  member: district.get('OrgUser', employeeId) ?? refuse('NotFound', 'There is no such person.'),
  period: district.get('PayPeriod', payPeriodId) ?? refuse('NotFound', 'There is no such pay period.'),
});

/**
 * Flattens the nested view into one row with the times per week, per day and per entry. All of
 * them come from the same view, so their sums agree with each other.
 */
function listRow(district, period, member) {
  const view = viewSheet(district, { member, period });
  const place = { orgId: member.orgId, employeeId: member.id };
  // Sheets, weeks, days and entries carry the same total fields, which is why one function can
  // rename them for all four.
  const times = (id, values) => ({
    id,
    ...place,
    totalPaidTime: values.totalPaidTime,
    totalRegularMinutes: values.totalEffectiveRegularTime,
    effectiveOvertimeDuration: values.totalEffectiveOvertime,
  });
  // Counts the planned shifts, not the time entered.
  const scheduled = (days) =>
    total(
      days.flatMap((day) => day.scheduleDate.shifts),
      (shift) => shift.durationMinutes,
    );
  const days = view.weeks.flatMap((week) => week.days);
  const hasAbsence = (day) => day.timeEntries.some(({ timeEntry }) => timeEntry.absenceId);
  // A week that starts on the 3rd ends on the 9th, even where the pay period stops earlier.
  const weekly = (week) => ({ startOfWeek: week.weekStart, endOfWeek: addDays(week.weekStart, 6) });
  const [sheet] = view.currentTimeSheets;
  // Approval belongs to the sheet as a whole, so every entry of the row gets the same status.
  const approvalStatus = sheetStatus(district, sheet);
  return {
    id: view.id,
    employeeId: member.id,
    orgUser: member,
    approvalStatus,
    scheduledPositionTypeNames: [
      ...new Set(days.flatMap((day) => day.scheduleDate.shifts.map((shift) => shift.positionTypeName))),
    ],
    employeeTime: { ...times(view.id, view), scheduledMinutes: view.totalScheduledTime },
    weeklyTimes: view.weeks.map((week) => ({
      ...times(week.id, week),
      ...weekly(week),
      hasAbsence: week.days.some(hasAbsence),
      scheduledMinutes: scheduled(week.days),
    })),
    dailyTimes: view.weeks.flatMap((week) =>
      week.days.map((day) => ({ ...times(day.id, day), ...weekly(week), date: day.date, hasAbsence: hasAbsence(day) })),
    ),
    sheets: [
      {
        id: sheet.id,
        employeeId: member.id,
        approvalStatus,
        status: timesheets.TimeSheet.status(sheet, null, { district }),
        entries: days.flatMap((day) =>
          day.timeEntries.map((entry) => ({
            ...times(entry.id, entry),
            payPeriodId: period.id,
            paidWithPayPeriodId: period.id,
            startDate: day.date,
            approvalStateId: sheet.approvalStateId ?? null,
            approvalStatus,
            status: 'SAVED',
            timeSheetId: sheet.id,
            hasAbsence: Boolean(entry.timeEntry.absenceId),
          })),
        ),
      },
    ],
    exceptions: missedPunches(district, entriesOf(district, sheet)).map(({ startDate: date, ...exception }) => ({
      ...exception,
      employeeId: member.id,
      date,
    })),
  };
}

/**
 * Finds the periods that share at least one day with the range, both ends included. A period from
 * the 1st to the 14th is found for a range that begins on the 14th.
 */
export const periodsOf = ({ district }, { orgId, employeeId, from, to }) => {
  const member = employeeId && district.get('OrgUser', employeeId);
  // The pay cycle is that of the member's period today. Without a member or such a period, the
  // periods of all cycles in the organisation are taken.
  const cycleId = member && periodAt(district, member, district.today)?.payCycleId;
  return district
    .all('PayPeriod')
    .filter(
      (period) =>
        period.orgId === (orgId ?? member?.orgId) &&
        (!cycleId || period.payCycleId === cycleId) &&
        period.startDate <= to &&
        from <= period.endDate,
    );
};

/**
 * Approval alone isn't enough; the pay date must have come as well, and the pay date itself
 * counts.
 */
const isPaid = (district, sheet) =>
  sheetStatus(district, sheet) === 'APPROVED' && district.get('PayPeriod', sheet.payPeriodId).payDate <= district.today;
/**
 * A sheet status that is missing here makes its entries SAVED.
 */
const entryStatuses = {
  APPROVED: 'APPROVED',
  APPROVAL_REQUIRED: 'PENDING',
  PARTIALLY_APPROVED: 'PARTIALLY_APPROVED',
  DENIED: 'REJECTED',
};
const sheetOfEntry = (district, { timeSheetId }) => district.get('TimeSheet', timeSheetId);

/** Sheets and entries keep their notes themselves. */
const findNotes = (district, id) =>
  [...district.all('TimeSheet'), ...district.all('TimeSheetEntry')].find(({ notes }) =>
    notes.some((note) => note.id === id),
  )?.notes;

/**
 * Works on the very array that the sheet or entry holds, so adding to it is what stores the note.
 * A copy would lose it.
 */
export function saveNote({ district, user }, member, notes, { id, timeSheetId, timeEntryId, note: text, adminOnly }) {
  const kept = notes.find((note) => note.id === id);
  // An edit replaces the text and its visibility but leaves the author and the time of creation as
  // they were.
  if (kept) return Object.assign(kept, { note: text, adminOnly });
  // An id that isn't among these notes is not taken over; the new note gets one of its own. The
  // author's membership is the one in the member's organisation, or null if there is none.
  const note = {
    id: district.newId('TimeSheetNote'),
    timeSheetId,
    timeEntryId: timeEntryId ?? null,
    note: text,
    adminOnly,
    authorUser: user,
    authorOrgUser: membershipsOf(district, user).find(({ orgId }) => orgId === member.orgId) ?? null,
    createdLocal: district.now(),
  };
  notes.push(note);
  return note;
}

/** Administrators write some notes for themselves. */
function visibleNotes({ notes, employeeId }, _, { district, user }) {
  // Compares users and not memberships, since one user can be a member of several organisations.
  const isOwn = district.get('OrgUser', employeeId)?.userId === user.id;
  return isOwn ? notes.filter(({ adminOnly }) => !adminOnly) : notes;
}

/**
 * The status resolver of TimeSheet is also called directly by listRow, so a change to its
 * arguments has to be made there too.
 */
export const timesheets = {
  PayPeriodQueries: {
    bySchoolYear(_, { orgId, schoolYearId, employeeId }, context) {
      const { startDate: from, endDate: to } = context.district.get('SchoolYear', schoolYearId);
      return periodsOf(context, { orgId, employeeId, from, to });
    },
    byDateRange: (_, { orgId, employeeId, fromDate, toDate }, context) =>
      periodsOf(context, { orgId, employeeId, from: fromDate, to: toDate }),
  },
  TimeSheetQueries: {
    timeSheetViewForEmployee: (_, args, context) => viewSheet(context.district, find(context, args)),
    pagedTimeSheetViews(_, { orgId, payPeriodId, employeeId, fromDate, toDate, ...filter }, context) {
      const { district } = context;
      // A named period is taken even if it lies ahead; in a range, periods that haven't begun are
      // left out.
      const periods = payPeriodId
        ? [district.get('PayPeriod', payPeriodId)]
        : periodsOf(context, { orgId, employeeId, from: fromDate, to: toDate }).filter(
            ({ startDate }) => startDate <= district.today,
          );
      // With an employee given, the row is made without asking whether the time is tracked, and
      // the other filters don't narrow it.
      const rows = periods.flatMap((period) =>
        (employeeId ? [district.get('OrgUser', employeeId)] : trackedMembers(district, period, filter)).map(
          (member) => ({ member, period }),
        ),
      );
      // Turns round the periods and also the members within each, so substitutes come before
      // employees.
      const found = page(rows.toReversed(), filter);
      // Views are costly to build, so only the rows of the page get one.
      return { ...found, results: found.results.map((row) => viewSheet(district, row)) };
    },
    pagedTimesheetListView(_, { payPeriodId, statuses, exceptions, includeZeroMinute, ...filter }, { district }) {
      const period = district.get('PayPeriod', payPeriodId);
      // Here each row must be built before paging, because status, exceptions and paid time are
      // known only from the finished row.
      const rows = trackedMembers(district, period, filter)
        .map((member) => listRow(district, period, member))
        .filter(
          (row) =>
            hasAny(statuses, row.approvalStatus) &&
            hasAny(exceptions, ...row.exceptions.map(({ reason }) => reason)) &&
            (includeZeroMinute !== false || row.employeeTime.totalPaidTime > 0),
        );
      return page(rows, filter);
    },
    pagedTimeSheetApprovalInboxV2: (_, args, context) => page(approvalInbox(context, args), args),
  },
  TimeSheetMutations: {
    // The right to act and the lock are checked before the first write, so a refused call leaves
    // entries and notes as they were.
    saveTimeSheet(_, { timeSheet: { timeEntries, withNotes = [], ...place } }, context) {
      const { district } = context;
      const { member, period } = find(context, place);
      actFor(context, member.id);
      const sheet = sheetOf(district, member, period);
      // Approval locks the sheet only for the person it belongs to; others with the right to act
      // can still correct it.
      const isOwn = member.userId === context.user.id;
      if (isOwn && sheetStatus(district, sheet) === 'APPROVED') {
        refuse('TimeSheetLocked', 'This timesheet is already approved.');
      }
      // The sheet's id comes last and so replaces whatever the note brought along.
      const addNote = (notes, note) => saveNote(context, member, notes, { ...note, timeSheetId: sheet.id });
      // Missing entries mean that only notes are saved. An empty list is passed on like any other.
      if (timeEntries) saveEntries(district, sheet, timeEntries, addNote);
      for (const note of withNotes) addNote(sheet.notes, note);
      district.change(sheet, { changedLocal: district.now() });
      return viewSheet(district, { member, period });
    },
    saveTimeSheetNote(_, { timeSheetNote: note }, context) {
      const { district } = context;
      // A note with an entry's id goes to that entry, even if a sheet is named too.
      const owner = district.get(
        note.timeEntryId ? 'TimeSheetEntry' : 'TimeSheet',
        note.timeEntryId ?? note.timeSheetId,
      );
      if (!owner) refuse('NotFound', 'This timesheet does not exist any more.');
      // The arguments are worked out first, so actFor can refuse before the note is written; it
      // also supplies the member whose organisation the note needs.
      return saveNote(context, actFor(context, owner.employeeId), owner.notes, note);
    },
    removeTimeSheetNote(_, { timeSheetNoteId }, context) {
      const notes = findNotes(context.district, timeSheetNoteId);
      const note = notes?.find(({ id }) => id === timeSheetNoteId);
      if (!note) return false;
      // Authors may remove their own notes; anyone else has to be an administrator in the author's
      // organisation.
      if (note.authorUser.id !== context.user.id) administratorOf(context, note.authorOrgUser.orgId);
      // Removes the note from the array that its owner holds; a filtered copy would leave it
      // there.
      notes.splice(notes.indexOf(note), 1);
      return true;
    },
    submitTimeSheet(_, args, context) {
      const { member, period } = find(context, args);
      actFor(context, member.id);
      // The sheet is submitted before the view is built, so the answer already shows the new
      // state.
      submitSheet(context.district, sheetOf(context.district, member, period), context.district.now());
      return viewSheet(context.district, { member, period });
    },
  },
  TimeSheet: {
    /** Of a sheet in which nothing stands nothing is kept. */
    id: (sheet, _, { district }) =>
      sheet.approvalStateId || sheet.notes.length > 0 || entriesOf(district, sheet).length > 0
        ? sheet.id
        : `new-${sheet.id}`,
    status(sheet, _, { district }) {
      // Has to come first: a paid sheet is also an approved one and would end as PENDING below. An
      // approved sheet whose pay date is still ahead does stay PENDING.
      if (isPaid(district, sheet)) return 'PROCESSED';
      return /^(NO_APPROVAL_REQUIRED|DENIED)$/.test(sheetStatus(district, sheet)) ? 'ACTIVE' : 'PENDING';
    },
    isLocked: (sheet, _, { district }) => isPaid(district, sheet),
    approvalStatusId: (sheet, _, { district }) => sheetStatus(district, sheet),
    // Sums only stored entries, while the total of the sheet view includes absences.
    totalPaidTime: (sheet, _, { district }) => total(entriesOf(district, sheet), paidMinutes),
    exceptions: (sheet, _, { district }) => lateSheet(district, sheet),
    notes: visibleNotes,
    createdUtc: ({ changedLocal }) => toUtc(changedLocal),
    changedUtc: ({ changedLocal }) => toUtc(changedLocal),
  },
  TimeSheetEntry: {
    status: (entry, _, { district }) => entryStatuses[sheetStatus(district, sheetOfEntry(district, entry))] ?? 'SAVED',
    approvalStatusId: (entry, _, { district }) => sheetStatus(district, sheetOfEntry(district, entry)),
    approvalState: (entry, _, { district }) =>
      district.get('ApprovalState', sheetOfEntry(district, entry).approvalStateId) ?? null,
    locationName: ({ locationId }, _, { district }) => district.get('Location', locationId)?.name ?? null,
    jobName: ({ jobId }, _, { district }) => district.get('Job', jobId)?.name ?? null,
    // Times typed by hand have no clock event. The digits 1 and 2 after the entry's id keep its
    // two events apart.
    startClockEvent: ({ id, start, isClocked }) =>
      isClocked && start ? { id: `${id}1`, clockTimeLocal: start, clientTypeId: 'MOBILE_APP' } : null,
    endClockEvent: ({ id, end, isClocked }) =>
      isClocked && end ? { id: `${id}2`, clockTimeLocal: end, clientTypeId: 'MOBILE_APP' } : null,
    // A duration of 0 counts as specified. Entries made from absences have one too, but it was
    // calculated and not entered.
    userSpecifiedDuration: ({ duration, absenceId }) => duration != null && !absenceId,
    effectiveStart: ({ start }) => start,
    effectiveEnd: ({ end }) => end,
    adjustedStart: ({ start }) => start,
    adjustedEnd: ({ end }) => end,
    clockDuration: workedMinutes,
    adjustedDuration: workedMinutes,
    effectiveTotalBreakDuration: (entry) => workedMinutes(entry) - paidMinutes(entry),
    // The limit applies to this entry alone: 500 paid minutes give 480 here and 20 as overtime,
    // whatever else was worked that day.
    effectiveRegularTimeDuration: (entry) => Math.min(paidMinutes(entry), 480),
    overtimeDuration: (entry) => Math.max(0, paidMinutes(entry) - 480),
    // The entry is among those it is compared with, and the check for crossing skips it by its id.
    // Absences are not part of the comparison.
    exceptions: (entry, _, { district }) =>
      warningsOf(district, entry, entriesOf(district, sheetOfEntry(district, entry))),
    notes: visibleNotes,
  },
  TimeEntryBreak: {
    effectiveStart: ({ start }) => start,
    effectiveEnd: ({ end }) => end,
    adjustedStart: ({ start }) => start,
    adjustedEnd: ({ end }) => end,
    effectiveDuration: ({ duration }) => duration,
    adjustedDuration: ({ duration }) => duration,
  },
  TimeSheetNote: { createdUtc: ({ createdLocal }) => toUtc(createdLocal) },
};
