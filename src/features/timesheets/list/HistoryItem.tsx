import { StyleSheet, Text, View } from 'react-native';
import { EMPLOYEE_TIMESHEETS_V2_SINGLE_TIMESHEET_SCREEN } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { toISODateString } from '#/core/time/dates';
import { numberFormat } from '#/core/time/durations';
import { Touchable } from '#/ui/Touchable';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { tzFreeFormat } from '../frame/formatters';
import { TimesheetV2Action } from '../machine';
import type { TimeSheetListViewReturn } from '../operations.generated';
import { composeTimesheetV2DateTitle, getSharedListInformation } from './listInformation';

type Props = { timesheet: TimeSheetListViewReturn; schoolYear: { startDate: Date; endDate: Date } };

/** A pay period, with what was worked in it. */
export const HistoryItem = ({ timesheet, schoolYear }: Props) => {
  const dispatch = useAppDispatch();
  const { navigate } = useTypedNavigation();
  const { paidTimeTotal, scheduledTotal, variance, hasExceptions, positionNames, statuses } =
    getSharedListInformation(timesheet);
  const payPeriod = timesheet.primaryTimeSheet?.payPeriod;
  const open = () => {
    if (!payPeriod) return;
    dispatch(TimesheetV2Action.reset());
    navigate(EMPLOYEE_TIMESHEETS_V2_SINGLE_TIMESHEET_SCREEN, {
      payPeriodId: payPeriod.id,
      orgId: payPeriod.orgId ?? '',
      fromDate: toISODateString(schoolYear.startDate),
      toDate: toISODateString(schoolYear.endDate),
    });
  };
  return (
    <Touchable accessibilityRole="button" disabled={!payPeriod} onPress={open} style={styles.row}>
      <View style={styles.line}>
        <Text style={[styles.text, styles.fact]}>
          <Text style={styles.title}>
            {payPeriod?.startDate && payPeriod.endDate
              ? composeTimesheetV2DateTitle(payPeriod.startDate, payPeriod.endDate)
              : ''}
          </Text>
          <Text style={styles.dimmed}>{tzFreeFormat(payPeriod?.payDate, ' (MMM d)')}</Text>
        </Text>
        <View style={styles.hours}>
          <Text style={[styles.text, styles.red]}>{[paidTimeTotal, scheduledTotal].map(numberFormat).join(' | ')}</Text>
          {hasExceptions && (
            <View accessible accessibilityLabel={t('Warnings')} accessibilityRole="image">
              <MaterialIcon set={MATERIAL_ICON_SET} name="error-outline" color={colorsV2.red100} size={22} />
            </View>
          )}
        </View>
      </View>
      <View style={styles.line}>
        <Fact label={t(positionNames.length > 1 ? 'Positions' : 'Position')} value={positionNames.join(', ')} />
        {numberFormat(variance) !== numberFormat(0) && (
          <Text style={[styles.text, styles.red]}>
            {t('Variance: {{value}}', { value: `${variance > 0 ? '+' : ''}${numberFormat(variance)}` })}
          </Text>
        )}
      </View>
      <Fact label={t('Status')} value={statuses.join(', ') || t('Unknown')} />
    </Touchable>
  );
};

const Fact = ({ label, value }: { label: string; value: string }) => (
  <Text style={[styles.text, styles.fact]}>
    <Text style={styles.dimmed}>{`${label}: `}</Text>
    {value}
  </Text>
);

const styles = StyleSheet.create({
  row: {
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(12),
    gap: getResponsiveValue(2),
    borderBottomWidth: 1,
    borderBottomColor: colorsV2.gray30,
  },
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: getResponsiveValue(8) },
  text: { fontSize: getResponsiveValue(14), lineHeight: getResponsiveValue(22), color: colorsV2.deepBlue100 },
  fact: { flexShrink: 1 },
  title: { fontSize: getResponsiveValue(16), fontWeight: 'bold' },
  dimmed: { color: colorsV2.deepBlue60 },
  hours: { flexDirection: 'row', gap: getResponsiveValue(4) },
  red: { color: colorsV2.red100 },
});
