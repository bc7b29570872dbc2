/*
 * Hosts all pages of one timesheet and lets the type of the timesheetV2 state pick the group that
 * is mounted. useTimesheetV2Effects gets the place of the sheet and supplies the query that the
 * loading page shows. When the type changes, the old group's screens disappear and the navigator
 * falls to the new group's first one, so moving between groups needs a change of state, not a call
 * to navigate. The pages find their route names and the way out in a context.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { type ReactElement, useState } from 'react';
import { useAppSelector } from '#/core/store/rootState';
import { t } from '#/core/text';
import { PageLoading } from '#/ui/page/PageLoading';
import { QueryContent } from '#/ui/page/QueryContent';
import { useAskToLeave } from '#/ui/page/useAskToLeave';
import { TimesheetsCommentScreen } from './comments/TimesheetsCommentScreen';
import { TimesheetsDayScreen } from './day/TimesheetsDayScreen';
import { TimesheetPage } from './frame/TimesheetPage';
import { TimesheetFrameContext, type TimesheetRoutes } from './frame/timesheetRoutes';
import { type TimesheetPlace, useTimesheetV2Effects } from './loading/useTimesheetV2Effects';
import {
  DayFormSelectorProvider,
  EntryCommentsSelectorProvider,
  SummarySelectorProvider,
  selectHasUnsavedDay,
} from './machine';
import { TimesheetsSummaryScreen } from './overview/TimesheetsSummaryScreen';
import { TimesheetsViewScreen } from './overview/TimesheetsViewScreen';
import { TimesheetsWarningScreen } from './overview/TimesheetsWarningScreen';

const Stack = createNativeStackNavigator();

/**
 * The stack knows neither who is looking nor where they came from, so both the route names and the
 * way out are passed in.
 */
type Props = {
  place: TimesheetPlace;
  /** The pages' own names: employees and administrators have different ones. */
  routes: TimesheetRoutes;
  /** Where going back from the sheet leads. */
  leave: () => void;
};

type Layout = { children: ReactElement };
/**
 * As a group's screenLayout this wraps each screen of the group, so the pages can read the summary
 * state. The group mounts only while the type is "summary", which keeps provider and state in
 * step.
 */
const inSummary = ({ children }: Layout) => <SummarySelectorProvider>{children}</SummarySelectorProvider>;
const inDayForm = ({ children }: Layout) => <DayFormSelectorProvider>{children}</DayFormSelectorProvider>;
const inEntryComments = ({ children }: Layout) => (
  <EntryCommentsSelectorProvider>{children}</EntryCommentsSelectorProvider>
);

/** One timesheet, whoever looks at it. The state of the sheet decides which pages there are; the first of them shows. */
export const SingleTimesheetStack = ({ place, routes, leave }: Props) => {
  // Called here rather than on the loading page, so it stays mounted when that page gives way to
  // the sheet.
  const load = useTimesheetV2Effects(place);
  // Its comments stand in the place of the day that they belong to.
  useAskToLeave(useAppSelector(selectHasUnsavedDay));
  const type = useAppSelector(({ timesheetV2 }) => timesheetV2.type);
  // Remembers the type before the current one, since the store holds only the latest. On the first
  // render both are the same.
  const [shown, setShown] = useState({ type, previous: type });
  // Set during render, not in an effect, so React renders again before the screens do and they
  // already see the right previous type. The condition keeps this from looping.
  if (type !== shown.type) setShown({ type, previous: shown.type });
  // Makes a replacing screen slide in as a step forward or back. From "loading" to "summary" the
  // previous type is in the list, which gives "push"; coming from "dayForm" it is not, which gives
  // "pop". In the same way the day form is pushed from the summary and popped to from an entry's
  // comments.
  const animation = (...forwardFrom: readonly string[]) =>
    ({ animationTypeForReplace: forwardFrom.includes(shown.previous) ? 'push' : 'pop' }) as const;

  // A screen of another group does not exist for the navigator while its type is not the current
  // one, so routes can only be navigated to within their own group.
  return (
    <TimesheetFrameContext value={{ routes, leave }}>
      <Stack.Navigator screenOptions={{ headerShown: false, gestureEnabled: false }}>
        {type === 'loading' && (
          <Stack.Screen name={routes.loading}>
            {() => (
              <TimesheetPage title={t('Timesheet')}>
                <QueryContent query={load}>{() => <PageLoading />}</QueryContent>
              </TimesheetPage>
            )}
          </Stack.Screen>
        )}
        {type === 'summary' && (
          <Stack.Group screenLayout={inSummary}>
            <Stack.Screen name={routes.view} component={TimesheetsViewScreen} options={animation('loading')} />
            <Stack.Screen name={routes.summary} component={TimesheetsSummaryScreen} />
            <Stack.Screen name={routes.warnings} component={TimesheetsWarningScreen} />
            <Stack.Screen name={routes.sheetComments} component={TimesheetsCommentScreen} />
          </Stack.Group>
        )}
        {type === 'dayForm' && (
          <Stack.Group screenLayout={inDayForm}>
            <Stack.Screen name={routes.day} component={TimesheetsDayScreen} options={animation('summary', 'loading')} />
            <Stack.Screen name={routes.dayWarnings} component={TimesheetsWarningScreen} />
          </Stack.Group>
        )}
        {type === 'entryComments' && (
          <Stack.Group screenLayout={inEntryComments}>
            <Stack.Screen name={routes.entryComments} component={TimesheetsCommentScreen} />
          </Stack.Group>
        )}
      </Stack.Navigator>
    </TimesheetFrameContext>
  );
};
