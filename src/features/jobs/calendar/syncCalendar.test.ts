/*
 * Plays a phone against a backend within the same process and compares the calendar's events with
 * the days that the backend holds. The tests change the district's data directly, let syncCalendar
 * run through messages, settings, app start or the schedule, and then compare both sides. The
 * events map is shared by all of them and stands for the phone's calendar, so it also outlives a
 * second start of the app within one test.
 */
import { act, waitFor } from '@testing-library/react-native';
import { networkIsBack } from '#/core/api/connection';
import { NOTIFICATION_REASON_IDS } from '#/core/constants/notifications';
import { isIos } from '#/core/platform';
import { navigate } from '#/core/routes/navigationRef';
import { SCHEDULE_ROUTE } from '#/core/routes/routeNames';
import {
  processMessage,
  setCalendarAccessGranted,
  setReminderCalendarValue,
  setSelectedCalendar,
  updateUserAccessAction,
} from '#/core/store/actions';
import { textOf } from '#/device/calendar/calendarEvent';
import { events } from '#/device/calendar/index.web';
import { openAppAs } from '#testing/openAppAs';
import { sara } from '#testing/people';
import { startAs } from '#testing/startAs';
import { type Backend, type Phone, startBackend } from '#testing/startPhone';
import { createChance } from '../../../../backend/district/chance';
import { assign, assignedDays, cancelAssignment } from '../../../../backend/rules/jobs';
import { readAssignmentId } from './getCalendarEventData';
import { syncCalendar } from './syncCalendar';

beforeEach(() => {
  // Events left by one test would count as the phone's own in the next.
  events.clear();
});

/**
 * Without access and a chosen calendar, a sync returns before it asks the server.
 */
const before = ({ store }: Phone) => {
  store.dispatch(setCalendarAccessGranted(true));
  store.dispatch(setSelectedCalendar('1'));
};

const pause = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

interface Day {
  id: string;
  vacancyId: string;
  assignmentId: string;
  startDate: string;
  startTimeLocal: string;
}

/** What the server knows of the substitute's days from today on. */
function listDays({ district }: Backend): Day[] {
  const [user] = district.where('User', { loginEmail: sara });
  return assignedDays(district, user).filter((day: Day) => day.startDate >= district.today);
}

/**
 * Both lists use the same form, the assignment's id and the start as an ISO instant, so they can
 * be compared as plain strings.
 */
const soOnServer = (backend: Backend) =>
  listDays(backend).map((day) => `${day.assignmentId} ${new Date(day.startTimeLocal).toISOString()}`);
const shown = () => [...events.values()].map((event) => `${readAssignmentId(textOf(event))} ${event.startDate}`);

test('whatever happens, and however late its messages and answers come, the calendar shows what is so', async () => {
  const { backend, store } = await startAs(sara, { before });
  const { district } = backend;
  const chance = createChance('calendar');
  const rest = () => pause(chance.from(0, 5));
  const answer = backend.fetch;
  // Holds each answer back for a random moment after the server has worked it out, so it may be
  // out of date when the phone gets it.
  backend.fetch = async (...request) => {
    const answered = await answer(...request);
    await rest();
    return answered;
  };

  // Messages are never taken out, so one from an early step can still be pushed many steps later.
  const messages: [string, string][] = [];
  const push = ([NotificationReasonId, ObjectId]: [string, string]) =>
    new Promise<void>((onProcessed) => {
      store.dispatch(processMessage({ message: { data: { NotificationReasonId, ObjectId } }, onProcessed }));
    });
  const cancel = ({ assignmentId }: Day, vacancyDetailIds?: string[]) => {
    cancelAssignment(district, { assignmentId, vacancyDetailIds }, district.now());
    messages.push([NOTIFICATION_REASON_IDS.Sub_RemovedByOther, assignmentId]);
  };
  const [{ assignmentId: anyId }] = listDays(backend) as [Day];
  // Read once at the start, because this assignment may be cancelled later while the employee's id
  // is still needed.
  const { employeeId, orgId } = district.get('Assignment', anyId);
  const give = (day: Day) => {
    const { id } = assign(district, district.get('Vacancy', day.vacancyId), [day], { id: employeeId });
    messages.push([NOTIFICATION_REASON_IDS.Sub_AssignedByOther, id]);
  };
  const giveAnother = () => {
    const days: Day[] = district.where('VacancyDetail', { orgId });
    // Only days after today that nobody has can be given.
    give(chance.oneOf(days.filter((day) => !day.assignmentId && day.startDate > district.today)));
  };
  const happenings = [
    giveAnother,
    // Days that are over may be verified: they stay.
    (day: Day) => {
      const coming = listDays(backend).filter(({ assignmentId }) => assignmentId === day.assignmentId);
      cancel(
        day,
        coming.map(({ id }) => id),
      );
    },
    (day: Day) => cancel(day, [day.id]),
    (day: Day) => {
      // The same day goes and comes back under a new assignment, so its old event must not stay
      // beside the new one.
      cancel(day, [day.id]);
      give(day);
    },
    (day: Day) => {
      const time = chance.oneOf(['06:15', '07:30', '09:45']);
      // The end at 16:00 lies after each of the three possible starts.
      district.change(day, {
        startTimeLocal: `${day.startDate}T${time}:00`,
        endTimeLocal: `${day.startDate}T16:00:00`,
      });
      messages.push([NOTIFICATION_REASON_IDS.Sub_AssignmentUpdatedByOther, day.assignmentId]);
    },
  ];

  for (let step = 0; step < 40; step += 1) {
    const underWay: Promise<unknown>[] = [];
    for (let count = chance.from(1, 3); count > 0; count -= 1) {
      const days = listDays(backend);
      // Below five days another is given instead of a random change, so there is always a day to
      // choose from.
      if (days.length < 5) giveAnother();
      else chance.oneOf(happenings)(chance.oneOf(days));
      // Every change above has added a message, so there is one to pick, though it may tell of
      // something long past. It isn't awaited, so that runs overlap.
      underWay.push(push(chance.oneOf(messages)));
      if (chance.happens(0.3)) {
        store.dispatch(setReminderCalendarValue(chance.oneOf(['none', '1hBefore', '1dBefore'])));
        underWay.push(syncCalendar(store));
      }
      await rest();
    }
    // Pushed after the step's last change, this asks for a sync that sees the final state. Earlier
    // runs may be skipped or stop before writing.
    underWay.push(push(messages.at(-1) as [string, string]));
    await Promise.all(underWay);
    // Sorted, because events stand in the order of their writing and not of their days.
    expect(shown().sort()).toEqual(soOnServer(backend).sort());
  }
});

