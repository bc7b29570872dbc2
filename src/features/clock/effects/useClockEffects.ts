import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { AppState } from 'react-native';
import { FeatureFlag } from '#/core/api/schema.generated';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { onBackPress } from '#/device/backButton';
import { ClockAction, type ClockState, selectOrgId } from '../machine';
import { isAskingForAccess, watchPosition } from './position';
import { useDistrictFlags } from './useDistrictFlags';
import { useLoadClock } from './useLoadClock';
import { useSendClockEvent } from './useSendClockEvent';

const isOnMainPage = (clock: ClockState) =>
  clock.type === 'midFlow' && (clock.data.type === 'idleSubstitute' || clock.data.flow.type === 'none');

/** What the clock needs of the server and the phone. The clock's stack runs it, and says whether the corrections show. */
export function useClockEffects(isCorrecting = false) {
  const dispatch = useAppDispatch();
  const clock = useAppSelector((state) => state.clock);
  const isFocused = useIsFocused();
  const orgId = selectOrgId(clock);
  const flags = useDistrictFlags(orgId);
  const isLocationRequired = orgId ? flags?.includes(FeatureFlag.RequireMobileClockGeolocation) : false;

  useLoadClock(isFocused);
  useSendClockEvent(isLocationRequired);

  // On return to the main page, and after an error, the person may have clocked at a kiosk, or by a lost request.
  const hasFailed = clock.type === 'error';
  const refresh = useEffectEvent(() => {
    if (isOnMainPage(clock)) dispatch(ClockAction.reloadStatus());
  });
  // The corrections lie over the main page, and a reload would close them with all that was typed: it waits.
  const isOld = useRef(true);
  useLayoutEffect(() => {
    if (!isFocused || hasFailed) isOld.current = true;
    else if (isOld.current && !isCorrecting) {
      isOld.current = false;
      refresh();
    }
  }, [isFocused, hasFailed, isCorrecting]);

  const isCommentUndecided = clock.type === 'confirmation' && clock.comment.type === 'unknown';
  const isCommentWanted = orgId ? flags?.includes(FeatureFlag.PromptForCommentOnClock) : false;
  useLayoutEffect(() => {
    if (isCommentUndecided && isCommentWanted !== undefined) dispatch(ClockAction.setPromptForComment(isCommentWanted));
  }, [isCommentUndecided, isCommentWanted, dispatch]);

  // The position is there when somebody confirms.
  useEffect(() => {
    if (isFocused && isLocationRequired) return watchPosition(() => {});
  }, [isFocused, isLocationRequired]);

  const startAnew = useEffectEvent(() => {
    if (clock.type !== 'submitting') dispatch(ClockAction.reset());
  });
  useEffect(() => {
    let wasAway = false;
    const subscription = AppState.addEventListener('change', (state) => {
      // Android puts the app into the background also for the question whether the clock may know the position.
      if (state === 'background' && !isAskingForAccess()) wasAway = true;
      if (state !== 'active' || !wasAway) return;
      wasAway = false;
      startAnew();
    });
    return () => subscription.remove();
  }, []);

  const hasStepBack = clock.type === 'midFlow' || clock.type === 'confirmation';
  useEffect(() => {
    if (isFocused && hasStepBack) return onBackPress(() => dispatch(ClockAction.goBack()));
  }, [isFocused, hasStepBack, dispatch]);
}
