/*
 * Runs the clock's effects against a simulated backend and without the clock's pages. openClock
 * mounts useClockEffects in a navigator and returns helpers that dispatch actions, wait for states
 * and read what reached the backend. A test sets up faults or jobs through the backend, drives the
 * clock by actions, and compares the state with the requests, entries or banners. The effects
 * answer asynchronously, so a test has to wait for one state before it sends the action that
 * belongs to it.
 */
import { NavigationContainer, StackActions } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render, waitFor } from '@testing-library/react-native';
import type { AppStateStatus } from 'react-native';
import { ClockEventAction, TimeEntryClockState } from '#/core/api/schema.generated';
import { navigationRef } from '#/core/routes/navigationRef';
import { CLOCK_STACK, MY_BARCODE_ROUTE } from '#/core/routes/routeNames';
import { setActingUserId } from '#/core/store/actions';
import * as location from '#/device/location';
import { Person } from '#testing/Person';
import { sara, tom } from '#testing/people';
import { type PersonOptions, startAs } from '#testing/startAs';
import { startBackend } from '#testing/startPhone';
import { assign, deleteVacancy } from '../../../../backend/rules/jobs';
import { ClockAction, type State } from '../machine';
import { useClockEffects } from './useClockEffects';

const { ClockIn, ClockOut, StartBreak, EndBreak } = ClockEventAction;
/**
 * The position that the mocked device reports; the first test finds the same coordinates in the
 * time entry.
 */
const school = { latitude: 44.9, longitude: -93.2 };

const Stack = createNativeStackNavigator();
/**
 * Draws nothing, but has to be a screen so that the effects run inside the navigator.
 */
const Clock = () => {
  useClockEffects();
  return null;
};

// Replaced before each test, so that no test needs a permission or a real position. A test may
// replace one of them again, as the one without a position does.
beforeEach(() => {
  jest.spyOn(location, 'askForLocationAccess').mockResolvedValue(true);
  jest.spyOn(location, 'hasLocationAccess').mockResolvedValue(true);
  jest.spyOn(location, 'readPosition').mockResolvedValue(school);
});

/** The clock without its pages: the test presses what they would send. */
async function openClock(email: string, options?: PersonOptions) {
  const phone = await startAs(email, options);
  render(
    <Person phone={phone}>
      <NavigationContainer ref={navigationRef}>
        <Stack.Navigator>
          <Stack.Screen name={CLOCK_STACK} component={Clock} />
          <Stack.Screen name={MY_BARCODE_ROUTE}>{() => null}</Stack.Screen>
        </Stack.Navigator>
      </NavigationContainer>
    </Person>,
  );
  // Reads the store at each call, because a state kept in a variable would be out of date after
  // the next action.
  const state = () => phone.store.getState().clock;
  // Accepts whatever the creators in ClockAction return. `act` lets React apply the updates before
  // the test goes on.
  const send = (action: ReturnType<(typeof ClockAction)[keyof typeof ClockAction]>) =>
    act(() => void phone.store.dispatch(action));
  // The wait has just confirmed the type, so the cast only passes that knowledge on to TypeScript.
  const comesTo = async <Kind extends State['type']>(kind: Kind) => {
    await waitFor(() => expect(state().type).toBe(kind));
    return state() as State as Extract<State, { type: Kind }>;
  };
  /** The main page, with an answer from after the last event. */
  const comesHome = async () => {
    // Both fields have to match in the same state: `midFlow` alone doesn't say that the comment is
    // back at `unknown`.
    await waitFor(() => expect(state()).toMatchObject({ type: 'midFlow', comment: { type: 'unknown' } }));
    return (await comesTo('midFlow')).data;
  };
  const confirm = async (comment?: string) => {
    // Finishing makes sense only once the clock asks for a comment. Where the comment is skipped,
    // this would wait in vain, so such a test waits for the confirmation by itself.
    await waitFor(() => expect(state()).toMatchObject({ type: 'confirmation', comment: { type: 'prompt' } }));
    await send(ClockAction.finishClockEvent(comment));
    // Returns on success and on failure alike; the test then says which of the two it expects.
    await waitFor(() => expect(state().type).not.toBe('submitting'));
  };
  // The requests as they were made, those with a refusal or a lost answer included. A length of 1
  // therefore shows that nothing was repeated.
  const events = () => phone.askedFor('CreateV2ClockEvent').map(({ clockEvent }) => clockEvent);
  const member = phone.backend.find.member(email);
  // Looks into the backend's own data at each call and takes the member's last entry, or undefined
  // if there is none.
  const entry = () => phone.backend.district.where('TimeSheetEntry', { employeeId: member.id }).at(-1);
  // The tests begin on the main page, with the first answer of the server already in the state.
  await comesHome();
  return { ...phone, state, send, comesTo, comesHome, confirm, events, entry };
}

