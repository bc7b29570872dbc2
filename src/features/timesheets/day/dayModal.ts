import { createContext, use } from 'react';
import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';
import type { EntryId, LocalId } from '../machine';

/** A break that is only made once a time was chosen for it. */
export const NEW_BREAK = 'new';

interface TimeTarget {
  entryId: EntryId;
  /** Missing for the entry's own time. */
  breakId?: LocalId | typeof NEW_BREAK;
  /** The organisation keeps another time than was typed. */
  onChange?: (kept: number, typed: number) => void;
}

/** Which dialog stands over the day. */
export type DayModalState = VariantOf<typeof DayModalState>;
export const DayModalState = variant({
  none: {},
  position: fields<{ entryId: EntryId }>(),
  job: fields<{ entryId: EntryId }>(),
  span: fields<TimeTarget & { target: 'start' | 'end' }>(),
  duration: fields<TimeTarget>(),
});

export const DayModalContext = createContext<((modal: DayModalState) => void) | undefined>(undefined);

/** For the rows of the day: they open its dialogs. */
export function useSetDayScreenModal() {
  const setModal = use(DayModalContext);
  if (!setModal) throw new Error('useDayScreenContext was called outside of provider.');
  return setModal;
}
