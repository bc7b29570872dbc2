/*
 * Shows the heading, the switch and, after a refusal, a text that explains the way out. It keeps
 * no state: the switch mirrors the granted flag it is given, so it moves only when the owner of
 * that flag changes it.
 */
import { StyleSheet, Text } from 'react-native';
import { t } from '#/core/text';
import { Option } from '#/ui/forms/Option';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { useLiveRegion } from '#/ui/useLiveRegion';

type Props = {
  isCalendarAccessGranted: boolean;
  /**
   * True while the phone is being asked. The switch is disabled meanwhile, so a second request
   * can't start before the first has ended.
   */
  isAsking: boolean;
  isRefused: boolean;
  handleCalendarPermission: (isWanted: boolean) => void;
};

/** Switches the assignments' mirror in the phone's calendar, and says what to do when the phone doesn't allow it. */
export const CalendarSwitch = ({ isCalendarAccessGranted, isAsking, isRefused, handleCalendarPermission }: Props) => {
  // Either the text or `false`. The granted flag is checked too, so the refusal can't stand below
  // a switch that is on.
  const refusal =
    isRefused &&
    !isCalendarAccessGranted &&
    t('Velmora may not use your calendar. Allow it in your phone’s settings, then switch this on again.');
  const liveRegion = useLiveRegion(refusal);
  return (
    <>
      <Text accessibilityRole="header" style={styles.heading}>
        {t('calendar')}
      </Text>
      <Option
        title={t('enableCalendarIntegration')}
        value={isCalendarAccessGranted}
        disabled={isAsking}
        onValueChange={handleCalendarPermission}
      />
      {refusal && (
        <Text {...liveRegion} style={styles.refused}>
          {refusal}
        </Text>
      )}
    </>
  );
};

const styles = StyleSheet.create({
  heading: {
    marginHorizontal: SIDE_PADDING_IOS,
    marginTop: getResponsiveValue(24),
    marginBottom: getResponsiveValue(8),
    fontSize: getResponsiveValue(20),
    lineHeight: getResponsiveValue(26),
    fontWeight: 'bold',
    color: colors.black,
  },
  refused: {
    margin: SIDE_PADDING_IOS,
    fontSize: getResponsiveValue(15),
    lineHeight: getResponsiveValue(20),
    color: colors.redDark,
  },
});
