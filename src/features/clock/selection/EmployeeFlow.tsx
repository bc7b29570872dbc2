/*
 * Turns each step of an employee's selection into a page of rows. The pages take the server data
 * and the current step from the clock context and report a press as a ClockAction, so what comes
 * next is decided outside these components. For organisations and positions, employeeFlow tells
 * here whether another question follows; the job and location pages are shared components that get
 * their step as a prop.
 */
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { useClockEmployeeFlowContext, useClockFlowContext } from '../clockContext';
import { ClockAction, employeeFlow } from '../machine';
import { positionItems } from './positionItems';
import { SelectionPage } from './SelectionPage';
import { SimpleSelector } from './SimpleSelector';
import { JobChoice, LocationChoice } from './WorkChoice';

const useServerData = () => useClockFlowContext('employee').serverData;

const SelectingEmployee = () => {
  const dispatch = useAppDispatch();
  const serverData = useServerData();
  const step = useClockEmployeeFlowContext('selectingEmployee');
  const items = employeeFlow.getValidEmployees(serverData, step.action).map(({ id, orgName }) => ({
    label: orgName,
    value: id,
    hasMoreInfo: employeeFlow.employeeHasMoreInfo(serverData, step, id),
  }));
  return (
    <SelectionPage title={t('Select Organization')}>
      <SimpleSelector items={items} onSelect={(id) => dispatch(ClockAction.selectEmployee(id))} />
    </SelectionPage>
  );
};

const SelectingPosition = () => {
  const dispatch = useAppDispatch();
  const serverData = useServerData();
  const step = useClockEmployeeFlowContext('selectingPosition');
  // The title tells positions of one type apart: the type "Teacher" with the title "Grade 3" reads
  // "Teacher (Grade 3)", and without a title just "Teacher".
  const items = positionItems(serverData, step, ({ positionType, title }) =>
    title ? `${positionType.name} (${title})` : positionType.name,
  );
  return (
    <SelectionPage title={t('Select Position')}>
      <SimpleSelector items={items} onSelect={(id) => dispatch(ClockAction.selectPosition(id))} />
    </SelectionPage>
  );
};

/**
 * The hooks run while the props are built, unconditionally and in the same order on each render,
 * as React requires.
 */
const SelectingJob = () => (
  <JobChoice serverData={useServerData()} step={useClockEmployeeFlowContext('selectingJob')} />
);

const SelectingLocation = () => (
  <LocationChoice serverData={useServerData()} step={useClockEmployeeFlowContext('selectingLocation')} />
);

/** The questions to somebody who clocks as an employee. */
export const EmployeeFlow = { SelectingEmployee, SelectingPosition, SelectingJob, SelectingLocation };
