import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { AppState } from 'react-native';
import { FeatureFlag } from '#/core/api/schema.generated';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { onNewDay } from '#/core/time/onNewDay';
import { onBackPress } from '#/device/backButton';
import { ClockAction, type ClockState, isEndCorrected, selectOrgId } from '../machine';
import { isAskingForAccess, watchPosition } from './position';
import { useLoadClock } from './useLoadClock';
import { useOrgFlags } from './useOrgFlags';
import { useSendClockEvent } from './useSendClockEvent';

const isOnMainPage = (clock: ClockState) =>
  clock.type === 'midFlow' && (clock.data.type === 'idleSubstitute' || clock.data.flow.type === 'none');

/** What the clock needs of the server and the phone. The clock's stack runs it, and says whether the corrections show. */
export function useClockEffects(isCorrecting = false) {
  const dispatch = useAppDispatch();
  const clock = useAppSelector((state) => state.clock);
  const isFocused = useIsFocused();
  const orgId = selectOrgId(clock);
  const flags = useOrgFlags(orgId);
  const isLocationRequired = orgId ? flags?.includes(FeatureFlag.RequireMobileClockGeolocation) : false;

  useLoadClock(isFocused);
  useSendClockEvent(isLocationRequired);

  /** What the clock has to catch up on. */
  const due = useRef<'reload' | 'reset' | undefined>('reload');
  const catchUp = useEffectEvent(() => {
    if (due.current === 'reset' && clock.type !== 'submitting') dispatch(ClockAction.reset());
    if (due.current === 'reload' && isOnMainPage(clock)) dispatch(ClockAction.reloadStatus());
    due.current = undefined;
  });
  const hasFailed = clock.type === 'error';
  const isOld = isOnMainPage(clock) && isEndCorrected(clock);
  useLayoutEffect(() => {
    // The office may have called off what the server has just refused.
    if (hasFailed) due.current = 'reset';
    // On another page, the person may have clocked at a kiosk.
    if (!isFocused || isOld) due.current ??= 'reload';
    // The corrections lie over the main page, and would close with all that was typed.
    if (isFocused && !hasFailed && !isCorrecting) catchUp();
  }, [isFocused, hasFailed, isOld, isCorrecting]);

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
    due.current = 'reset';
    if (!isCorrecting) catchUp();
  });
  // Yesterday's assignments are none of today's. Whoever is choosing goes on.
  const startNewDay = useEffectEvent(() => {
    if (isOnMainPage(clock)) startAnew();
  });
  useEffect(() => onNewDay(() => startNewDay()), []);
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
