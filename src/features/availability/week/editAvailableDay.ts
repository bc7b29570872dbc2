import { UserAvailability } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { formatSecondsAppliedToToday, secondsSinceMidnight } from '#/core/time/times';
import { AVAILABILITY_PICKER_OPTIONS, needsTime, type WeeklyRule } from '../availability';

// What the iOS editor of a weekday shows: what was chosen in it, if anything, and else what holds now.

type Rule = Pick<WeeklyRule, 'availabilityType' | 'availableTime'>;
type Kind = UserAvailability | null;

export const setSelectCopy = (rule?: Rule, newKind?: Kind) =>
  AVAILABILITY_PICKER_OPTIONS.find(({ id }) => id === (newKind ?? rule?.availabilityType))?.name ?? `${t('select')}...`;

export const showTimeSection = (rule?: Rule, newKind?: Kind) =>
  newKind ? needsTime(newKind) : Boolean(rule?.availableTime);

export const setTimeCopy = (rule?: Rule, newTime?: Date | null) =>
  formatSecondsAppliedToToday(newTime ? secondsSinceMidnight(newTime) : rule?.availableTime, 'h:mm a') ||
  `${t('select')}...`;

/** What would be saved. Without a choice and a rule there is nothing to save. */
export const getChoice = (newKind: Kind, newTime: Date | null, rule?: Rule) => ({
  kind: newKind ?? rule?.availabilityType,
  seconds: newTime ? secondsSinceMidnight(newTime) : (rule?.availableTime ?? 0),
});

export function isUnchanged(newKind: Kind, newTime: Date | null, rule?: Rule) {
  const { kind, seconds } = getChoice(newKind, newTime, rule);
  return kind === rule?.availabilityType && seconds === (rule?.availableTime ?? 0);
}

/** Whether there is nothing new, or a time is missing. */
export function isSubmitDisabled(newKind: Kind, newTime: Date | null, rule?: Rule) {
  const { kind, seconds } = getChoice(newKind, newTime, rule);
  if (!kind || kind === UserAvailability.Invalid) return true;
  if (needsTime(kind) && !seconds) return true;
  return isUnchanged(newKind, newTime, rule);
}
