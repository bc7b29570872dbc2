import type { PropsWithChildren } from 'react';

/** What the menu holds. Phones take a closed menu out of reach by themselves. */
export const MenuContent = ({ children }: PropsWithChildren) => children;