test('what was cancelled while the app was closed leaves the calendar at its start, or when the server is back', async () => {
  const backend = startBackend();
  const { store } = await startAs(sara, { backend, before });
  await syncCalendar(store);
  // Taken before the cancellation, so the second start knows the records of events whose
  // assignment is gone by then.
  const calendar = store.getState().calendar;
  const [first] = listDays(backend) as [Day];
  cancelAssignment(backend.district, { assignmentId: first.assignmentId }, backend.district.now());

  await openAppAs(sara, { backend, stored: { calendar }, before, control: { gone: true } });
  // The server can't be reached, so the cancelled event is still there: a failed run leaves the
  // calendar as it is.
  expect(shown()).not.toEqual(soOnServer(backend));
  backend.control({ gone: false });
  // The failed run has left a wait for the server behind, which now asks for a new sync.
  networkIsBack();
  await waitFor(() => expect(shown().sort()).toEqual(soOnServer(backend).sort()));
});

test('who returns from another app to the schedule has the server asked once what belongs into the calendar', async () => {
  const { askedFor, backend, changeAppState } = await openAppAs(sara, { before });
  const count = () => askedFor('GetAssignmentDays').length;
  act(() => navigate(SCHEDULE_ROUTE));
  await waitFor(() => expect(count()).toBe(2));
  // Gives a surplus request time to show up before the return is measured.
  await pause(100);
  // A slow answer keeps the first run unsettled, so whoever else asks through shareCalendarSync
  // gets that same run.
  backend.control({ delay: 100 });
  act(() => changeAppState('background'));
  act(() => changeAppState('active'));
  await waitFor(() => expect(askedFor('GetMobileEmployeeSchedulePageInfo')).toHaveLength(2));
  // Much longer than the delay of 100 ms, so a second request following the first would be
  // counted.
  await act(() => pause(400));
  expect(count()).toBe(3);
});

test('in a calendar that a family shares, only one’s own assignments come and go', async () => {
  const { backend, store } = await startAs(sara, { before });
  await syncCalendar(store);
  const [own] = [...events.values()];
  if (!own) throw new Error('No event');
  const text = isIos ? 'notes' : 'description';
  // The text has the form that this app writes, so readAssignmentId finds 999999 in it. What
  // protects the event is that this number is neither among the person's days nor in the saved
  // records.
  const foreign = { ...own, id: 'foreign', [text]: 'Assignment #C999999.' };
  events.set(foreign.id, foreign);
  for (const { id, assignmentId } of listDays(backend)) {
    cancelAssignment(backend.district, { assignmentId, vacancyDetailIds: [id] }, backend.district.now());
  }
  // The server now answers with an empty list, which is an answer and clears the calendar; a
  // missing list would change nothing.
  await syncCalendar(store);
  expect([...events.values()]).toEqual([foreign]);
});

test('the assignments of whom an administrator acts as stay out of the administrator’s calendar', async () => {
  const { store } = await startAs(sara, { before });
  const { userAccess } = store.getState().user;
  if (!userAccess?.me) throw new Error('Nobody is signed in');
  // The sync stops because this id differs from the user's own; it doesn't look at the
  // administrator flag.
  const actualUser = { id: '1', isSystemAdministrator: true };
  store.dispatch(updateUserAccessAction({ ...userAccess, me: { ...userAccess.me, actualUser } }));
  await syncCalendar(store);
  expect(events.size).toBe(0);
});
