import { format } from 'date-fns';
import type { LabelledPayPeriod } from '#/core/organisation/useGetPayPeriods';
import { readDate } from '#/core/time/dates';

/** "Jan 5 - Jan 18 (Jan 24)": the pay period, and when it is paid. */
export const labelPeriod = ({ label, payDate }: Pick<LabelledPayPeriod, 'label' | 'payDate'>) =>
  payDate ? `${label} (${format(readDate(payDate), 'MMM d')})` : label;
