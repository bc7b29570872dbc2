/*
 * Lists the planned exceptions on iOS as touchable blocks, with the kind on the left and the time
 * on the right. The order is the one in which the parent passes the events. A press opens the
 * event's own page with the whole event as its parameter, so that page needs no request to show
 * it.
 */
import { StyleSheet, Text, View } from 'react-native';
import { NON_RECURRING_EVENT_ROUTE } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { t } from '#/core/text';
import { formatDateRangeLabel } from '#/core/time/dates';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { type AvailabilityException, formatNonRecurringEventTime, getAvailabilityType } from '../availability';

/** The planned exceptions to the weekly rules. */
export const NonRecurringEvents = ({ events }: { events: readonly AvailabilityException[] }) => {
  const navigation = useTypedNavigation();
  // An empty list renders nothing. The kind needs no fallback here, as React shows nothing for a
  // missing child of a text. The reason's line is left out for a null or empty description;
  // Boolean keeps an empty string from being rendered as a child outside a text, which React
  // Native doesn't allow.
  return events.map((event) => (
    <Touchable
      key={event.id}
      accessibilityRole="button"
      onPress={() => navigation.navigate(NON_RECURRING_EVENT_ROUTE, { event })}
      style={styles.event}
    >
      <Text style={[styles.text, styles.dates]}>{formatDateRangeLabel(event.startDate, event.endDate)}</Text>
      <View style={styles.line}>
        <Text style={[styles.text, styles.left]}>{getAvailabilityType(event.availabilityType)}</Text>
        <Text style={[styles.text, styles.right]}>{formatNonRecurringEventTime(event)}</Text>
      </View>
      {Boolean(event.description) && (
        <View style={styles.line}>
          <Text style={[styles.text, styles.left]}>{t('becauseOf')}</Text>
          <Text style={[styles.text, styles.right, styles.reason]}>{event.description}</Text>
        </View>
      )}
    </Touchable>
  ));
};

/**
 * The widths of 45% and 55% fill the line, so kind and time line up with the reason's label and
 * text below.
 */
const styles = StyleSheet.create({
  event: {
    minHeight: getResponsiveValue(110),
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(16),
    gap: getResponsiveValue(6),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.grey3,
  },
  text: { fontSize: getResponsiveValue(17), lineHeight: getResponsiveValue(22), color: colors.black },
  dates: { fontWeight: 'bold' },
  line: { flexDirection: 'row' },
  left: { width: '45%', paddingRight: getResponsiveValue(8) },
  right: { width: '55%' },
  reason: { fontWeight: '600' },
});
