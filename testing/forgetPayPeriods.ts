import type { Backend } from './startPhone';

interface Period {
  id: string;
  startDate: string;
}

/** Leaves the district without some of its pay periods, as it is before the office has entered them. */
export function forgetPayPeriods({ district }: Backend, isForgotten: (period: Period) => boolean) {
  for (const period of [...district.where('PayPeriod', {})]) {
    if (isForgotten(period)) district.remove('PayPeriod', period.id);
  }
}
