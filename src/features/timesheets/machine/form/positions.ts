import { readDate } from '#/core/time/dates';
import { Option } from '../Option';
import { isWithin } from '../payPeriod';
import type { FocusedState } from '../TimesheetV2State';
import type { EntryId, PositionInformation } from './DayForm';
import { modifyPositionInformation } from './modifyForm';
import { type EffectivePosition, getCurrentPositionId, getEffectivePositions } from './timeSetting';

/** Where somebody works who has chosen the position: its location, and the job that is its main one on that day. */
export function getDefaultPositionInformation(
  date: Date,
  position: EffectivePosition | null | undefined,
  locationId?: string,
): PositionInformation | undefined {
  const locations = position?.locations ?? [];
  const location = locationId === undefined ? locations[0] : locations.find((one) => one?.id === locationId);
  const jobs = position?.effectivePositionJobs ?? [];
  const job = (jobs.find((one) => one?.isPrimary && isWithin(date, one)) ?? jobs[0])?.job;
  return position && location && job ? { positionId: position.id, locationId: location.id, jobId: job.id } : undefined;
}

export const getDay = ({ view }: Pick<FocusedState, 'view'>) => readDate(view.day.date);

/** Those that somebody has on the open day: one that has ended may bear the same name. */
export function getPositionsOfDay(state: Pick<FocusedState, 'view' | 'timesheetUser'>) {
  const positions = Object.values(getEffectivePositions(state));
  const current = positions.filter((one) => isWithin(getDay(state), one));
  return current.length > 0 ? current : positions;
}

/** The choice is the position's id, a comma and the location's. */
export function selectPosition<State extends FocusedState>(
  state: State,
  { entryId, positionId: choice }: { entryId: EntryId; positionId: string },
) {
  const [positionId = '', locationId] = choice.split(',');
  const chosen = getDefaultPositionInformation(getDay(state), getEffectivePositions(state)[positionId], locationId);
  return modifyPositionInformation(state, entryId, () => (chosen ? Option.some({ value: chosen }) : Option.none()));
}

export function selectJob<State extends FocusedState>(
  state: State,
  { entryId, jobId }: { entryId: EntryId; jobId: string },
) {
  const position = getEffectivePositions(state)[getCurrentPositionId(state, entryId) ?? ''];
  const isOffered = position?.effectivePositionJobs?.some(
    (one) => one?.job?.id === jobId && isWithin(getDay(state), one),
  );
  return modifyPositionInformation(state, entryId, (current) =>
    current && isOffered ? Option.some({ value: { ...current, jobId } }) : Option.none(),
  );
}
