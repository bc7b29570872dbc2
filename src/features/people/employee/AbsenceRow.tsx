import { StyleSheet } from 'react-native';
import { openAbsence } from '#/core/routes/openAbsence';
import { ADMIN_ADD_ROUTE } from '#/core/routes/routeNames';
import { useHasPage } from '#/core/routes/useHasPage';
import { useAppStore } from '#/core/store/rootState';
import { EmployeeAbsenceListItem } from '#/ui/absences/EmployeeAbsenceListItem';
import type { ListedAbsence } from '#/ui/absences/useItem';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';

/** An absence of the person: pressed, it opens, for those who may change absences. */
export function AbsenceRow({ absence }: { absence: ListedAbsence }) {
  const store = useAppStore();
  const canOpen = useHasPage(ADMIN_ADD_ROUTE);
  return (
    <Touchable
      accessibilityRole="button"
      disabled={!canOpen}
      onPress={() => openAbsence(store, { absenceId: absence.id })}
      style={styles.row}
    >
      <EmployeeAbsenceListItem absence={absence} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(12),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.grey3,
  },
});