/**
 * Partial shapes for toMatchObject, which ignores the fields not named here.
 */
const clockedIn = { serverData: { currentClock: { currentState: TimeEntryClockState.ClockedIn } } };
const clockedOut = { serverData: { currentClock: { currentState: TimeEntryClockState.ClockedOut } } };

test('an employee clocks in with a job and a position, takes a break and clocks out', async () => {
  const clock = await openClock(tom);
  const { positionId, jobId } = await chooseWork(clock);
  await clock.confirm('The bus was late');
  expect(await clock.comesHome()).toMatchObject(clockedIn);
  expect(clock.entry()).toMatchObject({ positionId, jobId, ...school, note: 'The bus was late' });

  // These three and the clock-in make the four events counted below. Each has to come home before
  // the next action is selected.
  for (const action of [StartBreak, EndBreak, ClockOut]) {
    await clock.send(ClockAction.selectAction(action));
    await clock.confirm();
    await clock.comesHome();
  }
  expect(await clock.comesHome()).toMatchObject(clockedOut);
  // Leaves the seconds open and fixes the minute, 05:40 on the simulated day. The end of the break
  // and the end of the work both have to fall into it, so one matcher serves for both.
  const end = expect.stringMatching(/^2026-03-04T05:40:/);
  expect(clock.entry()).toMatchObject({ end, breaks: [{ end }] });
  expect(clock.events()).toHaveLength(4);
});

test('a substitute can clock in to a job that came after the clock was opened', async () => {
  const clock = await openClock(sara);
  // Gives an empty list for each other type of data, so a wrong type shows up as a missing job
  // below.
  const assignments = (data: Awaited<ReturnType<typeof clock.comesHome>>) =>
    data.type === 'activeSubstitute' ? data.serverData.userData.substituteInfo.currentAssignments : [];
  const before = assignments(await clock.comesHome());
  // Given only after `before` was read, so the clock can't know of the job yet.
  clock.backend.control({ giveJob: sara });
  // Starts the clock over, which makes it fetch the assignments again.
  await clock.send(ClockAction.reset());
  // The new job is the one whose vacancyDetailId wasn't in the earlier list.
  const added = assignments(await clock.comesHome()).find(
    ({ vacancyDetailId }) => !before.some((known) => known.vacancyDetailId === vacancyDetailId),
  );
  if (!added) throw new Error('The new job is not there');
  const { employeeId, vacancyDetailId, positionId, locationId } = added;
  await clock.send(ClockAction.selectAction(ClockIn));
  await clock.send(ClockAction.selectAssignment({ employeeId, vacancyDetailId }));
  await clock.confirm();
  expect(await clock.comesHome()).toMatchObject(clockedIn);
  expect(clock.entry()).toMatchObject({ vacancyDetailId, positionId, locationId });
});

test('an employee who also stands in today clocks in as a substitute', async () => {
  // The job has to exist when the clock first loads, so the backend is started here and handed to
  // openClock.
  const backend = startBackend();
  backend.control({ giveJob: tom });
  const clock = await openClock(tom, { backend });
  await clock.send(ClockAction.selectAction(ClockIn));
  // With both roles the clock-in stops at the choice of a position, and selectSub then takes the
  // way of the substitute.
  expect(await clock.comesHome()).toMatchObject({ type: 'employeeAndSubstitute', flow: { type: 'selectingPosition' } });
  await clock.send(ClockAction.selectSub());
  await clock.confirm();
  expect(await clock.comesHome()).toMatchObject(clockedIn);
  // The entry carries a vacancyDetailId, which ties it to the substitute's job and not to the
  // employee's own position.
  expect(clock.entry()).toMatchObject({ vacancyDetailId: expect.any(String) });
});

/** To the confirmation of a clock-in. */
async function chooseWork(clock: Awaited<ReturnType<typeof openClock>>) {
  await clock.send(ClockAction.selectAction(ClockIn));
  const { data } = clock.state() as Extract<State, { type: 'midFlow' }>;
  // Narrows the types for the lines below and stops with a clear message if the clock isn't at the
  // choice of a job.
  if (data.type !== 'employee' || data.flow.type !== 'selectingJob') throw new Error('No job to choose');
  const { employeeId, positionId } = data.flow;
  const position = data.serverData.userData.employees.byId[employeeId]?.effectivePositions.byId[positionId];
  // Takes the first job of the position that the flow has already settled on.
  const [jobId = ''] = position?.jobs.ids ?? [];
  await clock.send(ClockAction.selectJob(jobId));
  return { positionId, jobId };
}

