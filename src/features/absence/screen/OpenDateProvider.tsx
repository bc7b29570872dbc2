import { type PropsWithChildren, useState } from 'react';
import { absenceV2SelectorsMolecule } from './absenceV2Selectors';
import { useLoadedAbsenceV2Selector } from './LoadedAbsenceV2Provider';
import { AbsenceV2DateProvider } from './scopes';

/**
 * Stands around what was opened for a day. Where this one shared its details with others, it stays with these, though the day
 * itself may have been settled since.
 */
export function OpenDateProvider({ date, children }: PropsWithChildren<{ date: string }>) {
  const shared = useLoadedAbsenceV2Selector(absenceV2SelectorsMolecule.sharedDates);
  const [wasShared] = useState(shared.includes(date));
  return <AbsenceV2DateProvider date={(wasShared && shared[0]) || date}>{children}</AbsenceV2DateProvider>;
}
