/*
 * Switches between two views of the chosen days. When details are shared, one set of fields stands
 * for all the days that share them; otherwise each day gets a row that leads to its own screen.
 * Both views are disabled while a picker is open.
 */
import { t } from '#/core/text';
import { nameDays } from '#/core/time/intervals';
import { AbsenceFormOption } from '#/ui/redesign/AbsenceFormOption';
import { AbsenceDayDetails } from '../day/AbsenceDayDetails';
import { DisabledDayDetails } from '../day/DisabledDayDetails';
import { dateStr } from '../machine';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { AbsenceV2DateProvider } from '../screen/scopes';
import { SectionTitle } from './SectionTitle';

const { dates, dayErrors, hasSameAbsenceDetails, pickerIsOpen, sharedDates } = absenceV2SelectorsMolecule;

type Props = Record<
  'toDayScreen' | 'toPositionScreen' | 'toReasonScreen' | 'toNeedsReplacementScreen',
  (date: string) => void
>;

/** The details themselves while the days that are meant share them, else a way to those of each day. */
export function DayList({ toDayScreen, toNeedsReplacementScreen, ...toDetail }: Props) {
  // All selectors are read before the first return, because hooks must run in the same order in
  // each render.
  const days = useLoadedAbsenceV2Selector(dates);
  const errors = useLoadedAbsenceV2Selector(dayErrors);
  const isShared = useLoadedAbsenceV2Selector(hasSameAbsenceDetails);
  const shared = useLoadedAbsenceV2Selector(sharedDates);
  const isPicking = useLoadedAbsenceV2Selector(pickerIsOpen);
  if (!isShared) {
    // A missing reason is named in the row; any other error of that day just marks it.
    return days.map((date) => (
      <AbsenceFormOption
        key={date}
        label={dateStr.toDayOfWeekFormat(date)}
        value={errors?.[date]?.errors.reasons?.type === 'missingReasons' ? t('Missing reason') : undefined}
        disabled={isPicking}
        error={errors?.[date] ? { type: 'anonymous' } : undefined}
        onPress={() => toDayScreen(date)}
      />
    ));
  }
  // The first shared day speaks for the rest: its date is given to the fields below. Without one
  // there is nothing to edit, so the disabled fields appear.
  const [first] = shared;
  if (!first) return <DisabledDayDetails />;
  // The title names the days when some are left out: of three days with two shared, it names those
  // two.
  return (
    <AbsenceV2DateProvider date={first}>
      {shared.length < days.length && <SectionTitle>{nameDays(shared) ?? ''}</SectionTitle>}
      <AbsenceDayDetails
        {...toDetail}
        disableAll={isPicking}
        toNeedsReplacementScreen={() => toNeedsReplacementScreen(first)}
      />
    </AbsenceV2DateProvider>
  );
}
