/*
 * Shows one exception to the weekly rules with a button to delete it, and picks its heading by
 * platform. On iOS the dates are part of the page title; elsewhere the title is general and the
 * dates stand as a heading above the rows. The event comes from the route's parameters, and the
 * rows come from a component with a variant for each platform.
 */
import { StyleSheet, Text } from 'react-native';
import { isIos } from '#/core/platform';
import { NON_RECURRING_EVENT_ROUTE } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { t } from '#/core/text';
import { formatDateRangeLabel } from '#/core/time/dates';
import { Button } from '#/ui/Button';
import { PageFrame } from '#/ui/page/PageFrame';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_ANDROID } from '#/ui/theme/sizes';
import { formatNonRecurringEventTime, getAvailabilityType } from '../availability';
import { NonRecurringItem } from './NonRecurringItem';
import { useDeleteEvent } from './useDeleteEvent';

/** An exception to the weekly rules. It can't be changed, only deleted. */
export const NonRecurringEvent = () => {
  const navigation = useTypedNavigation();
  // The parameters carry the whole event, so nothing is fetched before the rows can be shown.
  const { event } = useRouteParams(NON_RECURRING_EVENT_ROUTE);
  // The hook calls goBack once the deletion is done. Until then its flag disables the button and
  // shows it as loading.
  const { deleteEvent, isDeleting } = useDeleteEvent(event, navigation.goBack);
  // Formatted once, so that the heading and the date row read the same.
  const dates = formatDateRangeLabel(event.startDate, event.endDate);
  return (
    <PageFrame
      title={isIos ? `${t('NonRecurringEventFor')} ${dates}` : t('nonRecurringEvent')}
      footer={
        <Button
          label={t('delete')}
          onPress={deleteEvent}
          disabled={isDeleting}
          loading={isDeleting}
          backgroundColor={colors.red}
          borderColor={colors.red}
          width="100%"
        />
      }
    >
      {!isIos && <Text style={styles.title}>{dates}</Text>}
      <NonRecurringItem label={t('date')} value={dates} />
      <NonRecurringItem label={t('iAm')} value={getAvailabilityType(event.availabilityType)} />
      <NonRecurringItem label={t('time')} value={formatNonRecurringEventTime(event)} />
      <NonRecurringItem label={t('reason')} value={event.description} />
    </PageFrame>
  );
};

/**
 * Needed only where the dates stand in the page's body, hence the Android side padding.
 */
const styles = StyleSheet.create({
  title: {
    margin: SIDE_PADDING_ANDROID,
    fontSize: getResponsiveValue(20),
    lineHeight: getResponsiveValue(28),
    fontWeight: '500',
    color: colors.black,
  },
});
