/*
 * Draws one absence as a list row that opens on a press and offers actions by its approval status.
 * A denied absence can be hidden and, on iOS, resubmitted; another can be cancelled if deletion is
 * permitted. The row keeps no state of its own: hiding and deleting go through the handlers it is
 * given, with the absence's id as their variables, and isBusy comes from the list. Under the
 * absence stands a line on its substitutes, put together from its shifts.
 */
import { StyleSheet, Text, View } from 'react-native';
import { ApprovalStatus } from '#/core/api/schema.generated';
import { isIos } from '#/core/platform';
import { useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import { nameDays } from '#/core/time/intervals';
import { fullName } from '#/core/utils/fullName';
import { EmployeeAbsenceListItem } from '#/ui/absences/EmployeeAbsenceListItem';
import { ListRow } from '#/ui/lists/ListRow';
import type { RowAction } from '#/ui/lists/listRowProps';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { onItemPress } from './onItemPress';
import { listShifts } from './useDeletable';
import type { Schedule } from './useSchedule';
import type { ScheduleAbsence } from './useShowSelectedDays';

type Props = Pick<Schedule, 'hideAbsence' | 'deleteAbsence'> & {
  item: ScheduleAbsence;
  deletePermitted: boolean;
  isBusy: boolean;
};

/** An absence in the schedule: pressed, it opens. */
export const AbsenceData = ({ item, deletePermitted, isBusy, hideAbsence, deleteAbsence }: Props) => {
  const store = useAppStore();
  const open = () => onItemPress(item, store);
  const wish = { variables: { absenceId: item.id } };

  const isDenied = item.approvalStatus === ApprovalStatus.Denied;
  const hide: RowAction = { text: t('Hide'), handler: () => hideAbsence(wish), staysOpen: true };
  // Resubmitting does the same as a press on the row, so nothing is sent from here.
  const resubmit: RowAction = { text: t('Resubmit'), handler: open, color: colors.deepBlue };
  const cancel: RowAction = { text: t('cancel'), handler: () => deleteAbsence(wish), staysOpen: true };
  // On iOS a denied absence offers both actions or, where deletion is not permitted, none. On
  // Android it offers Hide whatever deletePermitted says.
  const actionsOfDenied = isIos ? (deletePermitted ? [hide, resubmit] : []) : [hide];

  const cover = describeCover(item);
  return (
    <ListRow
      onPress={open}
      menuOpts={isDenied ? actionsOfDenied : deletePermitted ? [cancel] : []}
      // Where the row is swiped, its button shows it.
      isBusy={isBusy && !isIos}
    >
      <View style={styles.body}>
        <EmployeeAbsenceListItem absence={item} />
        {cover && <Text style={styles.substitutes}>{cover}</Text>}
      </View>
    </ListRow>
  );
};

/** Who covers for the employee, and on which days nobody does. */
function describeCover(absence: ScheduleAbsence) {
  const shifts = listShifts(absence).map(({ startDate, assignment }) => ({
    startDate,
    substitute: fullName(assignment?.employee),
  }));
  // Shifts without a name fall out, and the Set names a substitute of several days once.
  const substitutes = new Set(shifts.map(({ substitute }) => substitute).filter(Boolean));
  if (substitutes.size === 0) return undefined;
  // Open days are told just beside a substitute: with nobody at all, the line is left out above.
  // Ann on March 4 and nobody on March 5 give "Substitute: Ann • Unfilled: March 5, 2026".
  const openDays = nameDays(shifts.flatMap(({ startDate, substitute }) => (substitute ? [] : (startDate ?? []))));
  return [`${t('substitute')}: ${[...substitutes].join(', ')}`, openDays && `${t('Unfilled')}: ${openDays}`]
    .filter(Boolean)
    .join(' • ');
}

const styles = StyleSheet.create({
  body: { flex: 1, gap: getResponsiveValue(2) },
  substitutes: { fontSize: getResponsiveValue(14), lineHeight: getResponsiveValue(20), color: colors.doveGray },
});
