import { schoolYearReducer } from '#/core/organisation/schoolYears';
import { authReducer } from '#/core/session/auth';
import { userReducer } from '#/core/session/user';
import { makeRootReducer } from '#/core/store/makeRootReducer';
import { modalReducer } from '#/core/store/modal';
import { uiReducer } from '#/core/store/ui';
import { absenceV2Reducer } from '#/features/absence';
import { adminEmployeeCheckInListReducer } from '#/features/checkIn';
import { timesheetReducer } from '#/features/classicTimesheets';
import { clockReducer } from '#/features/clock';
import { adminHomeFiltersReducer } from '#/features/dailyReport';
import { availJobFiltersReducer, calendarReducer } from '#/features/jobs';
import { signInFormsReducer } from '#/features/signIn';
import { adminTimesheetsFiltersReducer, adminTimesheetsV2ListReducer } from '#/features/timesheetReview';
import { timesheetV2Reducer } from '#/features/timesheets';
import { assignSubReducer, vacancyReducer } from '#/features/vacancy';
import { lastTabsReducer } from '#/shell/ios/lastTabs';
import { headerHeightReducer } from '#/ui/android/headerHeight';

/** Every slice of the state. The absence machine is no line of the table but the second argument. */
export const rootReducer = makeRootReducer(
  {
    auth: authReducer,
    user: userReducer,
    ui: uiReducer,
    form: signInFormsReducer,
    calendar: calendarReducer,
    availJobFilters: availJobFiltersReducer,
    adminHomeFilters: adminHomeFiltersReducer,
    schoolYears: schoolYearReducer,
    modal: modalReducer,
    headerHeight: headerHeightReducer,
    lastTabs: lastTabsReducer,
    clock: clockReducer,
    timesheet: timesheetReducer,
    timesheetV2: timesheetV2Reducer,
    adminTimesheetsFilters: adminTimesheetsFiltersReducer,
    adminTimesheetsV2List: adminTimesheetsV2ListReducer,
    vacancy: vacancyReducer,
    assignSub: assignSubReducer,
    adminEmployeeCheckInList: adminEmployeeCheckInListReducer,
  },
  absenceV2Reducer,
);
