/*
 * Drops the nested pages from the form's route, then tells the machine that this is done. The
 * order matters: told first, the machine could go on to the next absence while the pages of the
 * last one are still open.
 */
import { CommonActions } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { ABSENCE_CREATE_EDIT_FORM_ROUTE } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { useAppDispatch } from '#/core/store/rootState';
import { nextFrame } from '#/core/utils/nextFrame';
import { AbsenceV2Action } from '../machine';
import { Loading } from './Loading';

/** Forgets which pages of the last absence were open, then lets the next one load. */
export function Reset({ isCreate }: { isCreate: boolean }) {
  const dispatch = useAppDispatch();
  const host = useTypedNavigation();
  const start = useEffectEvent(async () => {
    host.dispatch((state) => {
      const flow = state.routes.find(({ name }) => name === ABSENCE_CREATE_EDIT_FORM_ROUTE);
      // Leaving out the route's own state is what forgets the pages. The key stays, so the route
      // is still the same one, and so do its parameters.
      const routes = state.routes.map((route) =>
        route === flow ? { key: route.key, name: route.name, params: route.params } : route,
      );
      return CommonActions.reset({ ...state, routes });
    });
    // What moves on the screen goes first.
    await nextFrame();
    dispatch(AbsenceV2Action.navigationFinishedReset());
  });
  useEffect(() => void start(), []);
  return <Loading isCreate={isCreate} />;
}
