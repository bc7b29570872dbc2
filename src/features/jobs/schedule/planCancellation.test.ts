/*
 * Checks which days a cancellation sends to the server and how it asks for them. Each case gives
 * planCancellation the assignment's days, the chosen ids and whether single days may be chosen; an
 * expected `dayIds` of undefined means the whole assignment.
 */
import { planCancellation } from './planCancellation';

// At this time the 3rd is over, while the 4th has begun at 8:00 but lasts until 15:00 and so still
// counts as left.
beforeEach(() => jest.useFakeTimers({ now: new Date('2026-03-04T09:00') }));
afterEach(() => jest.useRealTimers());

const day = (date: number, more: object = {}) => ({
  id: `${date}`,
  startDate: `2026-03-0${date}`,
  startTimeLocal: `2026-03-0${date}T08:00:00`,
  endTimeLocal: `2026-03-0${date}T15:00:00`,
  ...more,
});
const [over, today, verified, coming] = [day(3), day(4), day(5, { verifiedAtUtc: '2026-03-04T12:00:00Z' }), day(6)];
/**
 * Both periods fall on the 6th, so the date alone wouldn't tell them apart and the question has to
 * name the period too.
 */
const period = (number: number) => ({
  ...coming,
  id: `period ${number}`,
  positionSchedulePeriod: { id: `${number}`, name: `Period ${number}` },
});
/**
 * Has the same hours as `today`; only the flag takes it out of what is left.
 */
const started = { ...today, canCancel: false };

const usual = 'Are you sure you would like to cancel this assignment?';
const would = (days: string) => `Are you sure you would like to cancel ${days}?`;
const notInPart = 'This assignment can’t be cancelled in part.';

// In the last case one day is chosen, but choosing isn't allowed, so all three are meant. The 3rd
// is settled, which leaves the 4th and 6th: two taken for one chosen brings the warning, and two
// of three means that ids are sent. The 5th isn't one of the days, so the dates read as a range;
// in the third case it is one that stays, and they are listed singly.
test.each([
  ['all of it', [today, coming], undefined, true, undefined, usual],
  ['all of it, by those who may choose', [today, coming], ['4', '6'], true, ['4', '6'], usual],
  [
    'all of it, while it lasts',
    [over, today, verified, coming],
    undefined,
    false,
    ['4', '6'],
    would('March 4,6, 2026'),
  ],
  [
    'all of it, when it is over and partly verified',
    [day(2, { verifiedAtUtc: '2026-03-03T12:00:00Z' }), over],
    undefined,
    true,
    ['3'],
    would('Tue, Mar 3'),
  ],
  ['all of it, when it is over', [day(2), over], undefined, false, undefined, usual],
  ['all of it, on a day that has begun', [started, coming], ['4', '6'], true, ['6'], would('Fri, Mar 6')],
  ['one of its days', [over, today, coming], ['6'], true, ['6'], would('Fri, Mar 6')],
  ['a day that is over itself', [over, today, coming], ['3'], true, ['3'], would('Tue, Mar 3')],
  ['a day that is gone by now', [today], ['6'], true, ['6'], usual],
  ['a period', [period(1), period(2)], ['period 1'], true, ['period 1'], would('Period 1, Fri, Mar 6')],
  [
    'a day, which takes the others along',
    [today, coming],
    ['6'],
    false,
    undefined,
    `${notInPart} ${would('Wed - Fri, Mar 4 - 6')}`,
  ],
  [
    'a day, which takes those along that are left',
    [over, today, coming],
    ['6'],
    false,
    ['4', '6'],
    `${notInPart} ${would('Wed - Fri, Mar 4 - 6')}`,
  ],
])('%s', (_, days, chosenIds, canChoose, dayIds, question) => {
  // An undefined `dayIds` is compared too: the case fails if the plan names ids there.
  expect(planCancellation({ days, chosenIds, canChoose })).toMatchObject({ dayIds, question });
});
