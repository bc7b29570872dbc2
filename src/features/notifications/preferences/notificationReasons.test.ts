/*
 * Checks the plain functions behind the notification settings without drawing a page: which
 * reasons a role gets and in what order, which delivery method decides about a switch, and what
 * the first change to a reason contains.
 */
import type { OrgUserRole } from '#/core/api/schema.generated';
import { changePreference, defaultOf, type NotificationReason, setNotificationReasons } from './notificationReasons';

/**
 * Fills in the three fields that the tested functions read. The cast hides that others are absent,
 * so a function that starts to read one more will find undefined here.
 */
const reason = (
  enumValue: string,
  appliesToRole: OrgUserRole,
  methodsOfDelivery: NotificationReason['methodsOfDelivery'] = [],
) => ({ enumValue, appliesToRole, methodsOfDelivery }) as NotificationReason;

// The names stand in the expected order: substitutes get the last reason first, the others keep
// the order of the list. 'es' is expected for none of the roles, and no role gives an empty list.
test.each([
  ['ADMIN_TYPE', 'a ae ar any SUB_AVAILABLE_ASSIGNMENT'],
  ['EMPLOYEE_TYPE', 'e ae any SUB_AVAILABLE_ASSIGNMENT'],
  ['SUBSTITUTE_TYPE', 'SUB_AVAILABLE_ASSIGNMENT s ar any'],
  [null, ''],
] as const)('the reasons of %s are %s', (role, names) => {
  // The null is there because the list may hold empty entries, which must be dropped before their
  // role is read.
  const reasons = [
    reason('a', 'ADMINISTRATOR'),
    reason('e', 'EMPLOYEE'),
    null,
    reason('s', 'REPLACEMENT_EMPLOYEE'),
    reason('ae', 'ADMIN_OR_EMPLOYEE'),
    reason('ar', 'ADMIN_OR_REPLACEMENT'),
    reason('es', 'EMPLOYEE_OR_REPLACEMENT'),
    reason('any', 'ANY'),
    reason('SUB_AVAILABLE_ASSIGNMENT', 'ANY'),
  ];
  expect(
    setNotificationReasons(role, reasons)
      .map(({ enumValue }) => enumValue)
      .join(' '),
  ).toBe(names);
});

/**
 * Both methods belong to the phone's switch but differ in their default, so the result tells which
 * of them was found first.
 */
const push = { method: 'PUSH', default: 'ON' } as const;
const sms = { method: 'SMS', default: 'ALWAYS_ON' } as const;

test('the first way to the phone decides whether its switch is locked', () => {
  expect(defaultOf(reason('a', 'ANY', [push, sms]), 'receiveSmsNotifications')).toBe('ON');
  expect(defaultOf(reason('a', 'ANY', [sms, push]), 'receiveSmsNotifications')).toBe('ALWAYS_ON');
  expect(defaultOf(reason('a', 'ANY', [sms, push]), 'receiveEmailNotifications')).toBeUndefined();
});

test('a reason of which nothing is stored is sent with what the server does by itself', () => {
  // Each default leads to another outcome: 'OFF' becomes false, 'ALWAYS_ON' becomes true, and the
  // 'ON' of the push gives way to the false that was chosen.
  const methods = [push, { method: 'EMAIL', default: 'OFF' }, { method: 'IN_APP', default: 'ALWAYS_ON' }] as const;
  expect(changePreference([], reason('a', 'ANY', [...methods]), 'receiveSmsNotifications', false)).toEqual({
    notificationReasonId: 'a',
    receiveInAppNotifications: true,
    receiveEmailNotifications: false,
    receiveSmsNotifications: false,
  });
});
