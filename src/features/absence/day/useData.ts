import type { RootState } from '#/core/store/rootState';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { useMolecule } from '../screen/scopes';
import { absenceDayDetailsMolecule } from './absenceDayDetailsMolecule';

type Selectors = ReturnType<typeof absenceDayDetailsMolecule>;

/** One of the things that a day's rows show: a row is drawn again only when its own changes. */
export function useData<Field extends keyof Selectors>(field: Field) {
  const select: (state: RootState) => unknown = useMolecule(absenceDayDetailsMolecule)[field];
  return useLoadedAbsenceV2Selector(select) as ReturnType<Selectors[Field]>;
}
