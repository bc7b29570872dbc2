import { useState } from 'react';
import { useScrollingTop } from '#/ui/page/ListPage';
import { PageBody } from '#/ui/page/PageBody';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { AbsenceV2Picker } from '../pickers/AbsenceV2Picker';
import { AbsenceScreenWrapper } from '../screen/AbsenceScreenWrapper';
import { Banners } from './Banners';
import { CalendarOption } from './CalendarOption';
import { DayList } from './DayList';
import { MutationButtons } from './MutationButtons';
import { NotesOption } from './NotesOption';
import { type AbsenceFormPickerState, Picker } from './Picker';
import { SameDetailsSwitch } from './SameDetailsSwitch';
import { SubstituteDetails } from './SubstituteDetails';
import { useFormTitle } from './useFormTitle';

interface Props {
  toDayScreen: (date: string) => void;
  toPositionScreen: (date: string) => void;
  toReasonScreen: (date: string) => void;
  toNeedsReplacementScreen: (date: string) => void;
  toNotesScreen: () => void;
  toVacancyScreen: (positionId: string) => void;
}

function AbsenceFormV2({ toNotesScreen, toVacancyScreen, ...toDay }: Props) {
  const [pickerState, setPickerState] = useState<AbsenceFormPickerState>('closed');
  const isSmall = useScrollingTop();
  return (
    <AbsenceScreenWrapper title={useFormTitle()}>
      {!isSmall && <Banners />}
      <PageBody footer={<MutationButtons setPickerState={setPickerState} />}>
        {isSmall && <Banners />}
        <CalendarOption setPickerState={setPickerState} />
        <SameDetailsSwitch />
        <DayList {...toDay} />
        <NotesOption toNotesScreen={toNotesScreen} />
        <SubstituteDetails toVacancyScreen={toVacancyScreen} />
      </PageBody>
      <Picker data={pickerState} onClose={() => setPickerState('closed')} />
      <AbsenceV2Picker toReasonScreen={toDay.toReasonScreen} />
    </AbsenceScreenWrapper>
  );
}

/** The form of one absence. */
export const AbsenceFormV2Ios = renderOnlyWhenFocused(AbsenceFormV2);
