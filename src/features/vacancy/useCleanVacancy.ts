/*
 * Resets the vacancy form's state in the store and the vacancy id in the route parameters once the
 * screen loses focus, unless a guard is up. The effect compares the focus with the one its last
 * run kept in a ref.
 */
import { CommonActions, useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import type { ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE_ROOT } from '#/core/routes/routeNames';
import { useIsGuarded } from '#/core/routes/useIsGuarded';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { setVacancyInitialState } from '#/core/store/actions';
import { useAppDispatch } from '#/core/store/rootState';

/** Whoever has left the page finds the form for a new vacancy the next time, or what they haven't saved. */
export function useCleanVacancy({ screen }: { screen: typeof ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE_ROOT }) {
  const isFocused = useIsFocused();
  const wasFocused = useRef(isFocused);
  const isGuarded = useIsGuarded();
  const dispatch = useAppDispatch();
  const { dispatch: navigateBy } = useTypedNavigation();
  // Reads the guard as it is at the moment of leaving. As an effect event it is no dependency, so
  // a guard that is lifted later starts no cleaning.
  const clean = useEffectEvent(() => {
    if (isGuarded) return;
    dispatch(setVacancyInitialState());
    navigateBy(CommonActions.setParams({ screen, params: { vacancyId: null } }));
  });
  useEffect(() => {
    // Has to be read before the ref is overwritten.
    const isLeft = wasFocused.current && !isFocused;
    wasFocused.current = isFocused;
    if (isLeft) clean();
  }, [isFocused]);
}
