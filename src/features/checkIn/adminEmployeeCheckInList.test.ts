/*
 * Runs the check-in list's reducer through each pairing of its five states with its actions, and
 * checks which pairs lead somewhere and which leave the state alone. Separate tests cover a change
 * of organisation and the passing of midnight, for which the clock is faked, since the starting
 * state depends on today's date.
 */
import { selectOrgUserAction } from '#/core/store/actions';
import {
  AdminEmployeeCheckInListActions as Actions,
  findCurrentDay,
  adminEmployeeCheckInListReducer as reduce,
  AdminEmployeeCheckInListState as State,
} from './adminEmployeeCheckInList';

beforeEach(() => jest.useFakeTimers({ now: new Date('2027-03-08T09:00:00') }));
afterEach(() => jest.useRealTimers());

const initial = { date: '2027-03-08', limit: 100, offset: 0, locationIds: [], positionTypeIds: [] };
/**
 * Differs from the initial record in day, offset and schools, so a step that starts anew can't be
 * mistaken for one that keeps the list.
 */
const info = { ...initial, date: '2027-03-05', offset: 200, locationIds: ['1', '2'] };
/**
 * The empty locationIds are a change too: applying them must replace ['1', '2'], not leave these
 * in place.
 */
const editing = { originalInfo: info, newValues: { locationIds: [], positionTypeIds: ['7'] } };
const { originalInfo, newValues } = editing;
const checkInReportItem = { employeeId: '5', firstName: 'Ann', lastName: 'Lee', present: true } as never;

/**
 * The order of these keys is the order of the expected columns below, which are matched by index.
 */
const states = {
  list: State.list({ info }),
  filters: State.filters(editing),
  detail: State.detail({ checkInReportItem }),
  locationPicker: State.locationPicker(editing),
  positionTypePicker: State.positionTypePicker(editing),
};
const start = State.list({ info: initial });
const left = State.list({ info });
/**
 * Marks a pair in which the action means nothing to that state.
 */
const same = undefined;

// What becomes of the list, the filters, the detail, and the pickers of schools and position types.
test.each([
  [Actions.goToList(), [start, start, start, same, same]],
  [Actions.goToFilters(), [State.filters({ originalInfo: info, newValues: {} }), same, same, same, same]],
  [
    Actions.updateDate('2027-03-01'),
    [
      State.list({ info: { ...info, date: '2027-03-01' } }),
      State.list({ info: { ...info, date: '2027-03-01' } }),
      same,
      same,
      same,
    ],
  ],
  [Actions.cancel(), [same, left, same, same, same]],
  [Actions.reset(), [same, State.filters({ originalInfo: initial, newValues: {} }), same, same, same]],
  [Actions.apply(), [same, State.list({ info: { ...info, ...newValues } }), same, same, same]],
  [Actions.goBack(), [same, left, start, states.filters, states.filters]],
  [Actions.exitFilters(), [same, left, same, left, left]],
  [
    Actions.updateLocationIds(['3']),
    [same, same, same, State.locationPicker({ originalInfo, newValues: { ...newValues, locationIds: ['3'] } }), same],
  ],
  [
    Actions.updatePositionTypeIds(['8']),
    [
      same,
      same,
      same,
      same,
      State.positionTypePicker({ originalInfo, newValues: { ...newValues, positionTypeIds: ['8'] } }),
    ],
  ],
  [
    Actions.requestMore(),
    [State.list({ info: { ...info, offset: 300 } }), State.list({ info: { ...info, offset: 300 } }), same, same, same],
  ],
  [
    Actions.resetList(),
    [State.list({ info: { ...info, offset: 0 } }), State.list({ info: { ...info, offset: 0 } }), same, same, same],
  ],
  [
    Actions.updatePresence(false),
    [same, State.filters({ originalInfo, newValues: { ...newValues, present: false } }), same, same, same],
  ],
  [Actions.goToDetail({ checkInReportItem }), [states.detail, same, same, same, same]],
  [Actions.goToLocationPicker(), [same, states.locationPicker, same, same, same]],
  [Actions.goToPositionTypePicker(), [same, states.positionTypePicker, same, same, same]],
])('%j', (action, expected) => {
  // An ignored action must return the very same object, hence toBe. Where a change is expected,
  // the state's type is put on both sides only so that a failure tells which column it was.
  Object.values(states).forEach((state, index) => {
    const next = reduce(state, action);
    if (expected[index]) expect([state.type, next]).toEqual([state.type, expected[index]]);
    else expect(next).toBe(state);
  });
});

test('another organisation starts anew, and other actions change nothing', () => {
  expect(reduce(states.filters, selectOrgUserAction(null))).toEqual(start);
  // The bare name lacks the scope that the real action's type carries, so the reducer doesn't take
  // it for its own.
  expect(reduce(states.filters, { type: 'goToList' })).toBe(states.filters);
});

// The order of the two findCurrentDay calls matters. The first finds the 8th equal to the
// remembered today, moves that on to the 9th and returns it. For the second, the 8th is no longer
// the remembered day, so it counts as chosen and stays.
test('today’s list goes on with today in an app that is open for days, and a chosen day stays', () => {
  const opened = reduce(undefined, Actions.goToList());
  if (opened.type !== 'list') throw new Error(opened.type);
  jest.setSystemTime(new Date('2027-03-09T07:00:00'));
  expect(findCurrentDay(opened.info)).toBe('2027-03-09');
  expect(findCurrentDay({ ...opened.info, date: '2027-03-08' })).toBe('2027-03-08');
  expect(reduce(states.detail, Actions.goBack())).toEqual(State.list({ info: { ...initial, date: '2027-03-09' } }));
});
