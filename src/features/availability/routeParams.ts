import type { EDIT_AVAILABILITY_ROUTE, NON_RECURRING_EVENT_ROUTE } from '#/core/routes/routeNames';
import type { AvailabilityException, WEEK_DAYS, WeeklyRule } from './availability';

declare module '#/core/routes/routeParams' {
  interface RouteParams {
    [EDIT_AVAILABILITY_ROUTE]: {
      /** What holds on the weekday now, if anything was ever said of it. */
      userAvailableTime?: WeeklyRule;
      day: (typeof WEEK_DAYS)[number];
    };
    [NON_RECURRING_EVENT_ROUTE]: { event: AvailabilityException };
  }
}
