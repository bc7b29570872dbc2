/*
 * Lists today's positions of an employee, scheduled ones apart from the others, and checks in to
 * the one that is pressed. The query gives the state known to the server, and the context adds the
 * times of check-ins made here. It is read anew when the page gets focus or is pulled down. A
 * press either checks in at once or leads to the choice of a location.
 */
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { skipToken } from '#/core/api/queryLayer';
import { CHECKIN_STACK, CheckInRoutes } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { t } from '#/core/text';
import { QueryContent } from '#/ui/page/QueryContent';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { BarcodeButton } from '../barcode/BarcodeButton';
import { ClockPage } from '../ClockPage';
import { useGetTodaysCheckInStateQuery } from '../operations.generated';
import { useEmployment } from '../useEmployment';
import { useCheckInContext } from './CheckInProvider';
import { PositionOptionGroup } from './PositionOptionGroup';
import { makeGetOptions, type PositionOption } from './positionOptions';

/** Today's positions of somebody who only checks in, with a button for each. */
export const CheckInPage = () => {
  const navigation = useTypedNavigation();
  const employment = useEmployment();
  const { checkIn, getOwnTime } = useCheckInContext();
  // Until there is an employment the query is skipped, and refresh leaves it alone as well.
  const query = useGetTodaysCheckInStateQuery({
    variables: employment ? { orgId: employment.orgId, employeeId: employment.id } : skipToken,
    fetchPolicy: 'network-only',
  });

  const refresh = async () => {
    // A failure shows in the page, and what was there stays.
    if (!query.isSkipped) await query.refetch().catch(() => {});
  };
  // An effect event sees the query of the latest render, although the listener below is registered
  // once. A focus during a load, such as the first one, starts no second request.
  const onFocus = useEffectEvent(() => {
    if (!query.loading) void refresh();
  });
  // The listener's unsubscribe function is returned, so the effect removes it when the page goes.
  useEffect(() => navigation.addListener('focus', () => onFocus()), [navigation]);

  // Two or more locations need a choice on a page of their own. A single one is taken as it is,
  // and with none the check-in goes out without a location. Positions that aren't the person's own
  // don't react.
  const onCheckIn = ({ positionId, isOwn, locations }: PositionOption) => {
    if (!isOwn) return;
    if (locations.length > 1) navigation.navigate(CheckInRoutes.locationSelection, { positionId });
    else void checkIn(positionId, locations[0]?.id);
  };

  return (
    <ClockPage title={t('Check In')} onRefresh={refresh}>
      <QueryContent query={query}>
        {({ timeSheet }) => {
          // Without a timesheet or a state the three lists are undefined, and makeGetOptions and
          // getOptions have to cope with that.
          const { scheduled, unscheduled, all } = timeSheet?.todaysCheckInStateForEmployee ?? {};
          const getOptions = makeGetOptions(employment, all);
          // The server's time wins; the context's own time fills in just where the server has none
          // yet.
          const withOwnTimes = (options: PositionOption[]) =>
            options.map((option) => ({ ...option, checkInTime: option.checkInTime ?? getOwnTime(option.positionId) }));
          // Worked out beforehand because an empty group is left out along with its title. The
          // scheduled group is drawn even when empty.
          const others = withOwnTimes(getOptions(unscheduled));
          return (
            <View style={styles.groups}>
              <PositionOptionGroup options={withOwnTimes(getOptions(scheduled))} scheduled onCheckIn={onCheckIn} />
              {others.length > 0 && (
                <PositionOptionGroup title={t('Not Scheduled Today')} options={others} onCheckIn={onCheckIn} />
              )}
              <View style={styles.barcode}>
                <BarcodeButton returnTo={CHECKIN_STACK} />
              </View>
            </View>
          );
        }}
      </QueryContent>
    </ClockPage>
  );
};

const styles = StyleSheet.create({
  groups: { padding: SIDE_PADDING_IOS, gap: getResponsiveValue(20) },
  barcode: { flexDirection: 'row' },
});
