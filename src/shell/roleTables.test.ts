/*
 * Runs five rows through the feature filter and then the permission filter, and checks what
 * becomes of each and in which order.
 */
import { PermissionEnum } from '#/core/api/schema.generated';
import { type Conditions, makeNavigationFilter, permittedRows, showWhen } from './roleTables';

test('a row stays, acts instead of opening its page, or goes, and keeps its place', () => {
  const action = jest.fn();
  const instead = (when: 'clock' | 'presence') => ({ type: 'showOrAction' as const, when, action });
  const rows: (Conditions & { name: string })[] = [
    { name: 'acts', predicate: instead('presence') },
    { name: 'for all', permission: [] },
    { name: 'without the feature', predicate: showWhen('presence') },
    { name: 'with the feature', predicate: instead('clock') },
    { name: 'without permission', permission: [PermissionEnum.AbsVacSave], predicate: instead('presence') },
  ];
  // With only the clock feature and every permission refused, the third row goes for want of its
  // feature. The last one passes the first filter as an action, then falls to its permission.
  const filtered = permittedRows(makeNavigationFilter(['clock'])(rows), () => false);
  expect(filtered).toEqual([
    { type: 'actionOnly', value: rows[0], action },
    { type: 'enabled', value: rows[1] },
    { type: 'enabled', value: rows[3] },
  ]);
});
