/*
 * Puts the clock page together from the server data of the running clock: the status, the totals,
 * the main buttons and the links below them. What the person may do is worked out here and handed
 * down as plain flags, so the buttons know nothing of employees and substitutes. Clocking in has a
 * check of its own, which may first ask for the end of earlier work and then takes over the
 * dispatch from the button.
 */
import { format } from 'date-fns';
import { Alert, StyleSheet, View } from 'react-native';
import { ClockEventAction } from '#/core/api/schema.generated';
import { V2ClockRoutes } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { readDate } from '#/core/time/dates';
import { notify } from '#/ui/notify';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { Clock } from '../Clock';
import { ClockPage } from '../ClockPage';
import { useClockContext } from '../clockContext';
import { isCorrected, selectCorrectionStatuses } from '../corrections/correctionStatuses';
import { Info } from '../Info';
import {
  ClockAction,
  type CompletedServerData,
  findForgottenEnd,
  findSubstituteWork,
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
  const clock = useClockContext('midFlow');
  const { serverData } = clock.data;
  const { userData, currentClock } = serverData;
  const status = getStatus(serverData);
  const info = getCurrentInfo(serverData);
  const isSubstitute = serverData.type === 'idleSubstitute' || serverData.type === 'activeSubstitute';
  // The type check comes first because it narrows serverData to the kind whose currentAssignments
  // can be read. An idle substitute therefore counts as having none.
  const hasAssignments =
    serverData.type === 'activeSubstitute' && serverData.userData.substituteInfo.currentAssignments.length > 0;
  // Whoever isn't purely a substitute can begin regardless of assignments. An active substitute
  // with an empty list cannot: that closes Clock In and Switch Jobs, but leaves Clock Out open for
  // work still running.
  const canBegin = !isSubstitute || hasAssignments;
  const dispatch = useAppDispatch();
  const navigation = useTypedNavigation();

  /** Who is still clocked in since an earlier day is asked for its end first, and needn't know it. */
  const mayClockIn = () => {
    const end = findForgottenEnd(serverData);
    // The match is by identity, so findForgottenEnd has to return the very object that the
    // correction status holds; a copy would never be found.
    const correction = selectCorrectionStatuses(clock).find(({ availableCorrection }) => availableCorrection === end);
    if (!end || (correction && isCorrected(correction))) return true;
    const sayWhatStaysOpen = () =>
      notify({
        alertType: 'warn',
        title: t('Your clock-out of {{day}} is still missing.', { day: format(readDate(end.clockIn), 'EEEE') }),
        description: t('Please tell your school office when you left.'),
      });
    // There is no correction to send the person to, or it has failed for good. They are told what
    // stays open and may clock in all the same, since holding them back would leave them with no
    // way on.
    if (!correction || correction.state?.status.type === 'irrecoverableError') {
      sayWhatStaysOpen();
      return true;
    }
    // The alert is answered later, through these callbacks. Its clockIn dispatches by itself and
    // doesn't pass through mayClockIn again, which would only ask the same question once more.
    askToCorrect(end.clockIn, {
      correct: () => navigation.navigate(V2ClockRoutes.midFlow[userData.type].corrections),
      clockIn() {
        sayWhatStaysOpen();
        dispatch(ClockAction.selectAction(ClockEventAction.ClockIn));
      },
    });
    // False stops the button from dispatching while the alert is open; otherwise the clock-in
    // would go ahead before the person has answered.
    return false;
  };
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
        showBreaks={hasBreaks(serverData)}
        disabled={status.type === 'idleSub' || status.type === 'noValidIps'}
        canBegin={canBegin}
        mayClockIn={mayClockIn}
      />
      <SubActions
        switchDisabled={!canBegin}
        showSwitchJobs={isSubstitute || getShowSwitchJobs(serverData, status)}
        orgId={getRelevantStatus(currentClock.statuses)?.orgId}
      />
    </ClockPage>
  );
};

/**
 * Cancel has no handler, so it leaves the clock as it was.
 */
const askToCorrect = (since: string, { clockIn, correct }: { clockIn: () => void; correct: () => void }) =>
  Alert.alert(
    t('You are still clocked in since {{time}}.', { time: format(readDate(since), "EEEE 'at' h:mm a") }),
    t('Please enter when you left, and then clock in.'),
    [
      { text: t('Cancel'), style: 'cancel' },
      { text: t('Clock In'), onPress: clockIn },
      { text: t('Enter Time'), onPress: correct },
    ],
  );

/**
 * Somebody who is both employee and substitute hands over both lists. Undefined stands for a role
 * that doesn't apply, which differs from an empty list; an idle substitute hands over neither.
 */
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
function hasBreaks({ userData, currentClock }: CompletedServerData) {
  switch (userData.type) {
    case 'employee':
      // One position is enough: of two, the first with hideBreaks and the second with neither
      // flag, the result is true and the break buttons appear.
      return positionsOf(userData).some(({ hideBreaks, isCheckInOnly }) => !hideBreaks && !isCheckInOnly);
    case 'employeeAndSubstitute':
      return positionsOf(userData).some(({ hideBreaks }) => !hideBreaks) || hasWorkWithBreaks(userData, currentClock);
    case 'activeSubstitute':
      return hasWorkWithBreaks(userData, currentClock);
    case 'idleSubstitute':
      return Object.values(userData.substituteInfo.substitutes.byId).some(({ hideBreaks }) => !hideBreaks);
  }
}

type With<Part> = Extract<UserData, { type: Part }>;

const positionsOf = ({ employees }: With<'employee' | 'employeeAndSubstitute'>) =>
  Object.values(employees.byId).flatMap(({ effectivePositions }) => Object.values(effectivePositions.byId));

/**
 * Running work is looked at besides the current assignments, because findSubstituteWork also
 * covers work from old assignments. Without it, somebody could lose the break buttons in the
 * middle of such work.
 */
function hasWorkWithBreaks(
  userData: With<'activeSubstitute' | 'employeeAndSubstitute'>,
  currentClock: CompletedServerData['currentClock'],
) {
  // Only an explicit false counts. A substitute who isn't found gives undefined, and so does the
  // absence of running work, and neither brings up the breaks.
  const { substitutes, currentAssignments } = userData.substituteInfo;
  return [findSubstituteWork(userData, currentClock), ...currentAssignments].some(
    (work) => work && substitutes.byId[work.employeeId]?.hideBreaks === false,
  );
}

const styles = StyleSheet.create({
  times: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    gap: getResponsiveValue(12),
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(12),
  },
});
