import type { ReactNode } from 'react';

/** Of both looks of `ListRow`. */
export type ListRowProps = {
  onPress: () => void;
  /** What can be done with the row. */
  menuOpts?: readonly { text: string; handler: () => void }[];
  /** Something is being done with it. */
  isBusy?: boolean;
  children: ReactNode;
};
