import { StyleSheet, View } from 'react-native';
import { t } from '#/core/text';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { Clock } from '../Clock';
import { ClockPage } from '../ClockPage';
import { useClockContext } from '../clockContext';
import { Info } from '../Info';
import {
  type CompletedServerData,
  getClockStatus,
  getCurrentInfo,
  getRelevantStatus,
  getShowSwitchJobs,
  type UserData,
} from '../machine';
import { CorrectionsBlurb } from './CorrectionsBlurb';
import { MainActions } from './MainActions';
import { Status } from './Status';
import { SubActions } from './SubActions';
import { Totals } from './Totals';

/** The clock's own page: how long somebody has worked, where they stand, and what they can press. */
export const Main = () => {
  const { serverData } = useClockContext('midFlow').data;
  const { userData, currentClock } = serverData;
  const status = getStatus(serverData);
  const info = getCurrentInfo(serverData);
  const isSubstitute = serverData.type === 'idleSubstitute' || serverData.type === 'activeSubstitute';
  return (
    <ClockPage title={t('Time Clock')}>
      <View style={styles.times}>
        <Totals {...currentClock.totalInfo} />
        <Clock />
      </View>
      <Status {...status} />
      {info && <Info {...info} />}
      <CorrectionsBlurb navKey={userData.type} />
      <MainActions
        expectedAction={currentClock.expectedAction}
        showBreaks={hasBreaks(userData)}
        disabled={status.type === 'idleSub' || status.type === 'noValidIps'}
      />
      <SubActions
        switchDisabled={serverData.type === 'idleSubstitute'}
        showSwitchJobs={isSubstitute || getShowSwitchJobs(serverData, status)}
        orgId={getRelevantStatus(currentClock.statuses)?.orgId}
      />
    </ClockPage>
  );
};

function getStatus({ userData, currentClock: { statuses } }: CompletedServerData) {
  const isEmployee = userData.type === 'employee' || userData.type === 'employeeAndSubstitute';
  const isActiveSubstitute = userData.type === 'activeSubstitute' || userData.type === 'employeeAndSubstitute';
  return getClockStatus({
    statuses,
    employees: isEmployee ? Object.values(userData.employees.byId) : undefined,
    substitutes: isActiveSubstitute ? Object.values(userData.substituteInfo.substitutes.byId) : undefined,
  });
}

/** Whether some of the person's work has breaks that are clocked. */
function hasBreaks(userData: UserData) {
  switch (userData.type) {
    case 'employee':
      return positionsOf(userData).some(({ hideBreaks, isCheckInOnly }) => !hideBreaks && !isCheckInOnly);
    case 'employeeAndSubstitute':
      return positionsOf(userData).some(({ hideBreaks }) => !hideBreaks) || hasAssignmentWithBreaks(userData);
    case 'activeSubstitute':
      return hasAssignmentWithBreaks(userData);
    case 'idleSubstitute':
      return Object.values(userData.substituteInfo.substitutes.byId).some(({ hideBreaks }) => !hideBreaks);
  }
}

type With<Part> = Extract<UserData, { type: Part }>;

const positionsOf = ({ employees }: With<'employee' | 'employeeAndSubstitute'>) =>
  Object.values(employees.byId).flatMap(({ effectivePositions }) => Object.values(effectivePositions.byId));

const hasAssignmentWithBreaks = ({ substituteInfo }: With<'activeSubstitute' | 'employeeAndSubstitute'>) =>
  substituteInfo.currentAssignments.some(
    ({ employeeId }) => substituteInfo.substitutes.byId[employeeId]?.hideBreaks === false,
  );

const styles = StyleSheet.create({
  times: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    gap: getResponsiveValue(12),
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(12),
  },
});
