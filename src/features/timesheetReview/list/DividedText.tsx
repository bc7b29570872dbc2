/*
 * Sets two texts side by side with a thin upright line between them. One fontSize rules both texts
 * and the height of the line, so the three stay in proportion. A text left out is empty, but the
 * line is drawn all the same.
 */
import { StyleSheet, Text, View } from 'react-native';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';

type Props = { leftText?: string; rightText?: string; fontSize?: number };

/** What was planned, and what came of it. */
export const DividedText = ({ leftText = '', rightText = '', fontSize = getResponsiveValue(15) }: Props) => (
  <View style={styles.row}>
    <Text style={[styles.planned, { fontSize }]}>{leftText}</Text>
    <View style={[styles.line, { height: fontSize }]} />
    <Text style={[styles.total, { fontSize }]}>{rightText}</Text>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  planned: { color: colorsV2.deepBlue60 },
  line: { width: 1, marginHorizontal: getResponsiveValue(6), backgroundColor: colorsV2.deepBlue20 },
  total: { color: colorsV2.deepBlue100 },
});
