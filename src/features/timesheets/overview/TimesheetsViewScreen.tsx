/*
 * Shows the pay period from top to bottom: its dates and total, the ways to summary, warnings and
 * comments, an offer to fill days, and then the weeks with their days. The rows read from
 * `selectTimesheetV2Overview`, and most presses just navigate. Submitting and filling go through
 * `useSendFresh` instead, and its `isSending` is passed to the page as `isPreparing`.
 */
import { endOfDay, max, min } from 'date-fns';
import { Fragment, useDeferredValue } from 'react';
import { UserInterfaceType } from '#/core/constants/interface';
import { type RootState, useAppSelector } from '#/core/store/rootState';
import { t } from '#/core/text';
import { numberFormat } from '#/core/time/durations';
import { truthy } from '#/core/utils/typing';
import { colorsV2 } from '#/ui/theme/colors';
import { ScreenRow, Separator } from '#/ui/timesheet/Row';
import { flagToVariant, TagVariant } from '#/ui/timesheet/Tag';
import { formatCommentCount, formatDateRange, formatTimesheetDates } from '../frame/formatters';
import { TimesheetPage } from '../frame/TimesheetPage';
import { useTimesheetV2Navigation } from '../frame/useTimesheetV2Navigation';
import { useSendFresh } from '../loading/useSendFresh';
import {
  selectCanAddEntries,
  selectTimesheetV2Overview,
  TimesheetV2Action,
  useUnfocusedTimesheetV2Selector,
} from '../machine';
import { AutoFill } from './AutoFill';
import { DayRow } from './DayRow';

/** The pay period at a glance, and the way to all that stands in it. */
export const TimesheetsViewScreen = () => {
  const navigation = useTimesheetV2Navigation();
  const { sendFresh, sendSeen, isSending } = useSendFresh();
  const sheet = useUnfocusedTimesheetV2Selector(selectTimesheetV2Overview);
  // This is a function of a date, not a flag: it is asked for every day, since one day may take
  // entries while its neighbour doesn't.
  const canAddEntries = useUnfocusedTimesheetV2Selector(selectCanAddEntries);
  const interfaceType = useAppSelector(({ user }) => user.interfaceType);
  const { period, autoFillableDays = [] } = sheet;
  // What is in sight stands first.
  const weeks = useDeferredValue(sheet.weeks, sheet.weeks.slice(0, 1));
  // On the first render `weeks` holds one week at most, and React brings in the rest with a
  // deferred render. A week's heading is cut to the period: if the period ends on Wednesday and
  // the week on Saturday, the range ends on Wednesday. `endOfDay` makes a week's last day count in
  // full in that comparison.
  return (
    <TimesheetPage
      title={t('Timesheet')}
      write={{ isSubmitting: sheet.isSubmitting, isPreparing: isSending }}
      forwardAction={
        sheet.canSubmitTimesheet
          ? { label: t('Submit'), action: () => void sendSeen(TimesheetV2Action.submitTimesheet()) }
          : undefined
      }
    >
      {interfaceType === UserInterfaceType.ADMIN_TYPE && <ScreenRow label={t('Employee')} value={sheet.name} />}
      <ScreenRow label={t('Period')} value={formatTimesheetDates({ ...period, withYear: true })} />
      <ScreenRow
        label={t('Summary')}
        value={numberFormat(sheet.totalPaidTime)}
        tags={sheet.flags.map(flagToVariant).filter(truthy)}
        action={navigation.navigateToSummary}
      />
      {sheet.exceptionCount > 0 && (
        <ScreenRow
          label={t('Warnings')}
          tags={[TagVariant.warnings({ count: sheet.exceptionCount })]}
          action={navigation.navigateToWarnings}
        />
      )}
      <ScreenRow
        label={t('Comments')}
        value={formatCommentCount(sheet.commentCount)}
        valueStyleOverrides={sheet.commentCount === 0 && muted}
        hasBorderBottom={false}
        action={navigation.navigateToSheetComments}
      />
      {autoFillableDays.length > 0 && (
        <AutoFill
          days={autoFillableDays}
          onAccept={() => void sendFresh((state) => fillDays(state, autoFillableDays))}
        />
      )}
      <Separator />
      {weeks.map((week, index) => (
        <Fragment key={week.startDate.getTime()}>
          <ScreenRow
            notable
            label={t('Week {{number}}: {{range}}', {
              number: index + 1,
              range: formatDateRange(
                max([period.startDate, week.startDate]),
                min([period.endDate, endOfDay(week.endDate)]),
              ),
            })}
            value={numberFormat(week.totalPaidTime)}
          />
          {week.days.map((day) => (
            <DayRow
              key={day.date.getTime()}
              day={day}
              takesEntries={canAddEntries(day.date)}
              openDay={navigation.navigateToDay}
            />
          ))}
          <Separator />
        </Fragment>
      ))}
    </TimesheetPage>
  );
};

/** Of the days that were agreed to, those that are still empty: somebody may have clocked in since. */
function fillDays(state: RootState, agreed: readonly string[]) {
  // Reads the days again from the state it is given. If "a" and "b" were agreed to and "b" and "c"
  // can be filled now, only "b" is filled: "a" is no longer empty, and nobody has agreed to "c".
  // With no day left it returns `undefined` rather than an action with an empty list.
  const { autoFillableDays = [] } = selectTimesheetV2Overview(state);
  const days = autoFillableDays.filter((day) => agreed.includes(day));
  return days.length > 0 ? TimesheetV2Action.autoFillTimesheet({ days }) : undefined;
}

const muted = { color: colorsV2.deepBlue40 };
