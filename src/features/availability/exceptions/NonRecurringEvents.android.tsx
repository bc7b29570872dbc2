/*
 * Lists the planned exceptions on Android as touchable blocks with dates, kind, time and, if there
 * is one, the reason. The events come from the parent and are shown in the order given. Pressing a
 * block opens the event's own page and passes the whole event along, as that page reads it from
 * the route.
 */
import { StyleSheet, Text } from 'react-native';
import { NON_RECURRING_EVENT_ROUTE } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { t } from '#/core/text';
import { formatDateRangeLabel } from '#/core/time/dates';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_ANDROID } from '#/ui/theme/sizes';
import { useLineLimit } from '#/ui/useLineLimit';
import { type AvailabilityException, formatNonRecurringEventTime, getAvailabilityType } from '../availability';

/** The planned exceptions to the weekly rules. */
export const NonRecurringEvents = ({ events }: { events: readonly AvailabilityException[] }) => {
  const navigation = useTypedNavigation();
  // Limits only the line with kind and time; the dates and the reason may wrap.
  const lines = useLineLimit(1);
  // An empty list renders nothing, not even a heading. In the joined line the empty string stands
  // in for a missing kind, since a template would otherwise print the word "undefined". A null or
  // empty description drops the reason along with its label.
  return events.map((event) => (
    <Touchable
      key={event.id}
      accessibilityRole="button"
      onPress={() => navigation.navigate(NON_RECURRING_EVENT_ROUTE, { event })}
      style={styles.event}
    >
      <Text style={[styles.text, styles.dates]}>{formatDateRangeLabel(event.startDate, event.endDate)}</Text>
      <Text style={styles.label}>{t('time')}</Text>
      <Text numberOfLines={lines} style={styles.text}>
        {`${getAvailabilityType(event.availabilityType) ?? ''} ${formatNonRecurringEventTime(event)}`}
      </Text>
      {Boolean(event.description) && (
        <>
          <Text style={styles.label}>{t('reason')}</Text>
          <Text style={styles.text}>{event.description}</Text>
        </>
      )}
    </Touchable>
  ));
};

/**
 * Each block draws its border on top, so the first is also set off from what stands above it.
 */
const styles = StyleSheet.create({
  event: {
    paddingHorizontal: SIDE_PADDING_ANDROID,
    paddingVertical: getResponsiveValue(12),
    borderTopWidth: 1,
    borderColor: colors.mercury,
  },
  text: { fontSize: getResponsiveValue(16), lineHeight: getResponsiveValue(24), color: colors.black },
  dates: { fontWeight: '500' },
  label: {
    marginTop: getResponsiveValue(4),
    fontSize: getResponsiveValue(14),
    lineHeight: getResponsiveValue(20),
    color: colors.doveGray,
  },
});
