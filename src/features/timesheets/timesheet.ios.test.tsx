/*
 * Drives the timesheet's state and its loading and saving hooks against a simulated backend,
 * without the pages. `openSheet` mounts the hooks, lets them report into a `page` object, and
 * returns helpers that dispatch actions, wait for a state and read the stored entries. The tests
 * compare the store, the requests that were sent and the backend's `TimeSheetEntry` rows. Several
 * of them change the backend while a day lies open, or let a request fail or lose its answer, to
 * see that hours are neither lost nor stored twice.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render, waitFor } from '@testing-library/react-native';
import type { Action } from 'redux';
import { log } from '#/core/log';
import { ModalAction, ModalState } from '#/core/store/modal';
import { minutesSinceMidnight } from '#/core/time/minutesOfSpan';
import { onAuthAction } from '#/features/signIn';
import { setDate } from '#testing/clock';
import { Person } from '#testing/Person';
import { tom } from '#testing/people';
import { type PersonOptions, startAs } from '#testing/startAs';
import { startBackend } from '#testing/startPhone';
import { createChance } from '../../../backend/district/chance';
import { submitSheet } from '../../../backend/rules/time';
import { useCommentMutations } from './comments/useCommentMutations';
import { useSendFresh } from './loading/useSendFresh';
import { type TimesheetLoad, type TimesheetPlace, useTimesheetV2Effects } from './loading/useTimesheetV2Effects';
import {
  type EntryDetails,
  EntryId,
  PartialDurationOrSpan,
  SummarySelectorProvider,
  selectComments,
  selectDay,
  selectEntry,
  selectTimesheetV2Overview,
  TimesheetV2Action,
  type TimesheetV2State,
} from './machine';

const Stack = createNativeStackNavigator();

/**
 * Two components fill this in, and every render of theirs replaces the fields. Read `page.load` or
 * `page.isSending` anew each time, since a value taken out earlier goes stale.
 */
interface Page {
  load: TimesheetLoad;
  sendFresh: ReturnType<typeof useSendFresh>['sendFresh'];
  comments: ReturnType<typeof useCommentMutations>;
  /** As another part of the app sees it. */
  isSending: boolean;
}

interface Props {
  place: TimesheetPlace;
  tell: (page: Partial<Page>) => void;
}

/**
 * Calls `useSendFresh` apart from the call in `Sheet`, whose `sendFresh` the tests use.
 * `isSending` is taken from here, so it turns true only if the hook shares that state between its
 * callers.
 */
const Comments = ({ tell }: Pick<Props, 'tell'>) => {
  tell({ comments: useCommentMutations(), isSending: useSendFresh().isSending });
  return null;
};

const Sheet = ({ place, tell }: Props) => {
  tell({ load: useTimesheetV2Effects(place), sendFresh: useSendFresh().sendFresh });
  return (
    <SummarySelectorProvider>
      <Comments tell={tell} />
    </SummarySelectorProvider>
  );
};

