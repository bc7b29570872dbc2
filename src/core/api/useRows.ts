import { useMemo } from 'react';

/** An answer's list without its empty rows. It is the same list until the answer changes. */
export const useRows = <Row>(rows: readonly (Row | null)[] | null | undefined): Row[] =>
  useMemo(() => rows?.filter((row) => row !== null) ?? [], [rows]);
