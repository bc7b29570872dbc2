/*
 * Shows the assignments that are valid for the pending action and dispatches the pressed one.
 */
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { useClockFlowContext, useClockSubstituteFlowContext } from '../clockContext';
import { ClockAction, substituteFlow } from '../machine';
import { AssignmentSelector } from './AssignmentSelector';
import { SelectionPage } from './SelectionPage';

const SelectingAssignment = () => {
  const dispatch = useAppDispatch();
  const { serverData } = useClockFlowContext('activeSubstitute');
  const { action } = useClockSubstituteFlowContext('selectingAssignment');
  // No employee was chosen on an earlier page of this flow, so the assignment has to supply the
  // employee's id along with its own. The employee-and-substitute flow sends the vacancy detail id
  // alone.
  return (
    <SelectionPage title={t('Select Assignment')}>
      <AssignmentSelector
        subAssignments={substituteFlow.getValidAssignments(serverData, action)}
        onSelect={({ employeeId, vacancyDetailId }) =>
          dispatch(ClockAction.selectAssignment({ employeeId, vacancyDetailId }))
        }
      />
    </SelectionPage>
  );
};

/** The question to somebody who only stands in for others. */
export const SubstituteFlow = { SelectingAssignment };
