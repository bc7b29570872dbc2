/*
 * Draws one shift as a row that can be pressed: its times, a chip for how it is filled when that
 * is wanted, and beneath them either the substitute or the place. It keeps no state: the data
 * comes in through the props, and a press leaves through onPress. The error flag goes to the
 * times, the place and the arrow alike, so a wrong shift is marked even where a substitute's chip
 * takes the place's line.
 */
import { StyleSheet, View } from 'react-native';
import { t } from '#/core/text';
import { type MinutesFromMidnight, minutesFromMidnightToFormatString } from '#/core/time/minutesFromMidnight';
import { AbsenceAvatarChip } from '#/ui/redesign/AbsenceAvatarChip';
import type { PersonSummary } from '#/ui/redesign/AbsenceAvatarCircle';
import { AbsenceNextArrow } from '#/ui/redesign/AbsenceNextArrow';
import { AbsenceTypography } from '#/ui/redesign/AbsenceTypography';
import { Touchable } from '#/ui/Touchable';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_ANDROID } from '#/ui/theme/sizes';
import { FillChip, getFill } from './FillChip';

type Props = {
  start: MinutesFromMidnight;
  end: MinutesFromMidnight;
  needsSub: boolean;
  /**
   * Left out while nobody has the shift. Its presence decides two things: the second argument of
   * getFill, and whether the second line shows a person or the place.
   */
  substitute?: PersonSummary;
  /**
   * A missing location, a null name and an empty name all end as "Unknown location", because the
   * fallback is chosen with || and not with ??.
   */
  location?: { name?: string | null };
  hasError: boolean;
  /** Nobody can have taken a shift that isn't saved yet. */
  showsFill: boolean;
  onPress: () => void;
};

export const ShiftRow = ({ start, end, needsSub, substitute, location, hasError, showsFill, onPress }: Props) => (
  <Touchable accessibilityRole="button" onPress={onPress} style={styles.row}>
    <View style={styles.texts}>
      <View style={styles.line}>
        <AbsenceTypography variant="mainText" error={hasError}>
          {t('{{from}} - {{to}}', {
            from: minutesFromMidnightToFormatString(start),
            to: minutesFromMidnightToFormatString(end),
          })}
        </AbsenceTypography>
        {showsFill && <FillChip fill={getFill(needsSub, substitute !== undefined)} />}
      </View>
      {substitute ? (
        <View style={styles.substitute}>
          <AbsenceAvatarChip subs={[substitute]} />
        </View>
      ) : (
        <AbsenceTypography variant="subText" error={hasError} style={styles.location}>
          {location?.name || t('Unknown location')}
        </AbsenceTypography>
      )}
    </View>
    <AbsenceNextArrow error={hasError} />
  </Touchable>
);

const styles = StyleSheet.create({
  row: {
    minHeight: getResponsiveValue(64),
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: SIDE_PADDING_ANDROID,
    paddingVertical: getResponsiveValue(10),
    borderBottomWidth: 1.5,
    borderBottomColor: colorsV2.gray20,
  },
  texts: { flex: 1, gap: getResponsiveValue(4) },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: getResponsiveValue(8) },
  substitute: { flexDirection: 'row' },
  location: { lineHeight: getResponsiveValue(20) },
});
