/*
 * Shows a single exception to the weekly rules on iOS, with a button that deletes it. The event
 * arrives complete in the route's parameters, so the page itself loads nothing. Its dates are
 * formatted once for both the title and the first row, and the delete hook takes the event
 * together with the way back.
 */
import { StyleSheet, Text, View } from 'react-native';
import { NON_RECURRING_EVENT_ROUTE } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { t } from '#/core/text';
import { formatDateRangeLabel } from '#/core/time/dates';
import { Button } from '#/ui/Button';
import { PageFrame } from '#/ui/page/PageFrame';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { formatNonRecurringEventTime, getAvailabilityType } from '../availability';
import { useDeleteEvent } from './useDeleteEvent';

/** An exception to the weekly rules. It can't be changed, only deleted. */
export const NonRecurringEvent = () => {
  const navigation = useTypedNavigation();
  // This is the event as it was when the page was opened; the list that leads here passes the
  // whole object, not just an id.
  const { event } = useRouteParams(NON_RECURRING_EVENT_ROUTE);
  // Going back is handed over as the callback for a completed deletion, so the page isn't left on
  // the press itself. Meanwhile the button is disabled, which keeps a second press from deleting
  // again.
  const { deleteEvent, isDeleting } = useDeleteEvent(event, navigation.goBack);
  const dates = formatDateRangeLabel(event.startDate, event.endDate);
  return (
    <PageFrame
      title={`${t('NonRecurringEventFor')} ${dates}`}
      footer={
        <Button
          label={t('delete')}
          onPress={deleteEvent}
          disabled={isDeleting}
          loading={isDeleting}
          backgroundColor={colors.red}
          width="100%"
        />
      }
    >
      <NonRecurringItem label={t('date')} value={dates} />
      <NonRecurringItem label={t('iAm')} value={getAvailabilityType(event.availabilityType)} />
      <NonRecurringItem label={t('time')} value={formatNonRecurringEventTime(event)} />
      <NonRecurringItem label={t('reason')} value={event.description} />
    </PageFrame>
  );
};

/**
 * The accessible flag makes a screen reader treat label and value as one element. A null value
 * renders as empty text, so an event without a reason still keeps its row.
 */
const NonRecurringItem = ({ label, value }: { label: string; value?: string | null }) => (
  <View accessible style={styles.row}>
    <Text style={[styles.text, styles.label]}>{label}</Text>
    <Text style={[styles.text, styles.value]}>{value}</Text>
  </View>
);

/**
 * The two columns share the row as 45% and 55%. Longer texts wrap and make the row grow beyond its
 * minimum height.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: getResponsiveValue(56),
    marginHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(12),
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.grey3,
  },
  text: { fontSize: getResponsiveValue(17), lineHeight: getResponsiveValue(22), color: colors.black },
  label: { width: '45%', paddingRight: getResponsiveValue(8), fontWeight: '600' },
  value: { width: '55%', textAlign: 'right' },
});
