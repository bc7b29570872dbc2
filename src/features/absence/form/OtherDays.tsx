/*
 * Lists the days that keep their own details while the other days are entered as one. A selector
 * finds these dates, and each row is wrapped in a date provider, from which it reads its times and
 * reasons. Pressing a row hands its date to the caller, which opens the day.
 */
import { t } from '#/core/text';
import { AbsenceFormOption } from '#/ui/redesign/AbsenceFormOption';
import { describeReasons } from '../day/AbsenceDayDetails';
import { describeTimes } from '../day/TimeRows';
import { useData } from '../day/useData';
import { dateStr } from '../machine';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { createSelector } from '../screen/createSelector';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { AbsenceV2DateProvider } from '../screen/scopes';
import { SectionTitle } from './SectionTitle';

const { dates, dayErrors, hasSameAbsenceDetails, pickerIsOpen, sharedDates } = absenceV2SelectorsMolecule;

/**
 * With shared details on, these are the dates outside the shared ones: of Mar 3 to 6 with Mar 4 to
 * 6 shared, Mar 3 remains. With them off the list is empty and the whole section disappears.
 */
const selectOtherDates = createSelector([hasSameAbsenceDetails, dates, sharedDates], (areShared, days, shared) =>
  areShared ? days.filter((date) => !shared.includes(date)) : [],
);

type Props = { toDayScreen: (date: string) => void };

/** The days that the shared details aren't meant for, each as it is. */
export function OtherDays({ toDayScreen }: Props) {
  const days = useLoadedAbsenceV2Selector(selectOtherDates);
  if (days.length === 0) return null;
  return (
    <>
      <SectionTitle>{t('Other days')}</SectionTitle>
      {days.map((date) => (
        <AbsenceV2DateProvider key={date} date={date}>
          <OtherDay toDayScreen={toDayScreen} />
        </AbsenceV2DateProvider>
      ))}
    </>
  );
}

/**
 * Must stand inside a date provider, since the date isn't passed as a prop. An error marks the row
 * without saying what is wrong.
 */
const OtherDay = ({ toDayScreen }: Props) => {
  const date = useData('day');
  const details = { times: describeTimes(useData('times')), reasons: describeReasons(useData('reasons')) };
  return (
    <AbsenceFormOption
      label={dateStr.toDayOfWeekFormat(date)}
      value={t('{{times}}, {{reasons}}', details)}
      disabled={useLoadedAbsenceV2Selector(pickerIsOpen)}
      error={useLoadedAbsenceV2Selector(dayErrors)?.[date] ? { type: 'anonymous' } : undefined}
      onPress={() => toDayScreen(date)}
    />
  );
};