/** A timesheet without its pages: the test presses what they would send. */
async function openSheet(email: string, { day, ...options }: PersonOptions & { day?: string } = {}) {
  // A test that needs a special situation sets up its own backend and passes it in. The place is
  // looked up in the same backend that the app talks to, so `saved` sees what the app has stored.
  const backend = options.backend ?? startBackend(options.date);
  const place = backend.find.timesheet(email, day);
  const phone = await startAs(email, { ...options, backend });
  // The reset comes before anything is mounted, so that the "summary" a test waits for stems from
  // the hooks' own load.
  phone.store.dispatch(TimesheetV2Action.reset());
  // Empty in spite of its type: the fields are there only once both components have rendered.
  const page = {} as Page;
  const tell = (news: Partial<Page>) => Object.assign(page, news);
  render(
    <Person phone={phone}>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen name="sheet">{() => <Sheet place={place} tell={tell} />}</Stack.Screen>
        </Stack.Navigator>
      </NavigationContainer>
    </Person>,
  );
  const { store } = phone;
  // Dispatches its actions directly one after another within one `act`. Passing the same action
  // twice thus stands for a double press.
  const send = (...actions: Action[]) => act(() => actions.forEach((action) => void store.dispatch(action)));
  // Polls until the state has this type and at least these fields; `toMatchObject` lets further
  // ones pass. As the type has just been matched, the state can be returned narrowed to it.
  const comesTo = async <Type extends TimesheetV2State['type']>(type: Type, fields: object = {}) => {
    await waitFor(() => expect(store.getState().timesheetV2).toMatchObject({ type, ...fields }));
    return store.getState().timesheetV2 as Extract<TimesheetV2State, { type: Type }>;
  };
  /** A step that saves is sent over the sheet as it stands then. */
  const press = (action: Parameters<typeof page.sendFresh>[0]) => act(() => page.sendFresh(action));
  // Asks the backend at each call and covers the employee's entries of all days. A count to
  // compare with must therefore be taken before the save.
  const saved = () => backend.district.where('TimeSheetEntry', { employeeId: place.employeeId });
  return { ...phone, page, send, press, comesTo, saved };
}

type Sheet = Awaited<ReturnType<typeof openSheet>>;

/**
 * A date and time without an offset is read as local time, so these are local midnights. A bare
 * "2026-03-03" would mean midnight in UTC, which can be another day here.
 */
const yesterday = new Date('2026-03-03T00:00');
const today = new Date('2026-03-04T00:00');
const span = PartialDurationOrSpan.span;
const { saveDay, acceptDialog } = TimesheetV2Action;

// Many tests bring about failures on purpose, so logged errors are kept out of the output.
beforeEach(() => {
  jest.spyOn(log, 'error').mockImplementation();
});

/** Yesterday, with an entry through the night and two breaks that aren't saved yet. */
async function fillNight({ comesTo, send }: Sheet) {
  // Waiting for the summary lets a test call this a second time after `goBack`.
  await comesTo('summary');
  await send(TimesheetV2Action.viewDay({ day: yesterday }));
  await send(TimesheetV2Action.addEntry());
  const { dayForm } = await comesTo('dayForm');
  // An entry that isn't saved has no id from the server, and its key in `dayForm.added` is the
  // uuid that names it. Taking the first key relies on nothing else having been added.
  const entryId = EntryId.new({ uuid: Object.keys(dayForm.added)[0] ?? '' });
  // Times are minutes since midnight. The start is 22 * 60 = 1320 and the end 6 * 60 = 360; an end
  // before the start means the next morning.
  await send(TimesheetV2Action.setStartTime({ entryId, startTime: 22 * 60 }));
  await send(TimesheetV2Action.setEndTime({ entryId, endTime: 6 * 60 }));
  // The first break crosses midnight itself, from 23:30 (1410) to 00:15 (15). The second, 03:00 to
  // 03:30 (180 to 210), lies wholly on the next day. Their dates have to follow from the entry
  // they stand in.
  await send(TimesheetV2Action.addBreak({ entryId, initialData: span({ start: 1410, end: 15 }) }));
  await send(TimesheetV2Action.addBreak({ entryId, initialData: span({ start: 180, end: 210 }) }));
  return entryId;
}

/**
 * Tests wait for "clean" as the sign that a save has gone through. That `isSaving` is false
 * doesn't tell as much, since it is so after a failure too.
 */
const isClean = ({ store }: Sheet) => selectDay(store.getState()).formState === 'clean';
const isSaving = ({ store }: Sheet) => selectDay(store.getState()).isSaving;

