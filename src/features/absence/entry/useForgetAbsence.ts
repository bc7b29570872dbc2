import { CommonActions, useIsFocused } from '@react-navigation/native';
import { use, useEffect } from 'react';
import {
  type EMPLOYEE_ABSENCE_MAIN_ROUTE,
  EMPLOYEE_CREATE_ABSENCE_FORM_ROUTE,
  EMPLOYEE_CREATE_ABSENCE_ROUTE,
} from '#/core/routes/routeNames';
import type { ScreenInside } from '#/core/routes/routeParams';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { UserContext } from '#/core/session/contexts';

const noAbsence = { editingAbsence: null };
// Made anew each time: a stack inside another one follows the same parameters only once.
const blankForm = (): ScreenInside => ({
  screen: EMPLOYEE_CREATE_ABSENCE_ROUTE,
  params: { screen: EMPLOYEE_CREATE_ABSENCE_FORM_ROUTE, params: noAbsence },
});

/** Once somebody has left the page, its form no longer names the absence that they were at. */
function useForgetAbsence(form: () => ScreenInside, isSignedIn = true) {
  const isLeft = !useIsFocused() && isSignedIn;
  const { dispatch } = useTypedNavigation();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the form is always the same
  useEffect(() => {
    if (isLeft) dispatch(CommonActions.setParams(form()));
  }, [isLeft, dispatch]);
}

/** For the iOS look, where the form lies a stack deeper. */
export const useCleanAbsence = () => useForgetAbsence(blankForm, use(UserContext) !== undefined);

export const useResetAbsence = ({ screen }: { screen: typeof EMPLOYEE_ABSENCE_MAIN_ROUTE }) =>
  useForgetAbsence(() => ({ screen, params: noAbsence }));
