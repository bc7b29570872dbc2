/*
 * Renders the selection pages for somebody who can clock in either of two roles. Each page reads
 * the server data and its own step from the clock context, asks the flow's helpers what may be
 * chosen, and dispatches the pressed row as a ClockAction; no choice is kept here. The roles part
 * on the position page, where the substitute row leads to a different action than a position does.
 */
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { useClockEmployeeAndSubstituteFlowContext, useClockFlowContext } from '../clockContext';
import { ClockAction, employeeAndSubstituteFlow } from '../machine';
import { AssignmentSelector } from './AssignmentSelector';
import { positionItems } from './positionItems';
import { SelectionPage } from './SelectionPage';
import { SimpleSelector } from './SimpleSelector';
import { JobChoice, LocationChoice } from './WorkChoice';

const { canSelectSub, employeeHasMoreInfo, getOrgAssignments, getValidEmployeeIds, subHasMoreInfo } =
  employeeAndSubstituteFlow;

const useServerData = () => useClockFlowContext('employeeAndSubstitute').serverData;
const useStep = useClockEmployeeAndSubstituteFlowContext;

const SelectingEmployee = () => {
  const dispatch = useAppDispatch();
  const serverData = useServerData();
  const step = useStep('selectingEmployee');
  const { employees, substituteInfo } = serverData.userData;
  // An id may belong to an employment or to a substitute membership, so the name is sought in
  // both, employments first. An id found in neither still gets a row, with a blank label.
  const items = getValidEmployeeIds(serverData, step.action).map((id) => ({
    label: (employees.byId[id] ?? substituteInfo.substitutes.byId[id])?.orgName ?? '',
    value: id,
    hasMoreInfo: employeeHasMoreInfo(serverData, step, id),
  }));
  return (
    <SelectionPage title={t('Select Organization')}>
      <SimpleSelector items={items} onSelect={(id) => dispatch(ClockAction.selectEmployee(id))} />
    </SelectionPage>
  );
};

/** The row for the day's assignments, among the ids of positions. */
const SUBSTITUTE = 's';

const SelectingPosition = () => {
  const dispatch = useAppDispatch();
  const serverData = useServerData();
  const step = useStep('selectingPosition');
  const items = positionItems(serverData, step, ({ positionType }) => positionType.name);
  // The extra row goes below the positions. positionItems gives no rows for an id without an
  // employment, so this one can stand alone.
  if (canSelectSub(serverData, step)) {
    const hasMoreInfo = subHasMoreInfo(serverData, step.employeeId);
    items.push({ label: t('Substitute'), value: SUBSTITUTE, hasMoreInfo });
  }
  return (
    <SelectionPage title={t('Select Position')}>
      <SimpleSelector
        items={items}
        onSelect={(id) => dispatch(id === SUBSTITUTE ? ClockAction.selectSub() : ClockAction.selectPosition(id))}
      />
    </SelectionPage>
  );
};

const SelectingJob = () => <JobChoice serverData={useServerData()} step={useStep('selectingJob')} />;
const SelectingLocation = () => <LocationChoice serverData={useServerData()} step={useStep('selectingLocation')} />;

const SelectingAssignment = () => {
  const dispatch = useAppDispatch();
  const serverData = useServerData();
  // The step already holds the employee's id, so the vacancy detail id is enough to send when a
  // row is pressed.
  const { action, employeeId } = useStep('selectingOrgAssignment');
  return (
    <SelectionPage title={t('Select Assignment')}>
      <AssignmentSelector
        subAssignments={getOrgAssignments(serverData, employeeId, action)}
        onSelect={({ vacancyDetailId }) => dispatch(ClockAction.selectOrgAssignment(vacancyDetailId))}
      />
    </SelectionPage>
  );
};

/** The questions to an employee who also stands in for somebody today. */
export const EmployeeAndSubstituteFlow = {
  SelectingEmployee,
  SelectingPosition,
  SelectingJob,
  SelectingLocation,
  SelectingAssignment,
};
