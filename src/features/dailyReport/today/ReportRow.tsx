/*
 * Draws one entry of the report: texts on the left, the status tag on the right. `describeItem`
 * composes the title, the reason with the date, and the substitute; position type, place and
 * period are read from the item directly. Whether the row can be pressed depends on `onPress`
 * alone.
 */
import { StyleSheet, Text, View } from 'react-native';
import { isIos } from '#/core/platform';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import type { ReportItem } from '../mapDailyReportDetails';
import { describeItem } from './describeItem';
import { StatusTag } from './StatusTag';

type Props = {
  item: ReportItem;
  /** Not for what the person can't open. */
  onPress?: () => void;
};

/** An absence or a vacancy of the day. */
export const ReportRow = ({ item, onPress }: Props) => {
  // For an event of several days the second date is the day alone, as in "Mar 3 - 5". A missing
  // reason is dropped together with its bullet. The substitute's line is left out when the name is
  // empty.
  const { title, reasonAndDate, substitute } = describeItem(item);
  const { position, locationName, periodName } = item;
  // Without `onPress` the row is disabled and has no button role either, so a screen reader
  // doesn't announce something that can't be pressed.
  return (
    <Touchable accessibilityRole={onPress && 'button'} disabled={!onPress} onPress={onPress} style={styles.row}>
      <View style={styles.texts}>
        <Text style={[styles.line, styles.title]}>{title}</Text>
        <Text style={styles.line}>{reasonAndDate}</Text>
        <View style={styles.facts}>
          {position?.positionTypeName && <Text style={styles.line}>{position.positionTypeName}</Text>}
          <View style={styles.place}>
            <Text style={styles.line}>{locationName}</Text>
            {periodName && <Text style={styles.line}>{periodName}</Text>}
          </View>
          {substitute !== '' && <Text style={[styles.line, styles.substitute]}>{`• ${substitute}`}</Text>}
        </View>
      </View>
      <StatusTag item={item} />
    </Touchable>
  );
};

/**
 * `texts` takes the width that the tag leaves, so long titles wrap instead of pushing the tag out
 * of the row.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: getResponsiveValue(8),
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(12),
    borderBottomWidth: isIos ? StyleSheet.hairlineWidth : 1,
    borderColor: isIos ? colors.grey3 : colors.mercury,
    backgroundColor: colors.white,
  },
  texts: { flex: 1 },
  line: { fontSize: getResponsiveValue(14), lineHeight: getResponsiveValue(20), color: colors.black },
  title: {
    fontSize: getResponsiveValue(16),
    lineHeight: getResponsiveValue(22),
    fontWeight: isIos ? 'bold' : 'normal',
  },
  // The Android look has them side by side, as far as there is room.
  facts: isIos ? {} : { flexDirection: 'row', flexWrap: 'wrap', columnGap: getResponsiveValue(12) },
  place: { maxWidth: '100%' },
  substitute: { color: colors.grey2 },
});
