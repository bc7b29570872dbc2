import { createRowHeights } from './rowHeights';

export type ListPlace = ReturnType<typeof createListPlace>;

/** Remembers where a `LongList` stands: one that is given the same place later begins there again. */
export function createListPlace() {
  let last: { question?: string; offset: number } = { offset: 0 };
  return {
    heights: createRowHeights(),
    /** Another search begins at the top. */
    find(question?: string) {
      if (last.question !== question) last = { question, offset: 0 };
      return last.offset;
    },
    leave(offset: number) {
      last.offset = offset;
    },
  };
}
