/*
 * Lists the exceptions that `selectExceptions` yields, a row for each with its title, day and
 * message.
 */
import { t } from '#/core/text';
import { Row } from '#/ui/timesheet/Row';
import { weekdayFormat } from '../frame/formatters';
import { TimesheetPage } from '../frame/TimesheetPage';
import { useTimesheetV2Navigation } from '../frame/useTimesheetV2Navigation';
import { selectExceptions, selectLoadedTimesheet, useLoadedTimesheetV2Selector } from '../machine';

/** What is odd about the sheet, or about the open day. */
export const TimesheetsWarningScreen = () => {
  const { period, exceptions } = useLoadedTimesheetV2Selector(selectExceptions);
  const { navigateToDay } = useTimesheetV2Navigation();
  // The type of the loaded state tells a sheet from an open day. In "summary" a press leads to the
  // day of the warning; otherwise the rows have no action, because the warnings then belong to the
  // day that is already open.
  const isOfSheet = useLoadedTimesheetV2Selector((state) => selectLoadedTimesheet(state).type === 'summary');
  return (
    <TimesheetPage title={t('Warnings')} period={period}>
      {exceptions.map(({ date, title, message }, index) => (
        <Row
          // biome-ignore lint/suspicious/noArrayIndexKey: a day may have the same warning twice
          key={index}
          label={title}
          labelLines={0}
          value={weekdayFormat(date)}
          subtext={{ contents: message, alignment: 'left' }}
          hasBorderTop={index > 0}
          action={isOfSheet ? () => navigateToDay(date) : undefined}
        />
      ))}
    </TimesheetPage>
  );
};