// Runs once for each way of losing the answer; %o prints the options into the name. The backend
// has recorded the event although its answer is lost, so the clock has to end as clocked in after
// a single request and without a banner.
test.each([{}, { asPage: true }])('a clock event whose answer is lost %o is not made again', async (how) => {
  const clock = await openClock(tom);
  clock.backend.control({ lose: { operation: 'CreateV2ClockEvent', ...how } });
  await chooseWork(clock);
  await clock.confirm();
  expect(await clock.comesHome()).toMatchObject(clockedIn);
  expect(clock.events()).toHaveLength(1);
  expect(clock.banners).toEqual([]);
});

test('a refused clock event is said, and not sent again by itself', async () => {
  const clock = await openClock(tom);
  clock.backend.control({ fail: { operation: 'CreateV2ClockEvent', text: 'The clock is closed.' } });
  await chooseWork(clock);
  await clock.confirm();
  expect(await clock.comesTo('error')).toMatchObject({ value: { message: 'The clock is closed.' } });
  // Compares the whole list, so a second banner for the same refusal would fail here.
  expect(clock.banners).toEqual([['error', expect.stringContaining('The clock is closed.'), '']]);
  await clock.send(ClockAction.acknowledgeError());
  // Coming home reads the server's state, which is still clocked out, and the single request shows
  // that acknowledging the error sends nothing.
  expect(await clock.comesHome()).toMatchObject(clockedOut);
  expect(clock.events()).toHaveLength(1);
});

test('who chooses the job of another organisation is asked for the comment that this one wants', async () => {
  const backend = startBackend();
  backend.control({ giveJob: sara });
  const { district, find } = backend;
  const [larger, smaller] = district.all('Organization');
  // Only the smaller organisation gets the flag, so the two jobs differ in whether a comment is
  // asked for.
  larger.config.featureFlags = [];
  smaller.config.featureFlags = ['PROMPT_FOR_COMMENT_ON_CLOCK'];
  // A day is open if it is today and nobody is assigned to it yet.
  const isOpen = (day: { startDate: string; assignmentId?: string }) =>
    day.startDate === district.today && !day.assignmentId;
  const vacancy = district.where('Vacancy', { orgId: smaller.id }).find(({ details }) => details.some(isOpen));
  assign(district, vacancy, vacancy.details.filter(isOpen), find.member(sara, smaller.name));

  const clock = await openClock(sara, { backend });
  const choose = async (orgId: string) => {
    const { data } = await clock.comesTo('midFlow');
    const { userData } = data.serverData;
    const assignments = userData.type === 'activeSubstitute' ? userData.substituteInfo.currentAssignments : [];
    const own = assignments.find((one) => one.orgId === orgId);
    if (!own) throw new Error('There is no such job');
    await clock.send(ClockAction.selectAssignment(own));
  };
  await clock.send(ClockAction.selectAction(ClockIn));
  await choose(larger.id);
  // Here the comment is skipped, so `confirm`, which waits for the prompt, can't be used.
  await waitFor(() => expect(clock.state()).toMatchObject({ type: 'confirmation', comment: { type: 'skip' } }));
  // Returns to the choice of a job. The second choice has to replace the first completely, down to
  // the organisation in the one event that is sent.
  await clock.send(ClockAction.goBack());
  await choose(smaller.id);
  await clock.confirm('The bus was late');
  expect(clock.events()).toMatchObject([{ orgId: smaller.id, comment: 'The bus was late' }]);
});

test('after the server has refused a job that was called off, it is offered no more', async () => {
  const backend = startBackend();
  backend.control({ giveJob: tom });
  const clock = await openClock(tom, { backend });
  await clock.send(ClockAction.selectAction(ClockIn));
  await clock.send(ClockAction.selectSub());
  // The job is deleted only after it was chosen, so the clock still holds it when it confirms.
  const { district, find } = backend;
  for (const { vacancyId } of district.where('Assignment', { employeeId: find.member(tom).id })) {
    deleteVacancy(district, district.get('Vacancy', vacancyId));
  }
  // The refusal is set up by hand and doesn't come from the deletion above.
  backend.control({ fail: { operation: 'CreateV2ClockEvent', text: 'This job was called off.' } });
  await clock.confirm();
  await clock.comesTo('error');
  await clock.send(ClockAction.acknowledgeError());
  // The type falls back from employeeAndSubstitute to employee, because the data read after the
  // error has no job to stand in for.
  expect(await clock.comesHome()).toMatchObject({ type: 'employee' });
});

