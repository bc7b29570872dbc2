import { createContext, type PropsWithChildren, use, useState } from 'react';
import { type RootState, useAppSelector } from '#/core/store/rootState';
import { isAbsenceV2LoadedRoot } from './absenceV2Selectors';

type Read = (state: RootState) => RootState;

const LoadedContext = createContext<Read | undefined>(undefined);

/** Gives the state itself while it holds a form, and afterwards the last one that did. */
function makeRead(): Read {
  let last: RootState | undefined;
  return (state) => {
    if (isAbsenceV2LoadedRoot(state)) last = state;
    if (!last) throw new Error('useLoadedAbsenceV2Selector called while absenceV2 was not loaded');
    return last;
  };
}

/** Stands around the pages of an open absence. On their way out they keep showing it, though it is gone. */
export const LoadedAbsenceV2Provider = ({ children }: PropsWithChildren) => {
  const [read] = useState(makeRead);
  return <LoadedContext value={read}>{children}</LoadedContext>;
};

/** How the pages of an absence read it. `selector` is one of `absenceV2SelectorsMolecule` or of a scoped set. */
export function useLoadedAbsenceV2Selector<Value>(selector: (state: RootState) => Value): Value {
  const read = use(LoadedContext);
  if (!read) throw new Error('useLoadedAbsenceV2Selector called outside of LoadedContext');
  return useAppSelector((state) => selector(read(state)));
}
