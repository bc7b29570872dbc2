/*
 * Draws one row of the approval inbox and opens the details of its item when pressed.
 * `isNormalVacancy` decides what the row is called, and whether the position or the teacher's name
 * stands in bold. iOS gets a chevron at the end, while other platforms fade an item that has had
 * its decision.
 */
import { format, isToday, isValid, parseISO } from 'date-fns';
import { StyleSheet, Text, View } from 'react-native';
import { isIos } from '#/core/platform';
import { ADMIN_APPROVAL_DETAILS } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { t } from '#/core/text';
import { formatDateRangeLabel } from '#/core/time/dates';
import { ListRow } from '#/ui/lists/ListRow';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import type { InboxItem } from './useApprovalData';

type Props = {
  vacancy: InboxItem;
  /** It has had its decision. */
  previous?: boolean;
};

/** "3:05 PM" today, "3:05 PM, Sep 5" on any other day. */
function describeTime(text?: string | null) {
  // A missing text parses to an invalid date, on which `format` would throw, so it is checked
  // first and reads as an empty text.
  const time = parseISO(text ?? '');
  // Both `isToday` and `format` go by the time zone of the device, so the day is left out or shown
  // by local midnight.
  return isValid(time) ? format(time, isToday(time) ? 'h:mm a' : 'h:mm a, MMM d') : '';
}

/** An absence or a vacancy in the inbox. */
export const VacancyItem = ({ vacancy, previous = false }: Props) => {
  const { id, isNormalVacancy, positionTitle, teacherFirstName, teacherLastName, startDate, endDate } = vacancy;
  const navigation = useTypedNavigation();
  // Null reasons leave this undefined, and the text below stays empty.
  const reasons = vacancy.reasons?.map(({ name }) => name).join(', ');
  // The id alone doesn't tell an absence from a vacancy, so the route gets `isNormalVacancy` along
  // with it. In the teacher's name, `filter(Boolean)` drops a missing part, so that no space is
  // left at either end.
  return (
    <ListRow onPress={() => navigation.navigate(ADMIN_APPROVAL_DETAILS, { id, isNormalVacancy })}>
      <View style={[styles.texts, !isIos && previous && styles.previous]}>
        <View style={styles.line}>
          <Text style={styles.small}>{describeTime(vacancy.changedUtc)}</Text>
          <Text style={styles.small}>{t(isNormalVacancy ? 'vacancy' : 'absence')}</Text>
        </View>
        <Text style={[styles.text, styles.name]}>
          {isNormalVacancy ? positionTitle : [teacherFirstName, teacherLastName].filter(Boolean).join(' ')}
        </Text>
        <View style={styles.line}>
          <Text style={styles.text}>{formatDateRangeLabel(startDate, endDate)}</Text>
          <Text style={[styles.text, styles.reasons]}>{reasons}</Text>
        </View>
      </View>
      {isIos && (
        <MaterialIcon
          set={MATERIAL_ICON_SET}
          name="chevron-right"
          color={colors.grey1}
          size={getResponsiveValue(24)}
          style={styles.arrow}
        />
      )}
    </ListRow>
  );
};

/**
 * `texts` takes the width that the chevron leaves. `line` wraps, so long reasons move below the
 * dates.
 */
const styles = StyleSheet.create({
  texts: { flex: 1, gap: getResponsiveValue(2) },
  previous: { opacity: 0.5 },
  line: { flexDirection: 'row', flexWrap: 'wrap', columnGap: getResponsiveValue(10) },
  text: { fontSize: getResponsiveValue(15), lineHeight: getResponsiveValue(20), color: colors.black },
  small: { fontSize: getResponsiveValue(13), lineHeight: getResponsiveValue(18), color: colors.grey1 },
  name: { fontWeight: 'bold' },
  reasons: { color: colors.grey1 },
  arrow: { alignSelf: 'center' },
});
