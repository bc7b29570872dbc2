/*
 * Renders one position of an employee's check-in as a collapsible block: title and scheduled
 * shifts stay in the header, while the recorded times and the shifts' locations wait in the body.
 * The status chip has two possible places, inside the header when it can't be pressed and beside
 * it when it opens an absence. Header and body both read the schedule through `listOf`, which
 * drops null entries, so they show the same shifts in the same order.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useOpenAbsence } from '#/core/routes/useOpenAbsence';
import { colors, colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { CheckInChip } from '../CheckInChip';
import { describeCheckIn } from '../describeCheckIn';
import type { CheckInPosition } from '../operations.generated';
import { CollapsibleView } from './CollapsibleView';
import { formatInterval, formatTime } from './formatTime';

type Props = { position: CheckInPosition; absenceId?: string; isFirst: boolean };

/** When somebody was to work in a position, and when they came and left. */
export const PositionBlock = ({ position, absenceId, isFirst }: Props) => {
  const openAbsence = useOpenAbsence();
  // Needs both an absence id and a function from `useOpenAbsence`; an empty id counts as none. The
  // same value decides below where the chip stands.
  const onChipPress = absenceId && openAbsence ? () => openAbsence(absenceId) : undefined;
  // The mark is worked out from this position alone, hence a list of one, whereas a row of the
  // employee list sums up all positions of a person.
  const chip = (
    <View style={styles.chip}>
      <CheckInChip mark={describeCheckIn([position], absenceId)} onPress={onChipPress} />
    </View>
  );
  // `CollapsibleView` wraps its header in a button, so a chip with a press of its own goes in as
  // `action`, which is laid out next to that button. Exactly one of the two places gets the chip.
  // `isFirst` only seeds the open state: changing it later neither opens nor closes a mounted
  // block.
  return (
    <CollapsibleView
      header={
        <View style={styles.header}>
          <View style={styles.facts}>
            <Text style={styles.title}>{position.title}</Text>
            <View style={styles.intervals}>
              {listOf(position.schedule).map((shift, index) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: shifts have nothing else, and keep their order
                <Text key={index} style={styles.text}>
                  {formatInterval(shift)}
                </Text>
              ))}
            </View>
          </View>
          {!onChipPress && chip}
        </View>
      }
      action={onChipPress && chip}
      body={<PositionTimes position={position} />}
      expandFirstItem={isFirst}
    />
  );
};

/**
 * A list that is null or undefined becomes an empty one, and [null, a] becomes [a]. The comma in
 * `<Entry,>` keeps the type parameter from being parsed as a JSX tag.
 */
const listOf = <Entry,>(entries?: readonly (Entry | null)[] | null) => entries?.filter((entry) => entry !== null) ?? [];

const PositionTimes = ({ position }: { position: CheckInPosition }) => {
  // Filtered once for both columns, so that they get equally many lines and line n of "In" and of
  // "Out" come from the same entry.
  const times = listOf(position.times);
  return (
    <View style={styles.body}>
      <View style={styles.band}>
        <Column title="In" times={times.map(({ inTime }) => inTime)} />
        <Column title="Out" times={times.map(({ outTime }) => outTime)} />
      </View>
      {listOf(position.schedule).map((shift, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: shifts have nothing else, and keep their order
        <View key={index} style={styles.shift}>
          <Text style={styles.text}>{shift.locationName}</Text>
          <Text style={styles.text}>{formatInterval(shift)}</Text>
        </View>
      ))}
    </View>
  );
};

/**
 * An empty list is replaced by a single null, so the column still has a line under its title.
 * `formatTime` gives an empty string for null, which `||` turns into dashes: ['08:05:00', null]
 * reads "8:05 AM", then "--".
 */
const Column = ({ title, times }: { title: string; times: (string | null)[] }) => (
  <View style={styles.column}>
    <Text style={styles.columnTitle}>{title}</Text>
    {(times.length > 0 ? times : [null]).map((time, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: lines of both columns belong together by their place
      <Text key={index} style={styles.text}>
        {formatTime(time) || '--'}
      </Text>
    ))}
  </View>
);

/**
 * Spread into `title` and `columnTitle` as well; keys written after the spread win, so the title
 * gets size 16 instead of 15.
 */
const text = { fontSize: getResponsiveValue(15), lineHeight: getResponsiveValue(20), color: colors.black } as const;

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'flex-end' },
  facts: { flex: 1, paddingLeft: SIDE_PADDING_IOS, paddingVertical: getResponsiveValue(14) },
  title: { ...text, fontSize: getResponsiveValue(16), fontWeight: 'bold' },
  text,
  intervals: { flexDirection: 'row', flexWrap: 'wrap', columnGap: getResponsiveValue(12) },
  chip: {
    maxWidth: '50%',
    alignSelf: 'flex-end',
    marginLeft: getResponsiveValue(12),
    marginRight: SIDE_PADDING_IOS,
    marginBottom: getResponsiveValue(12),
  },
  body: { gap: getResponsiveValue(12), paddingBottom: getResponsiveValue(16) },
  band: {
    flexDirection: 'row',
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(10),
    backgroundColor: colorsV2.gray10,
  },
  column: { flex: 1, gap: getResponsiveValue(4) },
  columnTitle: { ...text, fontWeight: '600' },
  shift: {
    marginHorizontal: SIDE_PADDING_IOS * 2,
    paddingLeft: getResponsiveValue(12),
    borderLeftWidth: 2,
    borderColor: colors.grey3,
  },
});
