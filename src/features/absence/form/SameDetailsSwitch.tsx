import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { AbsenceFormSwitch } from '#/ui/redesign/AbsenceFormSwitch';
import {
  AbsenceV2Action,
  AbsenceV2DaysAction,
  AbsenceV2FormAction,
  canUseUnifiedAbsenceDay,
  resolveDays,
} from '../machine';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { createSelector } from '../screen/createSelector';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';

const { absenceDays, daysContext, hasSameAbsenceDetails } = absenceV2SelectorsMolecule;

/** Days that are alike can be entered as one, and what was entered as one can always be taken apart. */
const canUseSameAbsenceDetails = createSelector([daysContext, absenceDays], (context, days) => {
  if (context.currentDays.length < 2) return false;
  if (days.type === 'one') return true;
  const { getTimes, getReasons } = resolveDays(days, context);
  return canUseUnifiedAbsenceDay(context, getTimes, getReasons);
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
