/*
 * Lays out the whole form of an absence: banners, date, details of the days, notes, substitutes,
 * and the buttons at the foot. The sections read and change the absence through the store, so this
 * component passes on little more than navigation callbacks. Its one piece of state says which
 * picker is open; the date row and the buttons set it, and closing the picker resets it.
 */
import { useEffect, useState } from 'react';
import { useAppDispatch } from '#/core/store/rootState';
import { onNewDay } from '#/core/time/onNewDay';
import { useScrollingTop } from '#/ui/page/ListPage';
import { PageBody } from '#/ui/page/PageBody';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { AbsenceV2Action, AbsenceV2FormAction } from '../machine';
import { AbsenceV2Picker } from '../pickers/AbsenceV2Picker';
import { AbsenceScreenWrapper } from '../screen/AbsenceScreenWrapper';
import { Banners } from './Banners';
import { CalendarOption } from './CalendarOption';
import { DayList } from './DayList';
import { MutationButtons } from './MutationButtons';
import { NotesOption } from './NotesOption';
import { OtherDays } from './OtherDays';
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
  /**
   * The one callback that takes a position's id instead of a date.
   */
  toVacancyScreen: (positionId: string) => void;
}

/** A form may stay open overnight. */
function useNewDay() {
  const dispatch = useAppDispatch();
  useEffect(() => {
    const look = () => void dispatch(AbsenceV2Action.formAction(AbsenceV2FormAction.newDayBegan()));
    // Looks once right away, since the day may have changed while the form wasn't mounted.
    look();
    // What `onNewDay` returns becomes the effect's cleanup, run when the form is unmounted.
    return onNewDay(look);
  }, [dispatch]);
}

/**
 * `toDay` gathers the four callbacks that take a date, which the list of days needs together.
 */
function AbsenceFormV2({ toNotesScreen, toVacancyScreen, ...toDay }: Props) {
  const [pickerState, setPickerState] = useState<AbsenceFormPickerState>('closed');
  // Decides where the banners stand: inside the page's body when true, above it when false. The
  // two conditions below exclude each other, so they are drawn once.
  const isSmall = useScrollingTop();
  useNewDay();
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
        <OtherDays toDayScreen={toDay.toDayScreen} />
      </PageBody>
      <Picker data={pickerState} onClose={() => setPickerState('closed')} />
      <AbsenceV2Picker toReasonScreen={toDay.toReasonScreen} />
    </AbsenceScreenWrapper>
  );
}

/** The form of one absence. */
export const AbsenceFormV2Ios = renderOnlyWhenFocused(AbsenceFormV2);
