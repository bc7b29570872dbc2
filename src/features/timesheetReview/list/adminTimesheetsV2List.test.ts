/*
 * Plays sequences of actions through the reducer and looks at the state that comes out. The table
 * covers paths that end on the list, with the filters applied, given up or reset on the way; the
 * other tests cover ignored actions and starting anew.
 */
import { ApprovalStatus } from '#/core/api/schema.generated';
import { selectOrgUserAction } from '#/core/store/actions';
import {
  TimesheetV2ListActions as Actions,
  type AdminTimesheetsV2ListState,
  adminTimesheetsV2ListReducer,
} from './adminTimesheetsV2List';

type Step = Parameters<typeof adminTimesheetsV2ListReducer>[1];
/**
 * Folds the actions over the reducer. Without from, the fold still starts at undefined and not at
 * the first action, because the argument is passed explicitly; the reducer's default parameter
 * then supplies the first state.
 */
const run = (steps: Step[], from?: AdminTimesheetsV2ListState) =>
  steps.reduce<AdminTimesheetsV2ListState | undefined>(adminTimesheetsV2ListReducer, from);

const info = {
  limit: 100,
  offset: 0,
  locationIds: [],
  positionTypeIds: [],
  statuses: [],
  exceptions: [],
  includeZeroMinute: true,
  schoolYearId: 'year',
  payCycleId: 'cycle',
  payPeriodId: 'period',
};
/**
 * The shortest way to the list: the year must come first, then the pay cycle and period.
 */
const open: Step[] = [
  Actions.updateSchoolYearId('year'),
  Actions.updatePayInfo({ payCycleId: 'cycle', payPeriodId: 'period' }),
];
const { goToFilters, apply, cancel, reset, goBack, exitFilters, goToLocationPicker, updateLocationIds } = Actions;
/**
 * Ends inside the location picker, which doesn't accept apply or cancel. That is why most cases
 * add goBack first; exitFilters works from the picker itself.
 */
const tickSchool = [goToFilters(), goToLocationPicker(), updateLocationIds(['school'])];

// In the second case the pay info comes first and is ignored, the year is taken, and the pay info
// sent again then opens the list. In the last case the year changes while the filters are open, so
// it counts as an edit and arrives with apply, while the name stays from before.
test.each<[string, Step[], object]>([
  ['a school year and a pay period are chosen', open, info],
  ['a period can’t come before its year', [...open.toReversed(), ...open.slice(1)], info],
  ['nothing was changed', [...open, goToFilters(), apply()], info],
  ['a ticked school was applied', [...open, ...tickSchool, goBack(), apply()], { ...info, locationIds: ['school'] }],
  ['a ticked school was given up', [...open, ...tickSchool, goBack(), cancel()], info],
  ['the edits were reset before they were applied', [...open, ...tickSchool, goBack(), reset(), apply()], info],
  ['the page was opened from the menu meanwhile', [...open, ...tickSchool, exitFilters()], info],
  [
    'an emptied filter was applied',
    [
      ...open,
      ...tickSchool,
      goBack(),
      apply(),
      goToFilters(),
      goToLocationPicker(),
      updateLocationIds([]),
      goBack(),
      apply(),
    ],
    info,
  ],
  [
    'a search went through the filters',
    [...open, Actions.updateName('Novak'), goToFilters(), Actions.updateSchoolYearId('other'), apply()],
    { ...info, name: 'Novak', schoolYearId: 'other' },
  ],
])('the list shows what it should after %s', (_, steps, shown) => {
  expect(run(steps)).toEqual({ type: 'list', info: shown });
});

test('what a state doesn’t accept leaves the very same record', () => {
  const list = run(open);
  for (const action of [Actions.updatePage(2), Actions.updateStatuses([ApprovalStatus.Denied]), goBack(), apply()]) {
    // toBe compares identity: an ignored action must return the same object, not an equal copy.
    expect(run([action], list)).toBe(list);
  }
  // Only the year has been chosen here, so the filters can't be opened yet.
  const needsPayInfo = run(open.slice(0, 1));
  expect(run([goToFilters(), exitFilters()], needsPayInfo)).toBe(needsPayInfo);
});

test('another organisation, or a record of another version, starts anew', () => {
  expect(run([...open, goToFilters(), selectOrgUserAction(null)])).toEqual({ type: 'needsSchoolYear' });
  // The unknown type is replaced before the action is handled, so the same call already takes the
  // school year. The cast is needed because no state has this type.
  expect(run([Actions.updateSchoolYearId('year')], { type: 'grid' } as never)).toEqual({
    type: 'needsPayInfo',
    schoolYearId: 'year',
  });
});