test('a night with two breaks is warned about and saved once, however often one presses', async () => {
  const sheet = await openSheet(tom);
  const entryId = await fillNight(sheet);
  expect(selectEntry(sheet.store.getState(), entryId)).toMatchObject({ breaks: [{}, {}], time: { start: 1320 } });
  const before = sheet.saved().length;

  await sheet.press(saveDay());
  // Somebody forgot to clock out on that day.
  const validations = [{ reason: 'incompleteShift', positionName: 'After-school tutor' }];
  await sheet.comesTo('dayForm', { validations });
  expect(sheet.askedFor('SaveTimeSheet')).toHaveLength(0);

  // Both presses start before either has ended, so one of them has to give way: two requests would
  // store the night twice.
  await Promise.all([sheet.press(acceptDialog('validation')), sheet.press(acceptDialog('validation'))]);
  await waitFor(() => expect(isClean(sheet)).toBe(true));
  expect(sheet.askedFor('SaveTimeSheet')).toHaveLength(1);
  expect(sheet.saved()).toHaveLength(before + 1);
  expect(sheet.saved().at(-1)).toMatchObject({
    start: '2026-03-03T22:00:00.000',
    end: '2026-03-04T06:00:00.000',
    breaks: [
      { start: '2026-03-03T23:30:00.000', end: '2026-03-04T00:15:00.000' },
      { start: '2026-03-04T03:00:00.000', end: '2026-03-04T03:30:00.000' },
    ],
  });
});

test('who clocks out at the kiosk while the day lies open loses nothing by a save', async () => {
  const backend = startBackend();
  backend.control({ kiosk: { email: tom, action: 'CLOCK_IN' } });
  const sheet = await openSheet(tom, { backend });
  await sheet.comesTo('summary');
  await sheet.send(TimesheetV2Action.viewDay({ day: today }));
  const { view } = await sheet.comesTo('dayForm');
  const entryId = EntryId.existing({ id: view.day.timeEntries[0]?.id ?? '' });
  // The kiosk has opened this entry, and its new start stands only in the form for now.
  await sheet.send(TimesheetV2Action.setStartTime({ entryId, startTime: 5 * 60 }));

  // Behind the open form the entry gets its end at 09:30, and another one starts at that minute.
  // The save has to bring both sides together: 05:00 from the form, 09:30 from the kiosk, and the
  // second entry untouched.
  setDate(new Date('2026-03-04T09:30'));
  backend.control({ kiosk: { email: tom, action: 'CLOCK_OUT' } });
  backend.control({ kiosk: { email: tom, action: 'CLOCK_IN' } });
  await sheet.press(saveDay());
  await sheet.press(acceptDialog('validation'));
  await waitFor(() => expect(isClean(sheet)).toBe(true));
  expect(sheet.saved().slice(-2)).toMatchObject([
    { start: '2026-03-04T05:00:00.000', end: '2026-03-04T09:30:00' },
    { start: '2026-03-04T09:30:00' },
  ]);
});

test('hours that a colleague’s work has met are looked at before they are saved', async () => {
  const backend = startBackend();
  backend.control({ giveJob: tom });
  const sheet = await openSheet(tom, { backend });
  const { district, find } = backend;
  const hours = () => sheet.saved().filter(({ startDate }) => startDate === district.today);
  await sheet.comesTo('summary');
  await sheet.send(TimesheetV2Action.viewDay({ day: today }), TimesheetV2Action.quickFill());
  const [shift] = (await sheet.comesTo('dayForm')).view.day.scheduleDate?.shifts ?? [];
  const { positionId, startTimeLocal: start, endTimeLocal: end } = shift ?? {};
  // Copies a stored entry for its other fields, but with the position and hours of today's shift.
  // It thus overlaps exactly with what the quick fill has put into the form. The id is left out,
  // as this is to be a row of its own.
  const other = { ...sheet.saved()[0], id: undefined, startDate: district.today, positionId, start, end };
  district.add('TimeSheetEntry', other, ['colleague']);
  const [{ id }] = hours();
  const isTold = () => sheet.comesTo('dayForm', { failure: { reason: expect.stringMatching(/^This has changed/) } });
  // The first save stops because the sheet has changed underneath. The second is made with that
  // change known and stops at the overlap. Neither may add a row, so the colleague's entry stays
  // the only one.
  await sheet.press(saveDay());
  await isTold();
  expect(hours()).toHaveLength(1);
  await sheet.press(saveDay());
  await sheet.comesTo('dayForm', { validations: [{ reason: 'entriesOverlap' }] });
  expect(hours()).toHaveLength(1);

  // Nobody is paid for an assignment that was taken away.
  const assignment = find.assignment(tom, { isToday: true });
  district.change(assignment, { employeeId: 'somebody else' });
  await sheet.press(saveDay());
  // The save is held back again, yet the projected shift stays in the form.
  expect(Object.keys((await isTold()).dayForm.projected)).toEqual([shift?.id]);
  expect(hours()).toHaveLength(1);

  const entryId = EntryId.existing({ id });
  await sheet.send(TimesheetV2Action.setEndTime({ entryId, endTime: 18 * 60 }));
  // The row is deleted while the form holds an edit of it. The next save has nothing to apply that
  // edit to, so it drops it from `changed` and says that something has changed; one more press is
  // needed before anything is stored.
  district.remove('TimeSheetEntry', id);
  await sheet.press(saveDay());
  expect((await isTold()).dayForm.changed).toEqual({});
  expect(hours()).toHaveLength(0);
  await sheet.press(saveDay());
  await waitFor(() => expect(isClean(sheet)).toBe(true));
  expect(hours()).toMatchObject([{ positionId }]);
});

