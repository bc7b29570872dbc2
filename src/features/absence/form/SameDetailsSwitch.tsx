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

/** Whether the days are alike enough to be entered as one. */
const canUseSameAbsenceDetails = createSelector([daysContext, absenceDays], (context, days) => {
  if (context.currentDays.length < 2) return false;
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
