/*
 * Lays out one absence in three lines: title and status tag, then reasons, location and id, then
 * day parts and times. `useItem` words the title and reasons, while the rest is worked out here
 * from the absence's days and its first vacancy's shifts. Everything is derived again on each
 * render and no state is kept. Nearly all the fields may be null or missing, so each is given a
 * fallback or left undrawn.
 */
import { StyleSheet, Text, View } from 'react-native';
import { ApprovalStatus } from '#/core/api/schema.generated';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { getDayPartCountLabels } from '#/core/time/getDayPartCountLabels';
import { getPeriodRange } from '#/core/time/periods';
import { formatWorkingHours } from '#/core/time/times';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { WorkingDayPie } from '../WorkingDayPie';
import { type ListedAbsence, useItem } from './useItem';

/** What a list says of an absence. */
export const EmployeeAbsenceListItem = ({ absence }: { absence: ListedAbsence }) => {
  const { dateTitle, reasons } = useItem({ absence });
  // Null rows are dropped first, because the mapping below destructures each day and would throw
  // on null.
  const days = absence.details?.filter((day) => day !== null) ?? [];
  // Durations arrive in minutes and are passed on in hours: 450 becomes 7.5, and a missing
  // duration counts as 0.
  const dayParts = days.map(({ dayPartId, dayPortion, effectiveAbsenceReasonDuration }) => ({
    dayPart: dayPartId,
    dayPortion,
    hourDuration: (effectiveAbsenceReasonDuration ?? 0) / 60,
  }));
  // Only the first vacancy is read. Without one, `shifts` is undefined and `getPeriodRange` is
  // called with that.
  const shifts = absence.vacancies?.[0]?.details?.filter((shift) => shift !== null);
  const periods = getPeriodRange(shifts);
  // The no-break spaces keep each bullet on the same line as the name next to it. A missing
  // location leaves the bullets with nothing between them.
  const location = `•\u00a0\u00a0${absence.locations?.[0]?.name ?? ''}\u00a0\u00a0•`;
  // The pie knows two states, half and full. A total day portion of 0.75 gives 100, while 0.5,
  // less than that or a missing total gives 50.
  return (
    <View style={styles.body}>
      <View style={styles.firstLine}>
        <Text style={styles.title}>{dateTitle}</Text>
        {absence.approvalStatus && <StatusTag status={absence.approvalStatus} />}
      </View>
      <Text style={styles.line}>{`${reasons}\u00a0 ${location} \u00a0#${absence.id}`}</Text>
      <View style={styles.thirdLine}>
        {!isIos && (
          <View style={styles.pie}>
            <WorkingDayPie percentage={(absence.totalDayPortion ?? 0) > 0.5 ? 100 : 50} radius={9} />
          </View>
        )}
        <Text style={styles.line}>{`${getDayPartCountLabels(dayParts, t).join(', ')}\u00a0•\u00a0`}</Text>
        <View style={styles.times}>
          <Text style={styles.line}>{formatWorkingHours(absence.startTimeLocal, absence.endTimeLocal)}</Text>
          {periods && <Text style={styles.line}>{periods}</Text>}
        </View>
      </View>
    </View>
  );
};

/**
 * `text` is the key handed to `t`; the other two properties are used directly as a text style, so
 * anything added here besides `text` must be a valid style property.
 */
const denied = { text: 'Denied', color: colors.white, backgroundColor: colors.redDark };
const pending = { text: 'Pending', color: colors.black, backgroundColor: colors.yellow };
/**
 * Partial on purpose of the lookup below: a status without an entry, such as full approval, gets
 * no tag. Partly approved absences read as pending.
 */
const tags: Partial<Record<ApprovalStatus, typeof denied | typeof pending>> = {
  [ApprovalStatus.Denied]: denied,
  [ApprovalStatus.ApprovalRequired]: pending,
  [ApprovalStatus.PartiallyApproved]: pending,
};

const StatusTag = ({ status }: { status: ApprovalStatus }) => {
  const tag = tags[status];
  if (!tag) return null;
  // Splits the wording from the colours, so that what remains can go straight into the style
  // array.
  const { text, ...colours } = tag;
  return <Text style={[styles.tag, colours]}>{t(text)}</Text>;
};

/**
 * Title and times may shrink, so long text wraps within the row and doesn't push its neighbours
 * out.
 */
const styles = StyleSheet.create({
  body: { flex: 1, gap: getResponsiveValue(2) },
  firstLine: { flexDirection: 'row', alignItems: 'center', gap: getResponsiveValue(8) },
  title: {
    flexShrink: 1,
    fontSize: getResponsiveValue(16),
    lineHeight: getResponsiveValue(22),
    fontWeight: 'bold',
    color: colors.black,
  },
  tag: {
    borderRadius: getResponsiveValue(4),
    overflow: 'hidden',
    paddingHorizontal: getResponsiveValue(6),
    fontSize: getResponsiveValue(12),
    lineHeight: getResponsiveValue(18),
    fontWeight: '500',
  },
  line: { fontSize: getResponsiveValue(14), lineHeight: getResponsiveValue(20), color: colors.black },
  thirdLine: { flexDirection: 'row' },
  pie: { marginRight: getResponsiveValue(6) },
  times: { flexShrink: 1 },
});
