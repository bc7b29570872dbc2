/*
 * Draws the job and location pages for both flows that involve an employee. The step comes in as a
 * prop because the two flows read theirs through different context hooks.
 */
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { ClockAction, type CollectedInformation, type EmployeeServerData, employeeFlow } from '../machine';
import { SelectionPage } from './SelectionPage';
import { SimpleSelector } from './SimpleSelector';

/**
 * Extract narrows the union of steps to the one with this type, so a page can't be handed the step
 * of another question.
 */
type Props<Step> = {
  serverData: EmployeeServerData;
  step: Extract<CollectedInformation, { type: Step }>;
};

/**
 * Gives undefined when the employee or the position isn't in the server data; the pages then show
 * no rows instead of throwing.
 */
const getPosition = ({ serverData, step }: Props<'selectingJob'> | Props<'selectingLocation'>) =>
  serverData.userData.employees.byId[step.employeeId]?.effectivePositions.byId[step.positionId];

/** Which of a position's jobs it is for. */
export const JobChoice = (props: Props<'selectingJob'>) => {
  const { serverData, step } = props;
  const dispatch = useAppDispatch();
  const items = Object.values(getPosition(props)?.jobs.byId ?? {}).map(({ id, name }) => ({
    label: name,
    value: id,
    hasMoreInfo: employeeFlow.jobHasMoreInfo(serverData, step, id),
  }));
  return (
    <SelectionPage title={t('Select Job')}>
      <SimpleSelector items={items} onSelect={(id) => dispatch(ClockAction.selectJob(id))} />
    </SelectionPage>
  );
};

/** At which of a position's schools. */
export const LocationChoice = (props: Props<'selectingLocation'>) => {
  const dispatch = useAppDispatch();
  // No row gets an arrow, since no further choice follows a location.
  const items = Object.values(getPosition(props)?.locations.byId ?? {}).map(({ id, name }) => ({
    label: name,
    value: id,
    hasMoreInfo: false,
  }));
  return (
    <SelectionPage title={t('Select Location')}>
      <SimpleSelector items={items} onSelect={(id) => dispatch(ClockAction.selectLocation(id))} />
    </SelectionPage>
  );
};