test('hours that were submitted on another phone are no longer changed on this one', async () => {
  const sheet = await openSheet(tom);
  const { district } = sheet.backend;
  await sheet.comesTo('summary');
  await sheet.send(TimesheetV2Action.viewDay({ day: yesterday }));
  const [{ id, start, timeSheetId }] = sheet.saved().filter(({ startDate }) => startDate === '2026-03-03');
  const entryId = EntryId.existing({ id });
  await sheet.send(TimesheetV2Action.setStartTime({ entryId, startTime: 5 * 60 }));
  // Submits the sheet right in the backend, past this phone's store, which still takes the entry
  // for editable.
  submitSheet(district, district.get('TimeSheet', timeSheetId), district.now());
  await sheet.press(saveDay());
  // The edit is thrown away rather than kept for another try, the entry takes on the server's
  // status, and the stored start stays as it was.
  await sheet.comesTo('dayForm', { dayForm: { changed: {} }, failure: { reason: expect.stringMatching(/^This has/) } });
  expect(selectEntry(sheet.store.getState(), entryId)).toMatchObject({ status: 'PENDING' });
  expect(district.get('TimeSheetEntry', id)).toMatchObject({ start });
});

test('whatever is edited, a day shows what is stored and pays all of it, and nothing else has changed', async () => {
  const sheet = await openSheet(tom);
  const { store, send, press, saved } = sheet;
  await sheet.comesTo('summary');
  await send(TimesheetV2Action.viewDay({ day: yesterday }));
  const others = () =>
    saved()
      .filter(({ startDate }) => startDate !== '2026-03-03')
      .map(({ id, positionId, start, end, breaks }) => ({ id, positionId, start, end, breaks }));
  // A deep copy, because the breaks in these objects may be the backend's own. Without it a change
  // made in place would alter both sides of the last comparison and go unnoticed.
  const before = structuredClone(others());
  const chance = createChance('a day of the V2 timesheets');
  // A quarter of an hour of the day, at most 95 * 15 = 1425, which is 23:45.
  const time = () => chance.from(0, 95) * 15;
  // Makes one random step for an entry: about one in ten removes it, the others change a time or
  // its break. A break is added only where there is none, so these steps never give an entry a
  // second one, and the total below can do with `breaks[0]`.
  const edit = ({ id: entryId, breaks: [pause] }: EntryDetails) => {
    if (chance.happens(0.1)) return TimesheetV2Action.removeEntry({ entryId });
    const startTime = time();
    const endTime = time();
    const edits = [
      TimesheetV2Action.setStartTime({ entryId, startTime }),
      TimesheetV2Action.setEndTime({ entryId, endTime }),
    ];
    if (!pause) {
      return chance.oneOf([
        ...edits,
        TimesheetV2Action.addBreak({ entryId, initialData: span({ start: startTime, end: endTime }) }),
      ]);
    }
    const breakId = pause.id;
    return chance.oneOf([
      ...edits,
      TimesheetV2Action.setBreakStartTime({ entryId, breakId, startTime }),
      TimesheetV2Action.setBreakEndTime({ entryId, breakId, endTime }),
      TimesheetV2Action.removeBreak({ entryId, breakId }),
    ]);
  };
  const entriesShown = () =>
    selectDay(store.getState()).entryIds.flatMap((entryId) => selectEntry(store.getState(), entryId) ?? []);
  // Form and backend are both brought into such texts to be compared. An entry from 22:00 to 06:00
  // with a break that has only a start at 23:30 reads "1320-360 1410-". The texts are sorted
  // because the order of entries doesn't matter.
  type Hours = { start?: number | string; end?: number | string };
  /** Entries as texts, without those of which nothing is known yet. */
  const list = (entries: Hours[][]) =>
    entries
      .map((entry) => entry.map(({ start = '', end = '' }) => `${start}-${end}`).join(' '))
      .filter((text) => /\d/.test(text))
      .sort();
  // A time given as a duration has no start or end to compare, so it becomes "-" and is dropped if
  // its entry holds no other digit.
  const spanOf = (time: PartialDurationOrSpan) => (time.type === 'span' ? time : {});
  const hoursShown = () =>
    list(entriesShown().map(({ time, breaks }) => [spanOf(time), ...breaks.map((one) => spanOf(one.time))]));

  type Span = { start: string | null; end: string | null };
  // Takes stored times back to the minutes that the form counts in. The date falls away, so 06:00
  // on the next day reads 360, just as it was entered.
  const read = ({ start, end }: Span) => ({
    start: start ? minutesSinceMidnight(start) : '',
    end: end ? minutesSinceMidnight(end) : '',
  });
  // An entry that lacks its start or end counts for 0 hours. From 22:00 to 06:00 on the next day
  // are 28,800,000 milliseconds, divided by 3,600,000 that is 8.
  const hoursOf = ({ start, end }: Span) => (start && end ? (Date.parse(end) - Date.parse(start)) / 3_600_000 : 0);
  /** A break takes only what lies in its entry. */
  const cut = (entry: Span, { start, end }: Span = { start: null, end: null }) => ({
    start: start && entry.start && (start < entry.start ? entry.start : start),
    end: end && entry.end && (end < entry.end ? end : entry.end),
  });
  // Every round goes on from what the last one has stored, so the steps meet saved entries as well
  // as new ones.
  for (let round = 0; round < 12; round++) {
    for (let count = 0; count < 9; count++) {
      // The first step of a round picks no entry and therefore adds one, which gives the later
      // steps something to edit.
      const entry = count > 0 ? chance.oneOf(entriesShown()) : undefined;
      await send(entry ? edit(entry) : TimesheetV2Action.addEntry());
    }
    // Has to be read before the press, since afterwards the form may already show the server's
    // answer. It is read once more below if breaks had to be removed.
    let shown = hoursShown();
    await press(acceptDialog('validation'));
    // A break that lies outside of its entry isn't saved.
    if ((await sheet.comesTo('dayForm')).validations) {
      for (const { id: entryId, breaks } of entriesShown()) {
        await send(...breaks.map(({ id: breakId }) => TimesheetV2Action.removeBreak({ entryId, breakId })));
      }
      shown = hoursShown();
      await press(acceptDialog('validation'));
    }
    await waitFor(() => expect(isClean(sheet)).toBe(true));

    const stored: (Span & { breaks: Span[] })[] = saved().filter(({ startDate }) => startDate === '2026-03-03');
    expect(list(stored.map(({ breaks, ...entry }) => [entry, ...breaks].map(read)))).toEqual(shown);
    // Works out the pay from the stored rows alone, independently of the selector. A night from
    // 22:00 to 06:00 with a break from 23:30 to 00:15 gives 8 - 0.75 = 7.25 hours. Without a break
    // the defaults of `cut` are null, and nothing is taken off.
    const total = stored.reduce(
      (sum, { breaks, ...entry }) => sum + hoursOf(entry) - hoursOf(cut(entry, breaks[0])),
      0,
    );
    expect(selectDay(store.getState()).totalPaidTime).toBeCloseTo(total, 5);
  }
  expect(others()).toEqual(before);
});

