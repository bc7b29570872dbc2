import { renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Person } from './Person';
import type { Phone } from './startPhone';

/** Runs a hook on a phone that the test has started, without a page. */
export function renderHookOn<Result, Props>(phone: Phone, hook: (props: Props) => Result, initialProps?: Props) {
  const wrapper = ({ children }: PropsWithChildren) => <Person phone={phone}>{children}</Person>;
  return { ...phone, ...renderHook(hook, { wrapper, initialProps }) };
}
