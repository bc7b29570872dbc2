/*
 * Sets up the classic clock: a stack of clock and timesheet pages inside the provider that sends
 * clock events. The provider stays mounted when the clock loses focus, while the pages are taken
 * away. An event under way therefore keeps its state, and the pages find it again on return.
 */
import { useIsFocused } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import {
  CLOCK_COMMENT,
  CLOCK_JOB,
  CLOCK_LOCATION,
  CLOCK_MAIN,
  TIMESHEETS_DAY_SCREEN,
  TIMESHEETS_SCREEN,
  TIMESHEETS_SUMMARY_SCREEN,
} from '#/core/routes/routeNames';
import { TimesheetsByPeriod, TimesheetsDay, TimesheetsSummary } from '#/features/classicTimesheets';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { ClockEvents } from './ClockEvents';
import { ClockInOutJob } from './ClockInOutJob';
import { ClockInOutLocation } from './ClockInOutLocation';
import { ClockInOutMain } from './ClockInOutMain';
import { Comment } from './Comment';
import { useResetClockParams } from './useResetClockParams';

/**
 * The four clock pages are wrapped by renderOnlyWhenFocused; the timesheet pages go in as they
 * are.
 */
const Pages = createNativeStackNavigator({
  initialRouteName: CLOCK_MAIN,
  screenOptions: { headerShown: false },
  screens: {
    [CLOCK_MAIN]: renderOnlyWhenFocused(ClockInOutMain),
    [CLOCK_LOCATION]: renderOnlyWhenFocused(ClockInOutLocation),
    [CLOCK_JOB]: renderOnlyWhenFocused(ClockInOutJob),
    [CLOCK_COMMENT]: renderOnlyWhenFocused(Comment),
    [TIMESHEETS_SCREEN]: TimesheetsByPeriod,
    [TIMESHEETS_SUMMARY_SCREEN]: TimesheetsSummary,
    [TIMESHEETS_DAY_SCREEN]: TimesheetsDay,
  },
}).getComponent();

/** The classic clock. Nothing that was chosen on it outlasts a look at another page. */
export const ClassicClock = () => {
  useResetClockParams();
  // The focus check stands inside ClockEvents: around it, leaving would also unmount the state of
  // sending.
  return <ClockEvents>{useIsFocused() && <Pages />}</ClockEvents>;
};