test('a refused save keeps the form and says why', async () => {
  const sheet = await openSheet(tom);
  await fillNight(sheet);
  sheet.backend.control({ fail: { operation: 'SaveTimeSheet', text: 'This pay period is closed.' } });
  await sheet.send(acceptDialog('validation'));
  const { dayForm } = await sheet.comesTo('dayForm', {
    saving: false,
    failure: { type: 'failed', reason: 'This pay period is closed.' },
  });
  // The night is still in the form, so it can be sent again without being entered anew.
  expect(Object.values(dayForm.added)).toHaveLength(1);
});

test('a save whose answer got lost is found out, and nobody is paid twice', async () => {
  const sheet = await openSheet(tom);
  const entryId = await fillNight(sheet);
  const before = sheet.saved().length;
  // The save reaches the backend and only its answer is lost. The form must come out clean
  // nevertheless, with one new row and not two.
  sheet.backend.control({ lose: { operation: 'SaveTimeSheet' } });
  await sheet.send(acceptDialog('validation'));
  await waitFor(() => expect(isClean(sheet)).toBe(true));
  expect(sheet.saved()).toHaveLength(before + 1);

  // Nor when the server can't be asked at first, and the form is edited on.
  await sheet.send(TimesheetV2Action.goBack());
  await fillNight(sheet);
  sheet.backend.control({ lose: { operation: 'SaveTimeSheet' } });
  // Now the read that could tell whether the save has arrived fails as well, and goes on failing
  // until `fail: null`. What is left is a failure of type "unknown", with a form that can still be
  // edited.
  sheet.backend.control({ fail: { operation: 'GetTimeSheetView', isLasting: true } });
  await sheet.send(acceptDialog('validation'));
  const { dayForm } = await sheet.comesTo('dayForm', { failure: { type: 'unknown' } });
  expect(isSaving(sheet)).toBe(false);
  const again = EntryId.new({ uuid: Object.keys(dayForm.added)[0] ?? '' });
  expect(again).not.toEqual(entryId);
  await sheet.send(TimesheetV2Action.setEndTime({ entryId: again, endTime: 5 * 60 }));
  sheet.backend.control({ fail: null });
  // The night is already stored with its old end at 06:00. This save has to recognise that row and
  // move its end to 05:00; sending the night as a new entry would make it three rows instead of
  // two.
  await sheet.press(acceptDialog('validation'));
  await waitFor(() => expect(isClean(sheet)).toBe(true));
  expect(sheet.saved()).toHaveLength(before + 2);
  expect(sheet.saved().at(-1)).toMatchObject({ end: '2026-03-04T05:00:00.000', breaks: [{}, {}] });
});

