/*
 * Draws the vacancy form as a column of rows and turns what is chosen in them into changes of the
 * vacancy. The data, the permissions and `change` come in as props from the hook. A row hands
 * `change` a function from the present vacancy to the next, so that a choice builds on the state
 * of that moment and not on the one that was drawn. setOptionVisibility decides whether most of
 * the rows appear; the permissions, `isEditing` and `isComplex` decide which can be edited.
 */
import { useState } from 'react';
import { ADMIN_CREATE_VACANCY_EDIT_ACC_CODES, VACANCY_NOTES_ROUTE } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { t } from '#/core/text';
import { nameDays } from '#/core/time/intervals';
import { FormOption } from '#/ui/forms/FormOption';
import { FormSwitch } from '#/ui/forms/FormSwitch';
import { CalendarPicker } from '../days/CalendarPicker';
import { Days, SettledDays } from '../days/Days';
import { DayValueRows, ValueRow } from '../days/DayValueRows';
import { setLocation, setPositionType } from '../record/changes';
import { chosenText } from '../record/chosenText';
import { listBellSchedules } from '../record/listBellSchedules';
import { CREATE_VACANCY_PICKER_TYPES } from '../record/VacancyForm';
import { setOptionVisibility } from './setOptionVisibility';
import { TitleField } from './TitleField';
import type { useCreateEditVacancy } from './useCreateEditVacancy';

/**
 * isShown is typed by the keys of this object but called with its entries, so an entry that is
 * used below has to be spelled like a key.
 */
const Type = CREATE_VACANCY_PICKER_TYPES;

/**
 * Picked from what the hook returns, so a change of a type there reaches the rows without a second
 * declaration. A value that a row newly needs has to be returned by the hook and named here.
 */
type Props = Pick<
  ReturnType<typeof useCreateEditVacancy>,
  | 'vacancy'
  | 'vacancyId'
  | 'initialParams'
  | 'change'
  | 'contractSchedule'
  | 'earliestDateToAdd'
  | 'keptDates'
  | 'toggleSameForAll'
  | 'canSwitchSameForAllDays'
  | 'addDatesPermitted'
  | 'editLocationPermitted'
  | 'editAllDateTimesPermitted'
  | 'editAllReasonsPermitted'
  | 'editAllAccountingCodesPermitted'
  | 'editAllPayCodesPermitted'
  | 'editAdminNotesPermitted'
  | 'editSubNotesPermitted'
>;

/** The rows of the form: each comes when those before it are filled in. */
export const VacancyRows = ({ vacancy, vacancyId, initialParams, change, ...page }: Props) => {
  const { navigate } = useTypedNavigation();
  // Held here because two siblings share it: the row of the dates opens the calendar, and the
  // calendar gets the setter too.
  const [isCalendarVisible, toggleCalendar] = useState(false);
  // Reads the vacancy of the present drawing, so a choice in one row can bring out another when
  // the form is drawn again.
  const isShown = (type: keyof typeof Type) => setOptionVisibility(vacancy, type);
  // Locks the position type, the contract and the location, whatever the permissions say.
  const isEditing = vacancyId !== undefined;
  // Missing counts as not complex. For a complex vacancy the bell schedule, the dates, the switch,
  // the times, the reason and the pay code are locked even where a permission would allow them.
  const isComplex = vacancy.isComplex === true;
  const { DATES, TIME, START_TIME, END_TIME, REASON, PAY_CODE, ACCOUNTING_CODE } = vacancy;
  // Without DATES this is an empty list. The switch for equal days needs at least two entries, as
  // a single day has nothing to differ from.
  const dates = Object.keys(DATES ?? {});
  // SAME_FOR_ALL_DAYS has three states here: undefined shows neither the switch nor rows by day,
  // true draws SettledDays, and false makes Days visible. So it is compared with false and
  // undefined instead of being negated.
  return (
    <>
      <ValueRow
        label={t('Position type')}
        options={initialParams.POSITION_TYPE}
        value={vacancy.POSITION_TYPE}
        onChange={(type) => change((present) => setPositionType(present, type, initialParams.LOCATION))}
        disabled={isEditing}
      />
      {vacancy.POSITION_TYPE && (
        <TitleField onChange={(VACANCY_TITLE) => change((present) => ({ ...present, VACANCY_TITLE }))} />
      )}
      {isShown(Type.CONTRACT) && (
        <ValueRow
          label={t('contract')}
          options={initialParams.CONTRACT}
          value={vacancy.CONTRACT}
          onChange={(CONTRACT) => change((present) => ({ ...present, CONTRACT }))}
          disabled={isEditing}
        />
      )}
      {isShown(Type.LOCATION) && (
        <ValueRow
          label={t('location')}
          options={initialParams.LOCATION}
          value={vacancy.LOCATION}
          onChange={(location) => change((present) => setLocation(present, location))}
          // A saved vacancy can't be given to another school: the server takes none with a change.
          disabled={isEditing || !page.editLocationPermitted}
        />
      )}
      {isShown(Type.BELL_SCHEDULE) && (
        <ValueRow
          label={t('Bell schedule')}
          options={listBellSchedules(vacancy.LOCATION)}
          value={vacancy.BELL_SCHEDULE}
          onChange={(BELL_SCHEDULE) => change((present) => ({ ...present, BELL_SCHEDULE }))}
          disabled={isComplex || !page.editAllDateTimesPermitted}
        />
      )}
      <FormOption
        label={t('dates')}
        value={chosenText(nameDays(dates))}
        visible={isShown(Type.DATES)}
        onPress={() => toggleCalendar(true)}
        disabled={isComplex || !page.addDatesPermitted}
      />
      <CalendarPicker
        isCalendarVisible={isCalendarVisible}
        toggleCalendar={toggleCalendar}
        vacancy={vacancy}
        disabledDates={page.contractSchedule.nonWorkingDates}
        initialParams={initialParams}
        earliestDateToAdd={page.earliestDateToAdd}
        keptDates={page.keptDates}
      />
      <FormSwitch
        label={t('Same for all days')}
        value={vacancy.SAME_FOR_ALL_DAYS}
        visible={vacancy.SAME_FOR_ALL_DAYS !== undefined && dates.length > 1}
        onChange={page.toggleSameForAll}
        disabled={isComplex || !page.canSwitchSameForAllDays}
      />
      {isShown(Type.TIME) && (
        <DayValueRows
          values={{ TIME, START_TIME, END_TIME, REASON, PAY_CODE, ACCOUNTING_CODE }}
          onChange={(changed) => change((present) => ({ ...present, ...changed }))}
          options={initialParams}
          canEditTime={!isComplex && page.editAllDateTimesPermitted}
          canEditReason={!isComplex && page.editAllReasonsPermitted}
          canEditAccountingCode={page.editAllAccountingCodesPermitted}
          canEditPayCode={!isComplex && page.editAllPayCodesPermitted}
          openCodes={() => navigate(ADMIN_CREATE_VACANCY_EDIT_ACC_CODES)}
          hidesCodes={isComplex}
        />
      )}
      {vacancy.SAME_FOR_ALL_DAYS && <SettledDays vacancy={vacancy} />}
      <Days visible={vacancy.SAME_FOR_ALL_DAYS === false} vacancy={{ DATES }} />
      <FormOption
        label={t('notes')}
        value={page.editAdminNotesPermitted || page.editSubNotesPermitted ? t('edit') : t('View')}
        onPress={() => navigate(VACANCY_NOTES_ROUTE, { notes: { ...vacancy.NOTES } })}
      />
    </>
  );
};