test('while nobody can tell whether it was recorded, the clock says so, and looks again', async () => {
  const clock = await openClock(tom);
  // Two answers are lost: that to the event, and that to the question whether the event was
  // recorded. Losing the first alone would be resolved silently, as the test above shows.
  clock.backend.control({ lose: { operation: 'CreateV2ClockEvent' } });
  clock.backend.control({ lose: { operation: 'GetClockData' } });
  await chooseWork(clock);
  await clock.confirm();
  expect(await clock.comesTo('error')).toMatchObject({
    value: { message: expect.stringMatching('^Your time may have been recorded.') },
  });
  // Acknowledging leads to another look, which finds the recorded event. The count of 1 shows that
  // it wasn't sent a second time.
  await clock.send(ClockAction.acknowledgeError());
  expect(await clock.comesHome()).toMatchObject(clockedIn);
  expect(clock.events()).toHaveLength(1);
});

test('without the position that the district wants, nothing is sent', async () => {
  // Takes the place of the position set in beforeEach, for this test.
  jest.spyOn(location, 'readPosition').mockRejectedValue(new Error('No satellite'));
  const clock = await openClock(tom);
  await chooseWork(clock);
  await clock.confirm();
  expect(await clock.comesTo('error')).toMatchObject({ value: { message: expect.stringMatching('^Your location') } });
  expect(clock.events()).toEqual([]);
});

test('back from another page, the clock knows what was pressed at the kiosk', async () => {
  const clock = await openClock(tom);
  // A push leaves the clock's screen in the stack below, so the pop returns to the same clock and
  // doesn't open a new one.
  act(() => navigationRef.current?.dispatch(StackActions.push(MY_BARCODE_ROUTE)));
  // Changes the backend only. The clock learns of it when its screen comes back to the front.
  clock.backend.control({ kiosk: { email: tom, action: ClockIn } });
  act(() => navigationRef.current?.dispatch(StackActions.pop()));
  await waitFor(() => expect(clock.state()).toMatchObject({ type: 'midFlow', data: clockedIn }));
});

test('only a stay in the background starts the clock anew', async () => {
  const clock = await openClock(tom);
  // Plays the given app states one after the other within a single `act`.
  const change = (...states: AppStateStatus[]) => act(() => states.forEach(clock.changeAppState));
  await chooseWork(clock);
  // Being inactive for a moment, without reaching the background, must not lose the work already
  // chosen.
  await change('inactive', 'active');
  expect(clock.state().type).toBe('confirmation');
  await change('inactive', 'background', 'active');
  // A flow of `none` shows that the chosen work was dropped and the clock stands at its beginning
  // again.
  expect(await clock.comesHome()).toMatchObject({ flow: { type: 'none' } });

  await chooseWork(clock);
  // Keeps the event under way long enough for the app to go to the background and back while the
  // clock is still submitting. That stay must not start the clock anew, or the result would have
  // nowhere to go.
  clock.backend.control({ delay: 50 });
  await waitFor(() => expect(clock.state()).toMatchObject({ comment: { type: 'prompt' } }));
  // Sent directly, because `confirm` would wait until the submitting is over.
  await clock.send(ClockAction.finishClockEvent());
  await change('background', 'active');
  expect(clock.state().type).toBe('submitting');
  await waitFor(() => expect(clock.state()).toMatchObject({ type: 'midFlow', data: clockedIn }));
});

test('what becomes of a clock event is told to nobody who uses the phone after', async () => {
  const clock = await openClock(tom);
  await chooseWork(clock);
  await waitFor(() => expect(clock.state()).toMatchObject({ comment: { type: 'prompt' } }));
  // The delay leaves time to change the person before the refusal arrives.
  clock.backend.control({ delay: 50, fail: { operation: 'CreateV2ClockEvent', text: 'The clock is closed.' } });
  await clock.send(ClockAction.finishClockEvent());
  // Another person, to whom the server answers the same.
  act(() => void clock.store.dispatch(setActingUserId(0)));
  // Loads the clock for the person who now uses the phone.
  await clock.send(ClockAction.reset());
  await clock.comesHome();
  expect(clock.events()).toHaveLength(1);
  // The event was sent once and refused, but the refusal belongs to the person before, so no
  // banner may appear.
  expect(clock.banners).toEqual([]);
});
