import { ScrollView } from 'react-native';
import { t } from '#/core/text';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { usePageEnd } from '#/ui/page/usePageEnd';
import { dateStr } from '../machine';
import { AbsenceV2Picker } from '../pickers/AbsenceV2Picker';
import { AbsenceScreenWrapper } from '../screen/AbsenceScreenWrapper';
import { AbsenceTitleArg } from '../screen/AbsenceTitleArg';
import { absenceV2DateMolecule, useMolecule } from '../screen/scopes';
import { AbsenceDayDetails } from './AbsenceDayDetails';

type Props = {
  goBack: () => void;
  toPositionScreen: () => void;
  toReasonScreen: () => void;
  toNeedsReplacementScreen: () => void;
};

/** One day of an absence whose days differ. */
export const AbsenceEditDayIos = renderOnlyWhenFocused(({ goBack, ...links }: Props) => {
  const date = useMolecule(absenceV2DateMolecule);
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
