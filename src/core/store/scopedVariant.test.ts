/*
 * Makes records with the creators, recognises them by their full type, and takes the scope off
 * again. The last test follows the same path through `modalReducer`, which ignores foreign actions
 * before it descopes its own.
 */
import { logoutAction } from './actions';
import { ModalAction, ModalState, modalReducer } from './modal';
import {
  descope,
  fields,
  groupByVariants,
  isVariantOf,
  scopedVariant,
  variant,
  wrapVariantInScope,
} from './scopedVariant';

test('creators make tagged records, also from those of another union', () => {
  const Step = variant({ pick: (id: string, isLast: boolean) => ({ id, isLast }), write: fields<{ text: string }>() });
  const ClockAction = { ...wrapVariantInScope('@clock', Step), ...scopedVariant('@clock', { reset: {} }) };
  // A creator that serves directly as a press handler is handed the event. One without fields
  // drops its arguments, so the event stays out of the action.
  const press = { nativeEvent: {} };
  const made = [
    ClockAction.pick('7', true),
    ClockAction.write({ text: 'late' }),
    (ClockAction.reset as (event: unknown) => { type: '@clock/reset' })(press),
  ];
  expect(made).toEqual([
    { type: '@clock/pick', id: '7', isLast: true },
    { type: '@clock/write', text: 'late' },
    { type: '@clock/reset' },
  ]);
  expect(made.every(isVariantOf(ClockAction))).toBe(true);
  expect([Step.pick('7', true), { type: '@clock/other' }].some(isVariantOf(ClockAction))).toBe(false);
});

test.each([
  ['@timesheetV2/acceptDialog', 'acceptDialog'],
  ['@clock/flow/pick', 'flow/pick'],
  ['LOGOUT_ACTION', ''],
])('%s without its scope is "%s"', (type, name) => {
  // The cut is at the first slash, so later ones stay in the name; a type without a slash gives an
  // empty name.
  expect(descope({ type, forAction: 'save' })).toEqual({ type: name, forAction: 'save' });
});

test('records are grouped by type in list order', () => {
  const [a, b, c] = [
    { type: 'add', id: 1 },
    { type: 'drop', id: 2 },
    { type: 'add', id: 3 },
  ] as const;
  expect(groupByVariants([a, b, c])).toEqual({ add: [a, c], drop: [b] });
});

test('the dialog opens, closes, and stays through every other action', () => {
  const disclaimer = ModalState.timesheetV2Disclaimer({ text: 'I have …', agreeTerm: 'I agree', forAction: 'save' });
  const open = modalReducer(undefined, ModalAction.setState(disclaimer));
  expect(open).toEqual({ type: 'timesheetV2Disclaimer', text: 'I have …', agreeTerm: 'I agree', forAction: 'save' });
  for (const other of [logoutAction(), { type: '@timesheetV2/close' }]) expect(modalReducer(open, other)).toBe(open);
  for (const end of [ModalAction.close(), ModalAction.setState(ModalState.none())])
    expect(modalReducer(open, end)).toEqual({ type: 'none' });
});
