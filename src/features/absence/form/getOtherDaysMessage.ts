/*
 * Turns the errors of days that share their details into one text, grouped by message. The first
 * day is the yardstick: what it already says is not repeated for the others.
 */
import { t } from '#/core/text';
import { truthy } from '#/core/utils/typing';
import { getPositionMessage, getReasonMessage, getTimeMessages } from '../day/dayMessages';
import { type AbsenceDayErrors, dateStr } from '../machine';

type Errors = Readonly<Record<string, AbsenceDayErrors | undefined>>;

const listMessages = ({ errors }: AbsenceDayErrors) =>
  [
    getPositionMessage(errors, false),
    ...Object.values(getTimeMessages(errors.times)),
    getReasonMessage(errors.reasons),
    errors.needsReplacement && t('Do you need a sub?'),
  ].filter(truthy);

/** What is wrong with days that share the details of the first, and isn't said there: "Tue, Mar 9: Only on closed days". */
export function getOtherDaysMessage([first = '', ...others]: readonly string[], errors: Errors = {}) {
  // Messages are compared as finished texts, so two errors that read alike count as the same.
  const shown = errors[first] ? listMessages(errors[first]) : [];
  // A map keeps the order in which messages first came up, and each gathers its dates.
  const days = new Map<string, string[]>();
  for (const date of others) {
    for (const message of errors[date] ? listMessages(errors[date]) : []) {
      if (!shown.includes(message)) days.set(message, [...(days.get(message) ?? []), dateStr.toDayOfWeekFormat(date)]);
    }
  }
  // An empty text becomes undefined, so a caller can tell that there is nothing to show.
  return [...days].map(([message, dates]) => `${dates.join(', ')}: ${message}`).join('\n') || undefined;
}
