/*
 * Prepares values for the day's rows: an empty or missing message gives no row error, and a
 * missing time reads 'Select...'.
 */
import { t } from '#/core/text';
import { type MinutesFromMidnight, minutesFromMidnightToFormatString } from '#/core/time/minutesFromMidnight';
import type { RowError } from '#/ui/redesign/AbsenceFormOption';

export const messageUnderRow = (message: string | undefined): RowError | undefined =>
  message ? { type: 'message', message } : undefined;

export const timeOrSelect = (time: MinutesFromMidnight | undefined) =>
  time ? minutesFromMidnightToFormatString(time) : t('Select...');
