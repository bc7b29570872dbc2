/*
 * Shows the details of one day on a page, with the picker that its rows ask for beside them. The
 * date comes from absenceV2DateMolecule and not from the props, which is why none of the callbacks
 * takes one.
 */
import { ScrollView } from 'react-native';
import { t } from '#/core/text';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { usePageEnd } from '#/ui/page/usePageEnd';
import { dateStr } from '../machine';
import { AbsenceV2Picker } from '../pickers/AbsenceV2Picker';
import { AbsenceScreenWrapper } from '../screen/AbsenceScreenWrapper';
import { AbsenceTitleArg } from '../screen/AbsenceTitleArg';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { absenceV2DateMolecule, useMolecule } from '../screen/scopes';
import { useLeaveOnceGone } from '../screen/useLeaveOnceGone';
import { AbsenceDayDetails } from './AbsenceDayDetails';

type Props = {
  /**
   * Kept apart from the other callbacks, which are passed on to AbsenceDayDetails as they are.
   */
  goBack: () => void;
  toPositionScreen: () => void;
  toReasonScreen: () => void;
  toNeedsReplacementScreen: () => void;
};

const { dates } = absenceV2SelectorsMolecule;

/** One day of an absence whose days differ. */
export const AbsenceEditDayIos = renderOnlyWhenFocused(({ goBack, ...links }: Props) => {
  const date = useMolecule(absenceV2DateMolecule);
  // True once the date is no longer among the absence's days, for instance when it is taken out
  // while the page is open. The page would then describe a day the absence doesn't have, so goBack
  // is handed over.
  useLeaveOnceGone(!useLoadedAbsenceV2Selector(dates).includes(date), goBack);
  const bottomTitle = dateStr.toDayOfWeekFormat(date);
  return (
    <AbsenceScreenWrapper title={AbsenceTitleArg.compound({ goBack, topTitle: t('Absence details for'), bottomTitle })}>
      <ScrollView contentContainerStyle={{ paddingBottom: usePageEnd() }}>
        <AbsenceDayDetails {...links} />
      </ScrollView>
      <AbsenceV2Picker toReasonScreen={links.toReasonScreen} />
    </AbsenceScreenWrapper>
  );
});
