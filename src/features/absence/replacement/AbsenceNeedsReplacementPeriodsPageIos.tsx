/*
 * Shows a switch for each period of the position in scope and dispatches a toggle when one is
 * changed. The page keeps no choice of its own: the switches follow the entry, which comes back
 * through the selectors after a change.
 */
import { ScrollView } from 'react-native';
import { t } from '#/core/text';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { usePageEnd } from '#/ui/page/usePageEnd';
import { AbsenceFormSwitch } from '#/ui/redesign/AbsenceFormSwitch';
import { AbsenceNeedsReplacementEntryAction } from '../machine';
import { AbsenceScreenWrapper } from '../screen/AbsenceScreenWrapper';
import { AbsenceTitleArg } from '../screen/AbsenceTitleArg';
import { absenceV2SharedNeedsReplacementSelectors } from '../screen/absenceV2SharedNeedsReplacementSelectors';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { useMolecule } from '../screen/scopes';
import { getPeriodName } from './getPeriodValue';
import { useNeedsReplacementActions } from './useNeedsReplacementActions';

/**
 * Ties the toggle to the position in scope, so that a caller needs only the id of the period. The
 * action says which period is meant, not whether it should be on.
 */
function useToggle() {
  const { dispatch } = useNeedsReplacementActions();
  return (periodId: string) => dispatch(AbsenceNeedsReplacementEntryAction.togglePeriod({ periodId }));
}

/** The periods of a position for which a substitute is needed. */
export const AbsenceNeedsReplacementPeriodsPageIos = renderOnlyWhenFocused(({ goBack }: { goBack: () => void }) => {
  const position = useMolecule(absenceV2SharedNeedsReplacementSelectors);
  const entry = useLoadedAbsenceV2Selector(position.entry);
  const periods = useLoadedAbsenceV2Selector(position.periods);
  const toggle = useToggle();
  // An entry such as 'no' has no periods to switch, so the page must not be opened for it. The
  // check also narrows the type, which lets periodIds be read below.
  if (entry?.type !== 'periodByPeriod' && entry?.type !== 'entireAbsence') {
    throw new Error('AbsenceNeedsReplacementPeriodsPage called out of period by period context');
  }
  // For the entire absence each switch is on, without a look at any ids. Period by period, the ids
  // ['2'] turn on only the switch of period 2.
  return (
    <AbsenceScreenWrapper title={AbsenceTitleArg.simple({ goBack, title: t('Select periods') })}>
      <ScrollView contentContainerStyle={{ paddingBottom: usePageEnd() }}>
        {periods.map((period) => (
          <AbsenceFormSwitch
            key={period.id}
            label={getPeriodName(period)}
            value={entry.type === 'entireAbsence' || entry.periodIds.includes(period.id)}
            onChange={() => toggle(period.id)}
          />
        ))}
      </ScrollView>
    </AbsenceScreenWrapper>
  );
});
