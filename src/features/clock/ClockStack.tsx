/*
 * Turns the state of the clock into the screens of a native stack. getPages gives the routes and
 * components that fit the state, and ClockPages registers just those, so a change of state swaps
 * the screens without a call to navigate. In the other direction the focus listener records which
 * route shows, and useClockEffects learns from it whether the corrections are in front.
 * CommentDraft stands around the whole stack and so stays mounted while the pages change.
 */
import { useIsFocused } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { type ComponentType, useState } from 'react';
import { V2ClockRoutes } from '#/core/routes/routeNames';
import { t } from '#/core/text';
import { PageLoading } from '#/ui/page/PageLoading';
import { ClockErrorPage } from './ClockErrorPage';
import { ClockPage } from './ClockPage';
import { useClockSelector } from './clockContext';
import { ClockConfirmation } from './confirmation/ClockConfirmation';
import { CommentDraft } from './confirmation/CommentDraft';
import { Corrections } from './corrections/Corrections';
import { useClockEffects } from './effects/useClockEffects';
import type { ClockState } from './machine';
import { Main } from './main/Main';
import { EmployeeAndSubstituteFlow } from './selection/EmployeeAndSubstituteFlow';
import { EmployeeFlow } from './selection/EmployeeFlow';
import { SubstituteFlow } from './selection/SubstituteFlow';

const Stack = createNativeStackNavigator();

const { midFlow, loading, confirmation, error } = V2ClockRoutes;

type Pages = readonly (readonly [route: string, page: ComponentType])[];

/** Behind another page the clock waits, and nothing needs to move. */
const Loading = () => <ClockPage title={t('Time Clock')}>{useIsFocused() && <PageLoading />}</ClockPage>;
/**
 * Kept outside the function so that the component is the same one at each render; a new one would
 * be mounted afresh.
 */
const loadingPages: Pages = [[loading, Loading]];

/** The pages of the choices, by the kind of person and the step. */
const choices: { readonly [Kind in keyof typeof midFlow]?: { readonly [step: string]: ComponentType } } = {
  employee: {
    selectingEmployee: EmployeeFlow.SelectingEmployee,
    selectingPosition: EmployeeFlow.SelectingPosition,
    selectingJob: EmployeeFlow.SelectingJob,
    selectingLocation: EmployeeFlow.SelectingLocation,
  },
  employeeAndSubstitute: {
    selectingEmployee: EmployeeAndSubstituteFlow.SelectingEmployee,
    selectingPosition: EmployeeAndSubstituteFlow.SelectingPosition,
    selectingJob: EmployeeAndSubstituteFlow.SelectingJob,
    selectingLocation: EmployeeAndSubstituteFlow.SelectingLocation,
    selectingOrgAssignment: EmployeeAndSubstituteFlow.SelectingAssignment,
  },
  activeSubstitute: { selectingAssignment: SubstituteFlow.SelectingAssignment },
};

/** The pages of a state: the first of them shows. */
function getPages(clock: ClockState): Pages {
  // The order within a list matters: the navigator has no initial route set and starts with the
  // first.
  switch (clock.type) {
    case 'midFlow': {
      const { data } = clock;
      // Data without a flow counts as the step 'none', for which no kind has a choice, so it ends
      // at the main page.
      const step = 'flow' in data ? data.flow.type : 'none';
      // Widened to plain strings, as a step may have no route of its own; its name then serves as
      // the route.
      const routes: { readonly [step: string]: string } = midFlow[data.type];
      const choice = choices[data.type]?.[step];
      // A choice stands alone in the stack. Otherwise Main comes first, and Corrections is
      // registered beside it to be navigated to.
      return choice
        ? [[routes[step] ?? step, choice]]
        : [
            [midFlow[data.type].none, Main],
            [midFlow[data.type].corrections, Corrections],
          ];
    }
    case 'confirmation':
      // The confirmation waits behind the loading page until the type of its comment is known.
      return clock.comment.type === 'unknown' ? loadingPages : [[confirmation, ClockConfirmation]];
    case 'error':
      return [[error, ClockErrorPage]];
    default:
      return loadingPages;
  }
}

const ClockPages = () => {
  const [shown, setShown] = useState<string>();
  // Tested by the ending because each kind of person has its own corrections route. Until a page
  // has had focus, shown is undefined and so is this argument.
  useClockEffects(shown?.endsWith('.corrections'));
  const clock = useClockSelector((state) => state);
  // The check also narrows the type, so that animationTypeForReplace can be read; other states
  // keep the navigator's default.
  const isStep = clock.type === 'loading' || clock.type === 'midFlow';
  const options = isStep ? { animationTypeForReplace: clock.animationTypeForReplace } : undefined;
  return (
    <Stack.Navigator
      screenOptions={{ headerShown: false }}
      screenListeners={({ route }) => ({ focus: () => setShown(route.name) })}
    >
      {getPages(clock).map(([route, page]) => (
        <Stack.Screen key={route} name={route} component={page} options={options} />
      ))}
    </Stack.Navigator>
  );
};

/** The V2 clock. Its state alone decides which page shows. */
export const ClockStack = () => (
  <CommentDraft>
    <ClockPages />
  </CommentDraft>
);
