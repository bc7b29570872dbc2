/*
 * Draws a box that tells how many missed punches are still uncorrected, with a button to the
 * corrections page. Both counts come from one selector on the clock's state: the total decides
 * whether there is a box at all, and the uncorrected count sets its text and the button's title.
 */
import { StyleSheet, Text, View } from 'react-native';
import { V2ClockRoutes } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { t } from '#/core/text';
import { UniversalButton } from '#/ui/redesign/UniversalButton';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_COMMUNITY_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { useClockSelector } from '../clockContext';
import { selectCorrectionCounts } from '../corrections/correctionStatuses';
import type { UserData } from '../machine';

/** Says how many punches were missed, and leads to their correction. */
export const CorrectionsBlurb = ({ navKey }: { navKey: UserData['type'] }) => {
  const { total, uncorrected } = useClockSelector(selectCorrectionCounts);
  // The route is looked up by navKey, the kind of user, so a new kind in UserData needs its own
  // entry in the midFlow routes.
  const navigation = useTypedNavigation();
  // This tests the total and not the uncorrected count: with 3 missed and 0 uncorrected the box
  // stays, says that all is complete and offers View. It has to come after the hooks, which React
  // needs in the same order on every render.
  if (total === 0) return null;
  return (
    <View style={styles.box}>
      <MaterialIcon
        set={MATERIAL_COMMUNITY_ICON_SET}
        name="clock-alert-outline"
        color={colorsV2.deepBlue100}
        size={getResponsiveValue(22)}
      />
      <Text style={styles.text}>{describe(uncorrected)}</Text>
      <UniversalButton
        variant="primary"
        title={t(uncorrected > 0 ? 'Correct' : 'View')}
        onPress={() => navigation.navigate(V2ClockRoutes.midFlow[navKey].corrections)}
        style={styles.button}
      />
    </View>
  );
};

/**
 * Zero means that everything is corrected, as the component has already returned where nothing was
 * missed. One has a text of its own, so the count is filled in from 2 upwards.
 */
function describe(uncorrected: number) {
  if (uncorrected === 0) return t('All corrections complete!');
  return uncorrected === 1 ? t('1 Missed Punch') : t('{{count}} Missed Punches', { count: uncorrected });
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: getResponsiveValue(10),
    marginHorizontal: SIDE_PADDING_IOS,
    marginTop: getResponsiveValue(12),
    padding: getResponsiveValue(10),
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colorsV2.deepBlue20,
  },
  text: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: '50%',
    fontSize: getResponsiveValue(15),
    lineHeight: getResponsiveValue(20),
    fontWeight: '600',
    color: colorsV2.deepBlue100,
  },
  button: { height: getResponsiveValue(36), paddingHorizontal: getResponsiveValue(16) },
});
