import { renderHook } from '@testing-library/react-native';
import { createElement, type PropsWithChildren } from 'react';
import { UserContext } from '#/core/session/contexts';
import type { UserProfile } from '#/core/session/person';
import { useIsV2Clock } from './timeKeeping';

const newer = { organization: { config: { featureFlags: ['USE_TIME_TRACKING_V_2'] } } };
const substitute = { substitute: { substituteSetting: { timeSetting: { canUseAppClock: true } } } };
const employee = { employee: { currentPositions: [null, { employeeCanUseAppTimeClock: true }] } };

test.each([
  ['nobody', undefined, false],
  ['a substitute in a newer organisation', [null, { ...newer, ...substitute }], true],
  ['an employee in a newer organisation', [{}, { ...newer, ...employee }], true],
  ['somebody who clocks in elsewhere', [newer, { ...substitute, ...employee }], false],
])('the newer clock for %s', (_, orgUsers, expected) => {
  const wrapper = ({ children }: PropsWithChildren) =>
    createElement(UserContext, { value: { orgUsers } as unknown as UserProfile }, children);
  expect(renderHook(useIsV2Clock, { wrapper }).result.current).toBe(expected);
});
