import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { FloatingModal } from '#/ui/modals/FloatingModal';
import { AbsenceV2Action, type ParsedAbsence } from '../machine';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { createSelector } from '../screen/createSelector';
import { Dialog } from '../screen/Dialog';
import { DialogButton } from '../screen/DialogButton';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';

const selectAssignedEmployeesText = createSelector(
  [absenceV2SelectorsMolecule.originalVacancies],
  getAssignedEmployeesText,
);

export function ConfirmDelete({ onClose }: { onClose: () => void }) {
  const dispatch = useAppDispatch();
  const assignedEmployeesText = useLoadedAbsenceV2Selector(selectAssignedEmployeesText);
  return (
    <FloatingModal isOpen label={t('Delete absence')} onClose={onClose}>
      {(closeModal) => (
        <Dialog question={t('Are you sure you would like\nto delete this absence?')} lines={assignedEmployeesText}>
          <DialogButton title={t('No')} variant="primary" onPress={() => closeModal()} />
          <DialogButton
            title={t('Yes')}
            variant="danger"
            onPress={() => {
              closeModal();
              dispatch(AbsenceV2Action.userPressedDelete());
            }}
          />
        </Dialog>
      )}
    </FloatingModal>
  );
}

/** Whose work is cancelled with the absence. */
export function getAssignedEmployeesText(vacancies: ParsedAbsence['vacancies'] = {}): string[] {
  const employees = Object.values(vacancies)
    .flatMap(({ details }) => details)
    .flatMap(({ assignment }) => assignment?.employee ?? []);
  const [first, ...others] = new Map(employees.map((employee) => [employee.id, employee])).values();
  if (!first) return [];
  const nameOf = ({ firstName, lastName }: typeof first) => ({ firstName, lastName });
  if (others.length === 0) {
    return [t('The assignment filled by {{firstName}} {{lastName}} will be cancelled.', nameOf(first))];
  }
  return [
    t('The assignments filled by the following employees will be cancelled:'),
    ...[first, ...others].map((employee) => t('• {{firstName}} {{lastName}}', nameOf(employee))),
  ];
}