test('after a save that may have arrived, the sheet shows what the server has', async () => {
  const sheet = await openSheet(tom);
  await fillNight(sheet);
  // Here the read fails just once, so a later one can succeed.
  sheet.backend.control({ lose: { operation: 'SaveTimeSheet' }, fail: { operation: 'GetTimeSheetView' } });
  await sheet.send(acceptDialog('validation'));
  await sheet.comesTo('dayForm', { failure: { type: 'unknown' } });
  await sheet.send(TimesheetV2Action.goBack());
  // The id is taken from the backend. Finding it anywhere in the state shows that the sheet was
  // read again after the day was left.
  const { id } = sheet.saved().at(-1);
  await waitFor(() => expect(JSON.stringify(sheet.store.getState().timesheetV2)).toContain(id));
});

test('a save that ran when the app ended doesn’t close the day for ever, and no agreement is asked for any more', async () => {
  const sheet = await openSheet(tom);
  await fillNight(sheet);
  // A promise that never settles stands for a request that was still running when the app ended.
  jest.spyOn(sheet.client, 'mutate').mockReturnValue(new Promise(() => {}));
  const disclaimer = { text: 'I certify …', agreeTerm: 'I agree', forAction: 'save' } as const;
  await sheet.send(acceptDialog('validation'), ModalAction.setState(ModalState.timesheetV2Disclaimer(disclaimer)));
  expect(isSaving(sheet)).toBe(true);
  // No answer will come to end the saving or close the disclaimer, so this action has to clear
  // both. Otherwise the day would stay locked.
  await sheet.send(onAuthAction());
  expect(isSaving(sheet)).toBe(false);
  expect(sheet.store.getState().modal).toEqual(ModalState.none());
});

