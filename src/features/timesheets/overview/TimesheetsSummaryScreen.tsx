/*
 * Lists the hours of one pay period as rows without actions: the totals and pay dates, then a
 * split by classification, by job and by entry type. All of it comes from one `selectSummary`
 * result, and the only sum made here is that of a position's jobs. Comp time and unpaid time have
 * a row only when they aren't zero, and the "Jobs" heading needs at least one position.
 */
import { t } from '#/core/text';
import { numberFormat } from '#/core/time/durations';
import { ScreenRow, Separator } from '#/ui/timesheet/Row';
import { capitalize, tzFreeFormat } from '../frame/formatters';
import { TimesheetPage } from '../frame/TimesheetPage';
import { selectSummary, type TimesheetSummary, useUnfocusedTimesheetV2Selector } from '../machine';

/**
 * One named job is enough to bring a position's unnamed jobs here too, and those get a row without
 * a name.
 */
const toRow = ({ name, time }: TimesheetSummary['positions'][number]['jobs'][number]) => ({
  label: name,
  value: numberFormat(time),
});

/** The hours of the pay period by what they are, and when they are paid. */
export const TimesheetsSummaryScreen = () => {
  const summary = useUnfocusedTimesheetV2Selector(selectSummary);
  // A position's value adds up the `time` of its jobs from 0, so jobs of 3 and 1.5 count as 4.5,
  // and a position without jobs counts as 0.
  const { positions } = summary;
  return (
    <TimesheetPage title={t('Summary')} period={summary.period}>
      <ScreenRow label="Total" value={numberFormat(summary.totalPaidTime)} />
      <ScreenRow label="Scheduled Time" value={numberFormat(summary.scheduledTime)} />
      <PayDates payDates={summary.payDates} />
      <Separator />
      <ScreenRow notable label="Classifications" />
      <ScreenRow label="Regular" value={numberFormat(summary.regularTime)} />
      <ScreenRow label="Over Time" value={numberFormat(summary.overTime)} />
      <ScreenRow label="Double Time" value={numberFormat(summary.doubleTime)} />
      {Boolean(summary.compTime) && <ScreenRow label="Comp Time" value={numberFormat(summary.compTime ?? 0)} />}
      {summary.totalUnpaidTime !== 0 && <ScreenRow label="Unpaid Time" value={numberFormat(summary.totalUnpaidTime)} />}
      <Separator />
      {positions.length > 0 && <ScreenRow notable label="Jobs" />}
      {positions.map(({ name, jobs }, index) => (
        <ScreenRow
          // biome-ignore lint/suspicious/noArrayIndexKey: two positions may have the same name
          key={index}
          label={name}
          value={numberFormat(jobs.reduce((sum, { time }) => sum + time, 0))}
          // Without jobs the position's hours say it all.
          subRows={jobs.some((job) => job.name) ? jobs.map(toRow) : []}
        />
      ))}
      <Separator />
      <ScreenRow notable label="Entry Types" />
      <ScreenRow label="Work Time" value={numberFormat(summary.workTime)} />
      <ScreenRow label="Absence Time" value={numberFormat(summary.absenceTime)} />
      <ScreenRow label="Holiday Time" value={numberFormat(summary.holidayTime)} />
    </TimesheetPage>
  );
};

/**
 * No pay dates give no rows at all, not even a separator. A missing status becomes an empty text
 * before it is capitalized.
 */
const PayDates = ({ payDates }: Pick<TimesheetSummary, 'payDates'>) => {
  const [first] = payDates;
  if (!first) return null;
  const statusOf = ({ status }: typeof first) => capitalize(status ?? '');
  const dateOf = ({ date }: typeof first) => tzFreeFormat(date, 'MMM d, yyyy');
  // A single pay date shows no hours of its own; with several, each row carries its part.
  if (payDates.length === 1) {
    return (
      <>
        <ScreenRow label="Status" value={statusOf(first)} />
        <ScreenRow label="Pay Date" value={dateOf(first)} />
      </>
    );
  }
  return (
    <>
      <Separator />
      <ScreenRow notable label="Payroll for this period" />
      {payDates.map((one, index) => (
        <ScreenRow
          // biome-ignore lint/suspicious/noArrayIndexKey: two sheets may be paid on the same day
          key={index}
          label={dateOf(one)}
          value={numberFormat(one.totalPaidTime)}
          subtext={{ contents: statusOf(one), alignment: 'right' }}
        />
      ))}
    </>
  );
};
