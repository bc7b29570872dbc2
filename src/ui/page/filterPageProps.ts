import type { ReactNode } from 'react';

/** Of both looks of `FilterPage`. */
export type FilterPageProps = {
  /** The rows with what can be chosen. */
  children: ReactNode;
  /** What was chosen since the page opened no longer counts. The Android look does this by the phone's back button. */
  onCancel: () => void;
  onReset: () => void;
  onApply: () => void;
  /** What the Android look calls it. */
  applyLabel?: string;
};
