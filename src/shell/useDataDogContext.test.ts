/*
 * Checks when useDataDogContext reports the person to monitoring, by changing the organisation and
 * the login email one after the other and comparing all calls at the end.
 */
import { act } from '@testing-library/react-native';
import type { GetMyUserAccessQuery } from '#/core/access/operations.generated';
import type { OrgUser } from '#/core/session/person';
import { selectOrgUserAction } from '#/core/store/actions';
import * as monitoring from '#/device/monitoring';
import { renderHookOn } from '#testing/renderHookOn';
import { startPhone } from '#testing/startPhone';
import { useDataDogContext } from './useDataDogContext';

test('the monitoring service hears of another record of the person, not of another organisation alone', () => {
  const setMonitoredUser = jest.spyOn(monitoring, 'setMonitoredUser');
  const phone = startPhone();
  const select = (orgId: string) => act(() => void phone.store.dispatch(selectOrgUserAction({ orgId } as OrgUser)));
  const answer = (loginEmail: string) =>
    ({ userAccess: { me: { user: { id: '7', loginEmail } } } }) as GetMyUserAccessQuery;

  // Selected before the hook first renders, so the first report already carries organisation 10.
  select('10');
  const { rerender } = renderHookOn(phone, useDataDogContext, answer('ann@school.test'));
  // Adds no call by itself. The new email then causes the second report, which carries
  // organisation 20 although the id is still 7.
  select('20');
  rerender(answer('anna@school.test'));
  expect(setMonitoredUser.mock.calls).toEqual([
    [{ id: '7', email: 'ann@school.test', extraInfo: { orgId: '10' } }],
    [{ id: '7', email: 'anna@school.test', extraInfo: { orgId: '20' } }],
  ]);
});
