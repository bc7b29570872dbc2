/*
 * Shows the scheduled and the unscheduled positions of today, and finishes a check-in for which a
 * location was chosen on the other screen. The provider is keyed by the day, so a new day mounts a
 * fresh one and drops the check-ins kept in its state. The inner screen is a component of its own
 * because it reads the context that the provider gives.
 */
import { use, useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { CHECKIN_STACK, CheckInRoutes } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { UserContext } from '#/core/session/contexts';
import { t } from '#/core/text';
import { useToday } from '#/core/time/useToday';
import { QueryContent } from '#/ui/page/QueryContent';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { BarcodeButton } from '../barcode/BarcodeButton';
import { ClockPage } from '../ClockPage';
import { CheckInProvider, useCheckInContext } from './CheckInProvider';
import { PositionOptionGroup } from './PositionOptionGroup';

/** Today's positions of somebody who only checks in, with a button for each. Nothing of yesterday counts for today. */
export const MainCheckInScreen = () => (
  <CheckInProvider key={useToday()}>
    <InnerScreen />
  </CheckInProvider>
);

const InnerScreen = () => {
  const { scheduled, unscheduled, query, refresh } = useCheckInContext();
  useChosenLocation();
  // A skipped query has no answer to wait for. Once the person is known, an empty list takes its
  // place, and the page is drawn with empty groups.
  const isPersonKnown = use(UserContext) !== undefined;
  return (
    <ClockPage title={t('Check In')} onRefresh={refresh}>
      <QueryContent query={query.isSkipped && isPersonKnown ? [] : query}>
        {() => (
          <View style={styles.groups}>
            <PositionOptionGroup options={scheduled} scheduled />
            {unscheduled.length > 0 && <PositionOptionGroup title={t('Not Scheduled Today')} options={unscheduled} />}
            <View style={styles.barcode}>
              <BarcodeButton returnTo={CHECKIN_STACK} />
            </View>
          </View>
        )}
      </QueryContent>
    </ClockPage>
  );
};

/** Checks in, once, where the person has just said that they are. */
function useChosenLocation() {
  const navigation = useTypedNavigation();
  const { positionId, selectedLocation } = useRouteParams(CheckInRoutes.default);
  const { loading, checkIn } = useCheckInContext();
  // Waits for the first answer. With both params set it turns from false to true when loading
  // ends, and back to false when the params are emptied, so that a later choice runs the effect
  // again.
  const isChosen = Boolean(positionId && selectedLocation) && !loading;
  const checkInThere = useEffectEvent(() => {
    if (!positionId) return;
    // Empties the params before sending, so that a new mount, as on a change of day, doesn't find
    // them and check in again. The values read in this render are still at hand below.
    navigation.navigate(CheckInRoutes.default, {});
    void checkIn(positionId, selectedLocation);
  });
  useEffect(() => {
    if (isChosen) checkInThere();
  }, [isChosen]);
}

const styles = StyleSheet.create({
  groups: { padding: SIDE_PADDING_IOS, gap: getResponsiveValue(20) },
  barcode: { flexDirection: 'row' },
});
