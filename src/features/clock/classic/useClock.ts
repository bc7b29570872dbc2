/*
 * Decides what the classic clock shows and which event it sends. The status from the server, the
 * employment and the route params are merged into place, position and job, where what was chosen
 * wins over what is running. A press either sends at once or goes to the choice pages, which come
 * back with the params and shouldStartOnMount; the effect then puts that flag down and sends. Here
 * only a recorded event clears the params, so a refused one leaves the choices and the comment for
 * the next press.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { Alert } from 'react-native';
import { currentPositionsOf } from '#/core/access/timeKeeping';
import { ClockDirection, FeatureFlag } from '#/core/api/schema.generated';
import { log } from '#/core/log';
import {
  CLOCK_COMMENT,
  CLOCK_LOCATION,
  CLOCK_MAIN,
  MY_BARCODE_ROUTE,
  TIMESHEETS_SCREEN,
} from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { useEmployment } from '#/core/session/useEmployment';
import { t } from '#/core/text';
import { getToday } from '#/core/time/onNewDay';
import { notify } from '#/ui/notify';
import { useOrgFlags } from '../effects/useOrgFlags';
import { useGetClockStatusQuery } from '../operations.generated';
import { type ClassicStatus, useClockEvents } from './ClockEvents';
import { cleared } from './useResetClockParams';
import { getLocations } from './workPlaces';

const { In, Out, Unspecified } = ClockDirection;

/**
 * Unspecified together with Out is work whose clock-in is missing; any other state but In reads as
 * clocked out.
 */
function describeStatus({ currentStatus, nextAction }: Pick<ClassicStatus, 'currentStatus' | 'nextAction'>) {
  if (currentStatus === In) return t('You are clocked in');
  if (currentStatus === Unspecified && nextAction === Out) return t('Did you forget to clock in?');
  return t('You are clocked out');
}

const sayUnrecorded = () =>
  notify({ alertType: 'error', title: t('Your time was not recorded.'), description: t('Please try again.') });

/** What the classic clock's main page shows and does. */
export function useClock() {
  const navigation = useTypedNavigation();
  const params = useRouteParams(CLOCK_MAIN);
  const employment = useEmployment();
  const { createEventLoading, send } = useClockEvents();
  // An event that goes out when the page opens, or is still on its way, would make the answer old at once.
  const isSending = createEventLoading || params.shouldStartOnMount;
  // Keeps the value of the first render, as no setter is taken: a page that opened with an event
  // to send uses the cached answer plus a new one for as long as it is mounted.
  const [hasSent] = useState(isSending);
  const query = useGetClockStatusQuery({
    // What the event has led to shows also when the server can't be asked again.
    fetchPolicy: hasSent ? 'cache-and-network' : 'network-only',
    skip: hasSent && isSending,
  });
  const flags = useOrgFlags(employment?.orgId);

  const clockStatus = query.data?.user?.clockInStatus ?? undefined;
  // Only open work lends its place, position and job. Before a clock-in they are not carried over
  // from the last time.
  const running = clockStatus?.nextAction === Out ? clockStatus : undefined;
  const locations = getLocations(employment);
  const currentLocation = locations.find(({ id }) => id === params.locationId) ?? running?.location ?? undefined;
  const locationId = params.locationId || currentLocation?.id;
  const positionId = params.positionId || running?.position?.id;
  const jobId = params.jobId || running?.job?.id;

  const create = async (intendedDirection: ClockDirection, comment?: string | null) => {
    if (!employment || !locationId) {
      log.error('A clock event could not be sent', {
        tag: 'src/routers/Clock/v1/Main/utils/useClock',
        hasOrgUser: Boolean(employment),
        hasCurrentLocation: Boolean(locationId),
      });
      return sayUnrecorded();
    }
    const isRecorded = await send({
      clockTimeUtc: new Date().toISOString(),
      intendedDirection,
      employeeId: employment.id,
      orgId: employment.orgId,
      positionId,
      locationId,
      jobId,
      comment: comment || null,
    });
    // Somebody who has gone to another page meanwhile isn't pulled back.
    if (isRecorded && navigation.isFocused()) navigation.navigate(CLOCK_MAIN, cleared);
  };

  // Back from the choices, the event is sent, once. After a failure it takes a press, and so does what somebody began to
  // choose on another day.
  const isReady = params.shouldStartOnMount && !createEventLoading;
  // As an effect event it reads the params and create of the latest render, while the effect below
  // runs only when isReady changes.
  const start = useEffectEvent(() => {
    // Put down before anything can fail, so that neither a refused event nor yesterday's choice is
    // sent again by itself.
    navigation.navigate(CLOCK_MAIN, { ...params, shouldStartOnMount: false });
    // Params without a day count as today's.
    const { day = getToday(), nextAction, comment } = params;
    if (day !== getToday()) return sayUnrecorded();
    void create(nextAction === Out ? Out : In, comment);
  });
  useEffect(() => {
    if (isReady) start();
  }, [isReady]);

  const nextAction = clockStatus?.nextAction === Out ? Out : In;
  const onClockInOutPress = () => {
    const promptForComment = flags?.includes(FeatureFlag.PromptForCommentOnClock) ?? false;
    const choices = { jobId, locationId, positionId, day: getToday() };
    const wish = { ...choices, shouldStartOnMount: true, promptForComment, nextAction };
    // What was typed for an event that was refused is still there.
    const { comment } = params;
    // A clock-out with a known place needs no choices and goes straight to the comment. One that
    // must still choose gets there through nextPageAfterChoice. With a single school, a known job
    // and no comment to ask for, the event goes out at once.
    if (nextAction === Out && promptForComment && currentLocation) {
      navigation.navigate(CLOCK_COMMENT, { ...wish, comment });
    } else if (locations.length > 1 || !currentLocation || !jobId) {
      navigation.navigate(CLOCK_LOCATION, { ...wish, comment });
    } else void create(nextAction);
  };

  return {
    query,
    // Who is no employee has no district to ask for them.
    loading: createEventLoading || (employment !== undefined && flags === undefined),
    clockStatus,
    nextAction,
    currentLocation,
    youAreClocked: clockStatus && describeStatus(clockStatus),
    canUseTimeClock: Boolean(
      employment && currentPositionsOf(employment).some((position) => position.employeeCanUseAppTimeClock),
    ),
    onClockInOutPress,
    onViewTimesheetsPress: () => navigation.navigate(TIMESHEETS_SCREEN),
    onBarcodePress: () => navigation.navigate(MY_BARCODE_ROUTE),
    onPressWhatDoesItMean: () =>
      Alert.alert(t('What does this mean?'), t('kioksModeWhatDoestIsMean'), [{ text: t('OK') }]),
  };
}
