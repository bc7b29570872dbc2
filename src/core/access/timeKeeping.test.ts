import { renderHook } from '@testing-library/react-native';
import { createElement, type PropsWithChildren } from 'react';
import { UserContext } from '#/core/session/contexts';
import type { UserProfile } from '#/core/session/person';
import { useIsV2Clock } from './timeKeeping';

const v2 = { organization: { config: { featureFlags: ['USE_TIME_TRACKING_V_2'] } } };
const substitute = { substitute: { substituteSetting: { timeSetting: { canUseAppClock: true } } } };
const employee = { employee: { currentPositions: [null, { employeeCanUseAppTimeClock: true }] } };

test.each([
  ['nobody', undefined, false],
  ['a substitute in a V2 organisation', [null, { ...v2, ...substitute }], true],
  ['an employee in a V2 organisation', [{}, { ...v2, ...employee }], true],
  ['somebody who clocks in elsewhere', [v2, { ...substitute, ...employee }], false],
])('the V2 clock for %s', (_, orgUsers, expected) => {
  const wrapper = ({ children }: PropsWithChildren) =>
    createElement(UserContext, { value: { orgUsers } as unknown as UserProfile }, children);
  expect(renderHook(useIsV2Clock, { wrapper }).result.current).toBe(expected);
});
