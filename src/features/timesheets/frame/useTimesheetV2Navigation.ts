/*
 * Collects the moves that a timesheet page can make. Some go straight to a route name of the
 * surrounding frame, while a day or an entry's comments are opened by an action to the store,
 * which carries the day or the entry's id. It has to be called beneath a provider of the frame,
 * since useTimesheetFrame throws without one.
 */
import { openAbsence } from '#/core/routes/openAbsence';
import { ASSIGNMENT_ROUTE, SCHEDULE_ROUTE } from '#/core/routes/routeNames';
import { useHasPage } from '#/core/routes/useHasPage';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { useAppStore } from '#/core/store/rootState';
import { type EntryId, TimesheetV2Action } from '../machine';
import { useTimesheetFrame } from './timesheetRoutes';

/** The ways between the pages of one timesheet, and out of it to what its entries belong to. */
export function useTimesheetV2Navigation() {
  const store = useAppStore();
  const navigation = useTypedNavigation();
  const { routes } = useTimesheetFrame();
  const hasSchedule = useHasPage(SCHEDULE_ROUTE);
  return {
    navigateToSummary: () => navigation.navigate(routes.summary),
    // Reads the state at the moment of the call, so the hook needs no subscription to it. While a
    // day form is open its own warnings are shown, otherwise those of the whole sheet.
    navigateToWarnings: () =>
      navigation.navigate(store.getState().timesheetV2.type === 'dayForm' ? routes.dayWarnings : routes.warnings),
    navigateToDay: (day: Date) => void store.dispatch(TimesheetV2Action.viewDay({ day })),
    navigateToSheetComments: () => navigation.navigate(routes.sheetComments),
    navigateToEntryComments: (entryId: EntryId) =>
      void store.dispatch(TimesheetV2Action.viewEntryComments({ entryId })),
    navigateToAbsence: (absenceId: string) => openAbsence(store, { absenceId }),
    /** Only substitutes have a page of their assignments. */
    navigateToAssignment: hasSchedule
      ? (assignmentId: string, assignmentDetailId: string) =>
          navigation.navigate(SCHEDULE_ROUTE, {
            screen: ASSIGNMENT_ROUTE,
            params: { assignmentId, assignmentDetailId },
            initial: false,
          })
      : undefined,
  };
}
