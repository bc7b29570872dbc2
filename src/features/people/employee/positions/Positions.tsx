/*
 * Lists each position of an employee with its facts and its weekly schedule. `Position` passes the
 * schedules through `convertPositionSchedule`, which gives groups of days with their items, and
 * each item becomes a line of times and location. Facts without a value show a text saying so,
 * while a schedule without days is left out entirely. The background alternates, beginning with a
 * shaded first position.
 */
import { StyleSheet, Text, View } from 'react-native';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { NoRecords } from '#/ui/page/NoRecords';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { Fact, factStyles } from '../../person/Fact';
import { SectionTitle } from '../../person/SectionTitle';
import { SectionWrapper, wideRow } from '../../person/SectionWrapper';
import type { EmployeePosition } from '../employeeRecord';
import { convertPositionSchedule, type PositionScheduleItem } from './convertPositionSchedule';
import { getDisplayName } from './enumLabels';
import { getAccCodes } from './getAccCodes';
import { secondsToFormattedHourMinuteString } from './timesOfDay';
import { buildDaysLabel } from './weekdays';

/** What an employee works as, and when. */
export const Positions = ({ list }: { list: readonly EmployeePosition[] }) => (
  <SectionWrapper>
    <SectionTitle title={isIos ? t('Positions') : t('position')} />
    {list.length === 0 ? (
      <NoRecords />
    ) : (
      <View>
        {list.map((position, index) => (
          <View key={position.id} style={[styles.position, index % 2 === 0 && styles.shaded]}>
            <Position position={position} />
          </View>
        ))}
      </View>
    )}
  </SectionWrapper>
);

/**
 * The fallbacks go by truthiness, so an empty title or 0 hours shows as not available, just as a
 * missing one does.
 */
function Position({ position }: { position: EmployeePosition }) {
  const { positionType, title, needsReplacement, contract, schedules, hoursPerFullWorkDay } = position;
  // Missing schedules become an empty list and null ones are dropped before the conversion. In the
  // lines made from the result, `describeTimes` tests for numbers and not for truth, so a start of
  // 0 seconds, midnight, is kept. With only one of the two times that one stands alone without a
  // dash, and with neither the text is empty beside the location.
  const days = convertPositionSchedule(schedules?.filter((schedule) => schedule !== null) ?? []);
  return (
    <>
      <Fact label={t('position')} values={[positionType?.name || t('Not available')]} />
      <Fact label={t('title')} values={[title || t('Not available')]} />
      <Fact
        label={t('needsReplacement')}
        values={[needsReplacement ? (getDisplayName('needsReplacement', needsReplacement, t) ?? '') : t('Not defined')]}
      />
      <Fact label={t('contract')} values={[contract?.name || t('Not available')]} />
      {days.length > 0 && (
        <Fact label={t('schedule')}>
          <View style={styles.schedules}>
            {days.map(({ daysOfTheWeek, items }, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: a schedule is only its place in the week
              <View key={index}>
                <Text style={factStyles.value}>{buildDaysLabel(daysOfTheWeek, t)}</Text>
                {items.map((item) => (
                  <View key={item.periodId} style={styles.line}>
                    <Text style={factStyles.value}>{describeTimes(item)}</Text>
                    <Text style={[factStyles.value, styles.location]}>{item.locationName}</Text>
                  </View>
                ))}
              </View>
            ))}
          </View>
        </Fact>
      )}
      <Fact
        label={t('hoursInFullDay')}
        values={[hoursPerFullWorkDay ? String(hoursPerFullWorkDay) : t('Not available')]}
      />
      <Fact label={t('Accounting Code')} values={[getAccCodes(position.accountingCodeAllocations)]} />
    </>
  );
}

/** Some periods have no times. */
const describeTimes = ({ startTime, endTime }: PositionScheduleItem) =>
  [startTime, endTime]
    .filter((seconds) => typeof seconds === 'number')
    .map(secondsToFormattedHourMinuteString)
    .join(' - ');

/**
 * `wideRow` is spread first, so the gap and padding given here win over any that it may bring.
 * `flex: 1` gives the location the width that the times leave, so a long name wraps within its
 * line instead of running out of it.
 */
const styles = StyleSheet.create({
  position: { ...wideRow, gap: getResponsiveValue(12), paddingVertical: getResponsiveValue(12) },
  shaded: { backgroundColor: colors.grey6 },
  schedules: { gap: getResponsiveValue(8) },
  line: { flexDirection: 'row', gap: getResponsiveValue(12) },
  location: { flex: 1 },
});
