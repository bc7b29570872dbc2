/*
 * Tests the shared position reader with fake timers and a phone whose answers are held back until
 * a test gives them. The reader keeps its state in the module, so each test ends its watching,
 * which resets the position and the memory of having asked.
 */
import * as location from '#/device/location';
import { getFreshPosition, getPosition, watchPosition } from './position';

const here = { latitude: 44.9, longitude: -93.2 };
const there = { latitude: 45, longitude: -93 };
/**
 * Advancing by nothing still lets pending promises run.
 */
const settled = () => jest.advanceTimersByTimeAsync(0);

/** The phone answers when the test wants it to. */
function holdReadings() {
  const answers: ((coordinates: location.Coordinates) => void)[] = [];
  const read = jest.spyOn(location, 'readPosition');
  // The answers are kept in the order of the requests, so index 1 belongs to the second reading.
  read.mockImplementation(() => new Promise((resolve) => void answers.push(resolve)));
  read.mockClear();
  return answers;
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(location, 'askForLocationAccess').mockResolvedValue(true);
  jest.spyOn(location, 'hasLocationAccess').mockResolvedValue(true);
});

test('all pages share one reader, which asks for one position at a time', async () => {
  const readings = holdReadings();
  const leave = [watchPosition(() => {}), watchPosition(() => {})];
  // Nine seconds are still within the 15 seconds a reading may take, so the confirmation joins the
  // first request instead of starting another.
  await jest.advanceTimersByTimeAsync(9_000);
  const confirmed = getFreshPosition();
  expect(readings).toHaveLength(1);
  readings[0]?.(here);
  expect(await confirmed).toEqual(here);
  expect(getPosition()).toEqual({ coordinates: here, permissionCheckFailed: false });
  expect(await getFreshPosition()).toEqual(here);

  // The reader rests for 2.5 seconds after an answer, then asks for the second time.
  await jest.advanceTimersByTimeAsync(2_500);
  expect(readings).toHaveLength(2);
  for (const end of leave) end();
  // This answer arrives after both pages have left. It must neither become the known position nor
  // start another round.
  readings[1]?.(there);
  await jest.advanceTimersByTimeAsync(60_000);
  expect(readings).toHaveLength(2);
  expect(getPosition().coordinates).toBeUndefined();
});

test('a phone that finds no position says so, and tries again', async () => {
  const readings = holdReadings();
  const leave = watchPosition(() => {});
  await jest.advanceTimersByTimeAsync(15_000);
  expect(getPosition()).toEqual({ permissionCheckFailed: true });
  // The limit ended the first reading after 15 seconds, so the next one starts at 17.5 seconds.
  await jest.advanceTimersByTimeAsync(2_500);
  readings[1]?.(here);
  await settled();
  expect(getPosition()).toEqual({ coordinates: here, permissionCheckFailed: false });
  leave();
});

test('who said no is not asked again while the page is open', async () => {
  const ask = jest.spyOn(location, 'askForLocationAccess').mockResolvedValue(false);
  jest.spyOn(location, 'hasLocationAccess').mockResolvedValue(false);
  ask.mockClear();
  const leave = watchPosition(() => {});
  // Ten seconds hold four more rounds after the first, and those check the access without asking.
  await jest.advanceTimersByTimeAsync(10_000);
  expect(getPosition()).toEqual({ permissionCheckFailed: true });
  expect(ask).toHaveBeenCalledTimes(1);
  leave();
});
