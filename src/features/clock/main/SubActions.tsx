/*
 * Draws the row of smaller links below the main buttons: switching jobs, the barcode and the
 * timesheet. Switching jobs dispatches a clock action, just as the main buttons do, while the
 * timesheet link leaves for another part of the app and carries along where to return to.
 */
import { StyleSheet, View } from 'react-native';
import { ClockEventAction } from '#/core/api/schema.generated';
import {
  CLOCK_STACK,
  EMPLOYEE_TIMESHEETS_V2,
  EMPLOYEE_TIMESHEETS_V2_CURRENT_TIMESHEET_SCREEN,
} from '#/core/routes/routeNames';
import { useHasPage } from '#/core/routes/useHasPage';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_COMMUNITY_ICON_SET } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { BarcodeButton } from '../barcode/BarcodeButton';
import { clockActionIcon } from '../clockActions';
import { IconLink } from '../IconLink';
import { ClockAction } from '../machine';

type Props = {
  /**
   * Greys the link out but keeps it in its place; showSwitchJobs removes it altogether.
   */
  switchDisabled: boolean;
  showSwitchJobs: boolean;
  /** Where the person has last clocked. */
  orgId?: string;
};

export const SubActions = ({ switchDisabled, showSwitchJobs, orgId }: Props) => {
  const dispatch = useAppDispatch();
  const navigation = useTypedNavigation();
  // The useHasPage call further down is a hook inside the markup. It has to stay first in its
  // condition: behind another && it would be skipped on some renders, and React needs the same
  // hooks each time.
  return (
    <View style={styles.row}>
      {showSwitchJobs && (
        <IconLink
          icon={clockActionIcon(ClockEventAction.SwitchJobs)}
          label={t('Switch\nJobs')}
          disabled={switchDisabled}
          onPress={() => dispatch(ClockAction.selectAction(ClockEventAction.SwitchJobs))}
        />
      )}
      <BarcodeButton />
      {useHasPage(EMPLOYEE_TIMESHEETS_V2) && (
        <IconLink
          icon={{ set: MATERIAL_COMMUNITY_ICON_SET, name: 'format-list-bulleted' }}
          label={t('View\nTimesheet')}
          onPress={() =>
            navigation.navigate(EMPLOYEE_TIMESHEETS_V2, {
              screen: EMPLOYEE_TIMESHEETS_V2_CURRENT_TIMESHEET_SCREEN,
              params: { returnTo: CLOCK_STACK, orgId },
            })
          }
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginHorizontal: SIDE_PADDING_IOS, marginVertical: getResponsiveValue(12) },
});
