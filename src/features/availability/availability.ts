import { format } from 'date-fns';
import { DayOfWeek, UserAvailability } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { formatSecondsAppliedToToday, secondsSinceMidnight } from '#/core/time/times';
import type { GetAvailableAndUnavailableTimeQuery } from './operations.generated';

type Present<Value> = NonNullable<Value>;
type Answer = GetAvailableAndUnavailableTimeQuery;
type Me = Present<Present<Answer['userAccess']>['me']>;

/** What holds on some weekdays, every week. */
export type WeeklyRule = Present<Present<Present<Me['user']>['availableTime']>[number]>;
/** What holds on some days instead of the weekly rules. */
export type AvailabilityException = Present<
  Present<Present<Present<Answer['user']>['pagedUserUnavailableTime2']>['results']>[number]
>;

/** The pickers of a substitute's availability, and the keys of what was picked. */
export const PICKER_TYPES = {
  DATE_FROM: 'DATE_FROM',
  DATE_TO: 'DATE_TO',
  AVAILABILITY_TYPE: 'AVAILABILITY_TYPE',
  TIME: 'TIME',
} as const;
export type PICKER_TYPES = (typeof PICKER_TYPES)[keyof typeof PICKER_TYPES];

/** What an editor holds. A time of day stands on the day of `getTimePickerValue`. */
export interface PickersValues {
  DATE_FROM?: Date;
  DATE_TO?: Date;
  TIME?: Date;
  AVAILABILITY_TYPE?: UserAvailability;
  REASON?: string;
}

export const WEEK_DAYS = [
  { id: DayOfWeek.Sunday, name: t('sundays') },
  { id: DayOfWeek.Monday, name: t('mondays') },
  { id: DayOfWeek.Tuesday, name: t('tuesdays') },
  { id: DayOfWeek.Wednesday, name: t('wednesdays') },
  { id: DayOfWeek.Thursday, name: t('thursdays') },
  { id: DayOfWeek.Friday, name: t('fridays') },
  { id: DayOfWeek.Saturday, name: t('saturdays') },
] as const;

/** What a dated exception to the weekly availability may say. */
export const NON_RECURRING_EVENT_OPTS = [
  { id: UserAvailability.Before, name: t('availableBefore') },
  { id: UserAvailability.After, name: t('availableAfter') },
  { id: UserAvailability.NotAvailable, name: t('notAvailable') },
] as const;

export const AVAILABILITY_PICKER_OPTIONS = [
  { id: UserAvailability.Available, name: t('available') },
  ...NON_RECURRING_EVENT_OPTS,
] as const;

export const readRules = (answer?: Answer) =>
  answer?.userAccess?.me?.user?.availableTime?.filter((rule) => rule !== null) ?? [];
export const readExceptions = (answer?: Answer) =>
  answer?.user?.pagedUserUnavailableTime2?.results?.filter((exception) => exception !== null) ?? [];

export const findRule = (rules: readonly WeeklyRule[], day: DayOfWeek) =>
  rules.find(({ daysOfWeek }) => daysOfWeek.includes(day));

/** "Before" and "after" say nothing without a time, and midnight counts as none. */
export const needsTime = (kind?: UserAvailability | null) =>
  kind === UserAvailability.Before || kind === UserAvailability.After;

/** The time of day on a day on which no clock was changed: today, there may be no half past two. */
export const getTimePickerValue = (seconds: number) => new Date(1970, 0, 1, 0, 0, seconds);

export const getTimePickerValueNow = () => getTimePickerValue(secondsSinceMidnight(new Date()));

export function formatAvailabilityLabel(rule?: WeeklyRule) {
  const time = formatSecondsAppliedToToday(rule?.availableTime, 'h:mm a');
  switch (rule?.availabilityType) {
    case UserAvailability.NotAvailable:
      return t('notAvailable');
    case UserAvailability.Before:
      return `${t('before')} ${time}`;
    case UserAvailability.After:
      return `${t('after')} ${time}`;
    default:
      return t('anyTime');
  }
}

export const getAvailabilityType = (kind?: UserAvailability | null) =>
  NON_RECURRING_EVENT_OPTS.find(({ id }) => id === kind)?.name;

/** Who isn't available at all has a time, too: the one that the form hides. */
export const formatNonRecurringEventTime = ({
  availabilityType,
  availableTime,
}: Pick<AvailabilityException, 'availableTime'> & Partial<AvailabilityException>) =>
  (availabilityType !== UserAvailability.NotAvailable && formatSecondsAppliedToToday(availableTime, 'h:mm A')) ||
  t('allDay');

/** What a form's row shows of a value. */
export function formatOptionLabel(values: PickersValues, key: PICKER_TYPES) {
  if (!values[key]) return `${t('select')}...`;
  if (key === PICKER_TYPES.AVAILABILITY_TYPE) return getAvailabilityType(values[key]);
  return format(values[key], key === PICKER_TYPES.TIME ? 'h:mm a' : 'EEEE, MMM d');
}
