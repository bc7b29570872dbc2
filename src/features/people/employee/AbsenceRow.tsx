import { EmployeeAbsenceListItem } from '#/ui/absences/EmployeeAbsenceListItem';
import type { ListedAbsence } from '#/ui/absences/useItem';
import { SectionRow } from '../person/SectionRow';

type Props = {
  absence: ListedAbsence;
  /** Only for those who may change absences. */
  onPress?: (id: string) => void;
};

/** An absence of the person. */
export const AbsenceRow = ({ absence, onPress }: Props) => (
  <SectionRow onPress={onPress && (() => onPress(absence.id))}>
    <EmployeeAbsenceListItem absence={absence} />
  </SectionRow>
);