test('the sheet is closed while it is read for a step, whoever has asked for that', async () => {
  const { page, comesTo } = await openSheet(tom);
  await comesTo('summary');
  // The promise is kept and not awaited at first, so that `isSending` can be looked at while the
  // step is under way.
  let sent: Promise<void> | undefined;
  act(() => {
    sent = page.sendFresh(TimesheetV2Action.viewDay({ day: yesterday }));
  });
  expect(page.isSending).toBe(true);
  await act(() => sent);
  expect(page.isSending).toBe(false);
});

test('the hours are submitted once the disclaimer is agreed to', async () => {
  const sheet = await openSheet(tom);
  await sheet.comesTo('summary', { legalDisclaimer: { agreeTerm: 'I agree' } });
  expect(selectTimesheetV2Overview(sheet.store.getState()).canSubmitTimesheet).toBe(true);
  await sheet.send(TimesheetV2Action.submitTimesheet());
  expect(sheet.store.getState().modal).toMatchObject({ type: 'timesheetV2Disclaimer', forAction: 'submit' });
  // Agreeing twice in a row must still send a single request, and that request has to name the
  // disclaimer.
  await sheet.send(acceptDialog('submit'), acceptDialog('submit'));
  await sheet.comesTo('summary', { submitting: false, view: { currentTimeSheets: [{ status: 'PENDING' }] } });
  expect(sheet.askedFor('SubmitTimesheetV2')).toEqual([
    expect.objectContaining({ legalDisclaimerId: expect.any(String) }),
  ]);
  expect(selectTimesheetV2Overview(sheet.store.getState()).canSubmitTimesheet).toBe(false);
});

test('a refused comment leaves the list and is told, one with a lost answer stays', async () => {
  const sheet = await openSheet(tom);
  await sheet.comesTo('summary');
  const write = async (contents: string) => {
    let outcome: unknown;
    await act(async () => {
      outcome = await sheet.page.comments.addComment({ contents, adminOnly: false });
    });
    return outcome;
  };
  const shown = () => selectComments(sheet.store.getState()).comments.map(({ contents }) => contents);
  sheet.backend.control({ fail: { operation: 'SaveTimeComment', text: 'Too long.' } });
  expect(await write('Field trip')).toEqual({ type: 'failed', reason: 'Too long.' });
  expect(shown()).toEqual([]);
  // A lost answer is no refusal: the comment may well be stored, so it counts as "done" and stays
  // in the list.
  sheet.backend.control({ lose: { operation: 'SaveTimeComment' } });
  expect(await write('Field trip')).toMatchObject({ type: 'done' });
  expect(shown()).toEqual(['Field trip']);
});

test('a sheet that can’t be read says so, and another try reads it', async () => {
  // The failure is passed along with the start options, so that it already meets the first read.
  const sheet = await openSheet(tom, { control: { fail: { operation: 'GetTimesheetOrgUser', text: 'Closed.' } } });
  await waitFor(() => expect(sheet.page.load).toMatchObject({ type: 'error', error: { message: 'Closed.' } }));
  // The failure was set for one request, so this second one gets through.
  await act(async () => void (await sheet.page.load.refetch()));
  await sheet.comesTo('summary');
});
