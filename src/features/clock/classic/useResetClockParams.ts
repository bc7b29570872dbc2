import { CommonActions, useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { CLOCK_MAIN } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import type { ClockParams } from '../routeParams';

/** Nothing is chosen. */
export const cleared: ClockParams = {
  jobId: null,
  locationId: null,
  positionId: null,
  shouldStartOnMount: false,
  promptForComment: false,
  nextAction: null,
  comment: null,
};

/** Whoever has left the clock finds its first page again, whichever page it was opened with. */
export function useResetClockParams() {
  const isLeft = !useIsFocused();
  const { dispatch } = useTypedNavigation();
  useEffect(() => {
    if (isLeft) dispatch(CommonActions.setParams({ screen: CLOCK_MAIN, params: cleared }));
  }, [isLeft, dispatch]);
}
