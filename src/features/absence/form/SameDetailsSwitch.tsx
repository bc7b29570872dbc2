/*
 * Offers the switch between entering all days as one and entering them one by one. Selectors
 * decide whether it is visible and which way it stands, and a change dispatches a toggle to the
 * machine, which holds the state.
 */
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { AbsenceFormSwitch } from '#/ui/redesign/AbsenceFormSwitch';
import {
  AbsenceV2Action,
  AbsenceV2DaysAction,
  AbsenceV2FormAction,
  canUseUnifiedAbsenceDay,
  onlyMeantDates,
  resolveDays,
} from '../machine';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { createSelector } from '../screen/createSelector';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';

const { absenceDays, daysContext, hasSameAbsenceDetails, sharedDates } = absenceV2SelectorsMolecule;

/** Days that are alike can be entered as one, and what was entered as one can always be taken apart. */
const canUseSameAbsenceDetails = createSelector([daysContext, absenceDays, sharedDates], (context, days, shared) => {
  // Already entered as one: two shared days are enough to take them apart, and no likeness needs
  // checking.
  if (days.type === 'one') return shared.length > 1;
  // Entered singly: the meant days are compared by their resolved times and reasons. A single day
  // has nothing to share, so the switch stays hidden for it.
  const meant = onlyMeantDates(context);
  const { getTimes, getReasons } = resolveDays(days, context);
  return meant.currentDays.length > 1 && canUseUnifiedAbsenceDay(meant, getTimes, getReasons);
});

export function SameDetailsSwitch() {
  const dispatch = useAppDispatch();
  return (
    <AbsenceFormSwitch
      label={t('Same details for all days')}
      visible={useLoadedAbsenceV2Selector(canUseSameAbsenceDetails)}
      value={useLoadedAbsenceV2Selector(hasSameAbsenceDetails)}
      onChange={() =>
        dispatch(
          AbsenceV2Action.formAction(AbsenceV2FormAction.daysAction(AbsenceV2DaysAction.toggleSameAbsenceDetails())),
        )
      }
    />
  );
}
