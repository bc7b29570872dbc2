import type { ReactNode } from 'react';

export interface RowAction {
  text: string;
  handler: () => unknown;
  /** Of its button where the row is swiped; red unless it is named. */
  color?: string;
  /** A swiped row returns to its place only when the handler's promise has settled. */
  staysOpen?: boolean;
}

/** Of both looks of `ListRow`. */
export type ListRowProps = {
  onPress: () => void;
  /** What can be done with the row. */
  menuOpts?: readonly RowAction[];
  /** Something is being done with it. */
  isBusy?: boolean;
  children: ReactNode;
};
