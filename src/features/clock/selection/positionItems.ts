/*
 * Builds the rows of the position page for both flows that involve an employee. The caller decides
 * how a position is labelled; the machine's helpers supply its status and whether another question
 * follows.
 */
import { format } from 'date-fns';
import type { ClockEventAction } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { readDate } from '#/core/time/dates';
import { MATERIAL_COMMUNITY_ICON_SET } from '#/ui/theme/MaterialIcon';
import {
  type ClockPosition,
  type EmployeeServerData,
  employeeFlow,
  getPositionsWithDisabledStatus,
  ipIsValidFor,
} from '../machine';
import type { SelectorItem } from './SimpleSelector';

/**
 * Just the two fields that are read here, so the position steps of both flows fit.
 */
interface Step {
  action: ClockEventAction;
  employeeId: string;
}

/** The positions of a membership. One that can't be chosen says why. */
export function positionItems(
  serverData: EmployeeServerData,
  step: Step,
  labelOf: (position: ClockPosition) => string,
): SelectorItem[] {
  const { userData, currentClock } = serverData;
  const { checkInState, statuses } = currentClock;
  const { action, employeeId } = step;
  const employee = userData.employees.byId[employeeId];
  // Without an employment under this id there are no rows, but the caller may still add its own.
  if (!employee) return [];

  const describeCheckIn = (positionId: string) => {
    // The list may have empty entries, hence the optional access. If no time is found, the text is
    // a plain "Checked in".
    const checkIns = checkInState.find((one) => one.employeeId === employeeId)?.all;
    const time = checkIns?.find((checkIn) => checkIn?.positionId === positionId)?.checkInTimeLocal;
    return time ? t('Checked in at {{time}}', { time: format(readDate(time), 'h:mm a') }) : t('Checked in');
  };
  // The status flags are split off before the label is made. A check-in today takes precedence
  // over the remote block, so a position with both shows the check mark; with neither, spreading a
  // falsy value adds no fields.
  return getPositionsWithDisabledStatus(employee, action, checkInState, ipIsValidFor(statuses, employeeId)).map(
    ({ checkedInToday, ipDisabled, ...position }) => ({
      label: labelOf(position),
      value: position.id,
      hasMoreInfo: employeeFlow.positionHasMoreInfo(serverData, step, position.id),
      ...(checkedInToday
        ? {
            subLabel: describeCheckIn(position.id),
            icon: { set: MATERIAL_COMMUNITY_ICON_SET, name: 'check-circle' as const },
          }
        : ipDisabled && {
            subLabel: t('Remote {{actionVerb}} in disabled for this position.', {
              actionVerb: position.isCheckInOnly ? 'check' : 'clock',
            }),
            icon: { set: MATERIAL_COMMUNITY_ICON_SET, name: 'cancel' as const },
          }),
    }),
  );
}
