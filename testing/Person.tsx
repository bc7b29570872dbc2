import type { PropsWithChildren } from 'react';
import { UserContext } from '#/core/session/contexts';
import { useAppSelector } from '#/core/store/rootState';
import { Providers } from './Providers';
import type { Phone } from './startPhone';

const User = ({ children }: PropsWithChildren) => (
  <UserContext value={useAppSelector(({ user }) => user.user) ?? undefined}>{children}</UserContext>
);

/** What stands around every page of a person who has signed in. */
export const Person = ({ phone, children }: PropsWithChildren<{ phone: Phone }>) => (
  <Providers phone={phone}>
    <User>{children}</User>
  </Providers>
);
