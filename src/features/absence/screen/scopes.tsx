import { createContext, type PropsWithChildren, use } from 'react';
import { rememberRecent } from '#/core/utils/remember';
import type { AbsenceVacancyDetailId } from '../machine';

/** What a part of a page is about. */
interface AbsenceScope {
  date?: string;
  positionId?: string;
  detailId?: AbsenceVacancyDetailId;
}

/** What a component reads by where it stands: the day, position or shift itself, or the selectors for it. */
export type Molecule<Value> = (scope: AbsenceScope) => Value;

const ScopeContext = createContext<AbsenceScope>({});

export const useMolecule = <Value,>(molecule: Molecule<Value>): Value => molecule(use(ScopeContext));

const Scope = ({ children, ...inner }: PropsWithChildren<AbsenceScope>) => (
  <ScopeContext value={{ ...use(ScopeContext), ...inner }}>{children}</ScopeContext>
);

export const AbsenceV2DateProvider = ({ date, children }: PropsWithChildren<{ date: string }>) => (
  <Scope date={date}>{children}</Scope>
);

export const AbsenceV2PositionIdProvider = ({ positionId, children }: PropsWithChildren<{ positionId: string }>) => (
  <Scope positionId={positionId}>{children}</Scope>
);

export const AbsenceV2VacancyDetailIdProvider = ({
  index,
  children,
}: PropsWithChildren<{ index: AbsenceVacancyDetailId }>) => <Scope detailId={index}>{children}</Scope>;

/** One shift of a vacancy. */
export interface VacancyDetailInfo {
  date: string;
  id: AbsenceVacancyDetailId;
}

/** For the choice of a substitute: for one shift, or without one for the whole vacancy. */
export const AbsenceV2AssignSubstituteProvider = ({
  positionId,
  detailInfo,
  children,
}: PropsWithChildren<{ positionId: string; detailInfo?: VacancyDetailInfo }>) => (
  <Scope positionId={positionId} date={detailInfo?.date} detailId={detailInfo?.id}>
    {children}
  </Scope>
);

function given<Value>(value: Value | undefined, message: string): Value {
  if (!value) throw new Error(message);
  return value;
}

export const absenceV2DateMolecule: Molecule<string> = ({ date }) =>
  given(date, 'absenceV2DateMolecule accessed outside of dateScope');

export const absenceV2PositionIdMolecule: Molecule<string> = ({ positionId }) =>
  given(positionId, 'positionIdMolecule used outside of scope');

export const absenceV2VacancyDetailIdMolecule: Molecule<AbsenceVacancyDetailId> = ({ detailId }) =>
  given(detailId, 'absenceV2VacancyDetailMolecule accessed outside of vacancyDetailScope');

export const absenceV2MaybeVacancyDetailInfoMolecule: Molecule<VacancyDetailInfo | undefined> = ({ date, detailId }) =>
  date && detailId ? { date, id: detailId } : undefined;

/** A long leave has some hundred days and shifts, of which a page shows a few at a time. */
const keptSets = 400;

/** Selectors that are made once for the same scoped values, and shared by all who read them. */
export function scopedSelectors<Values extends readonly unknown[], Selectors>(make: (...values: Values) => Selectors) {
  // Ids of shifts are records that are made again and again, so they are compared by what they hold.
  const sets = rememberRecent(keptSets, (key: string) => make(...(JSON.parse(key) as Values)));
  return (...values: Values) => sets(JSON.stringify(values));
}
