/*
 * Shows the page where several reasons are shared out over one day. Rows and total come from the
 * selectors of reasonsPageMolecule, and changes to the rows go through useReasonDispatch, the same
 * way the reason picker takes. Choosing a reason for a row opens the picker through the store,
 * with the date and the row's index; AbsenceV2Picker is rendered beside the form for that purpose.
 */
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { KeyboardScrollView } from '#/ui/page/KeyboardScrollView';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { usePageEnd } from '#/ui/page/usePageEnd';
import { AbsenceV2Action, AbsenceV2PickerData, AbsenceV2UIAction, dateStr } from '../machine';
import { AbsenceV2Picker } from '../pickers/AbsenceV2Picker';
import { useReasonDispatch } from '../pickers/pickerDispatch';
import { AbsenceScreenWrapper } from '../screen/AbsenceScreenWrapper';
import { AbsenceTitleArg } from '../screen/AbsenceTitleArg';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { absenceV2DateMolecule, useMolecule } from '../screen/scopes';
import { AllocationsForm } from './AllocationsForm';
import { reasonsPageMolecule } from './reasonsPageMolecule';

/**
 * goBack learns whether the date is among the shared dates, so the caller can decide where to
 * return to.
 */
type Props = { goBack: (sameForAllDays: boolean) => void };

/** The reasons that share a day. */
export const CreateAbsenceEditReasonsV2Ios = renderOnlyWhenFocused(({ goBack }: Props) => {
  // Two ways to dispatch: this one takes complete store actions, used for opening the picker,
  // while the next one adds the date to changes of the reasons.
  const dispatch = useAppDispatch();
  const dispatchAllocationAction = useReasonDispatch();
  const date = useMolecule(absenceV2DateMolecule);
  const page = useMolecule(reasonsPageMolecule);
  const sameForAllDays = useLoadedAbsenceV2Selector(absenceV2SelectorsMolecule.sharedDates).includes(date);
  // Some hooks are called inside the markup below. They run on each render in the same order, so
  // none of them may be put behind a condition.
  return (
    <AbsenceScreenWrapper
      title={AbsenceTitleArg.simple({
        goBack: () => goBack(sameForAllDays),
        title: t('Reasons for {{date}}', { date: dateStr.toDayOfWeekFormat(date) }),
      })}
    >
      <KeyboardScrollView contentContainerStyle={{ paddingBottom: usePageEnd() }}>
        <AllocationsForm
          allocations={useLoadedAbsenceV2Selector(page.rows)}
          dispatchAllocationAction={dispatchAllocationAction}
          idPlaceholder={t('Select reason...')}
          openPicker={(allocationIndex) =>
            dispatch(
              AbsenceV2Action.uiAction(
                AbsenceV2UIAction.openPicker(AbsenceV2PickerData.reason({ date, allocationIndex })),
              ),
            )
          }
          total={useLoadedAbsenceV2Selector(page.total)}
        />
      </KeyboardScrollView>
      <AbsenceV2Picker />
    </AbsenceScreenWrapper>
  );
});
