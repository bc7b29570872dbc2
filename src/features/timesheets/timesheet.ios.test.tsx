import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render, waitFor } from '@testing-library/react-native';
import type { Action } from 'redux';
import { log } from '#/core/log';
import { setDate } from '#testing/clock';
import { Person } from '#testing/Person';
import { tom } from '#testing/people';
import { type PersonOptions, startAs } from '#testing/startAs';
import { startBackend } from '#testing/startPhone';
import { useCommentMutations } from './comments/useCommentMutations';
import { useSendFresh } from './loading/useSendFresh';
import { type TimesheetLoad, type TimesheetPlace, useTimesheetV2Effects } from './loading/useTimesheetV2Effects';
import {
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

interface Page {
  load: TimesheetLoad;
  sendFresh: ReturnType<typeof useSendFresh>['sendFresh'];
  comments: ReturnType<typeof useCommentMutations>;
}

interface Props {
  place: TimesheetPlace;
  tell: (page: Partial<Page>) => void;
}

const Comments = ({ tell }: Pick<Props, 'tell'>) => {
  tell({ comments: useCommentMutations() });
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
  const backend = options.backend ?? startBackend(options.date);
  const place = backend.find.timesheet(email, day);
  const phone = await startAs(email, { ...options, backend });
  phone.store.dispatch(TimesheetV2Action.reset());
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
  const send = (...actions: Action[]) => act(() => actions.forEach((action) => void store.dispatch(action)));
  const comesTo = async <Type extends TimesheetV2State['type']>(type: Type, fields: object = {}) => {
    await waitFor(() => expect(store.getState().timesheetV2).toMatchObject({ type, ...fields }));
    return store.getState().timesheetV2 as Extract<TimesheetV2State, { type: Type }>;
  };
  /** A step that saves is sent over the sheet as it stands then. */
  const press = (action: Parameters<typeof page.sendFresh>[0]) => act(() => page.sendFresh(action));
  const saved = () => backend.district.where('TimeSheetEntry', { employeeId: place.employeeId });
  return { ...phone, page, send, press, comesTo, saved };
}

type Sheet = Awaited<ReturnType<typeof openSheet>>;

const yesterday = new Date('2026-03-03T00:00');
const today = new Date('2026-03-04T00:00');
const span = PartialDurationOrSpan.span;
const { saveDay, acceptDialog } = TimesheetV2Action;

beforeEach(() => {
  jest.spyOn(log, 'error').mockImplementation();
});

/** Yesterday, with an entry through the night and two breaks that aren't saved yet. */
async function fillNight({ comesTo, send }: Sheet) {
  await comesTo('summary');
  await send(TimesheetV2Action.viewDay({ day: yesterday }));
  await send(TimesheetV2Action.addEntry());
  const { dayForm } = await comesTo('dayForm');
  const entryId = EntryId.new({ uuid: Object.keys(dayForm.added)[0] ?? '' });
  await send(TimesheetV2Action.setStartTime({ entryId, startTime: 22 * 60 }));
  await send(TimesheetV2Action.setEndTime({ entryId, endTime: 6 * 60 }));
  await send(TimesheetV2Action.addBreak({ entryId, initialData: span({ start: 1410, end: 15 }) }));
  await send(TimesheetV2Action.addBreak({ entryId, initialData: span({ start: 180, end: 210 }) }));
  return entryId;
}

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
  await sheet.send(TimesheetV2Action.setStartTime({ entryId, startTime: 5 * 60 }));

  setDate(new Date('2026-03-04T09:30'));
  backend.control({ kiosk: { email: tom, action: 'CLOCK_OUT' } });
  backend.control({ kiosk: { email: tom, action: 'CLOCK_IN' } });
  await sheet.press(saveDay());
  await sheet.press(acceptDialog('validation'));
  await waitFor(() => expect(isClean(sheet)).toBe(true));
  expect(sheet.saved().slice(-2)).toMatchObject([
    { start: '2026-03-04T05:00:00.000', end: '2026-03-04T09:30:00.000' },
    { start: '2026-03-04T09:30:00' },
  ]);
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
  expect(Object.values(dayForm.added)).toHaveLength(1);
});

test('a save whose answer got lost is found out, and nobody is paid twice', async () => {
  const sheet = await openSheet(tom);
  const entryId = await fillNight(sheet);
  const before = sheet.saved().length;
  sheet.backend.control({ lose: { operation: 'SaveTimeSheet' } });
  await sheet.send(acceptDialog('validation'));
  await waitFor(() => expect(isClean(sheet)).toBe(true));
  expect(sheet.saved()).toHaveLength(before + 1);

  // Nor when the server can't be asked at first, and the form is edited on.
  await sheet.send(TimesheetV2Action.goBack());
  await fillNight(sheet);
  sheet.backend.control({ lose: { operation: 'SaveTimeSheet' } });
  sheet.backend.control({ fail: { operation: 'GetTimeSheetView', isLasting: true } });
  await sheet.send(acceptDialog('validation'));
  const { dayForm } = await sheet.comesTo('dayForm', { failure: { type: 'unknown' } });
  expect(isSaving(sheet)).toBe(false);
  const again = EntryId.new({ uuid: Object.keys(dayForm.added)[0] ?? '' });
  expect(again).not.toEqual(entryId);
  await sheet.send(TimesheetV2Action.setEndTime({ entryId: again, endTime: 5 * 60 }));
  sheet.backend.control({ fail: null });
  await sheet.press(acceptDialog('validation'));
  await waitFor(() => expect(isClean(sheet)).toBe(true));
  expect(sheet.saved()).toHaveLength(before + 2);
  expect(sheet.saved().at(-1)).toMatchObject({ end: '2026-03-04T05:00:00.000', breaks: [{}, {}] });
});

test('the hours are submitted once the disclaimer is agreed to', async () => {
  const sheet = await openSheet(tom);
  await sheet.comesTo('summary', { legalDisclaimer: { agreeTerm: 'I agree' } });
  expect(selectTimesheetV2Overview(sheet.store.getState()).canSubmitTimesheet).toBe(true);
  await sheet.send(TimesheetV2Action.submitTimesheet());
  expect(sheet.store.getState().modal).toMatchObject({ type: 'timesheetV2Disclaimer', forAction: 'submit' });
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
  sheet.backend.control({ lose: { operation: 'SaveTimeComment' } });
  expect(await write('Field trip')).toMatchObject({ type: 'done' });
  expect(shown()).toEqual(['Field trip']);
});

test('a sheet that can’t be read says so, and another try reads it', async () => {
  const sheet = await openSheet(tom, { control: { fail: { operation: 'GetTimesheetOrgUser', text: 'Closed.' } } });
  await waitFor(() => expect(sheet.page.load).toMatchObject({ type: 'error', error: { message: 'Closed.' } }));
  await act(async () => void (await sheet.page.load.refetch()));
  await sheet.comesTo('summary');
});
