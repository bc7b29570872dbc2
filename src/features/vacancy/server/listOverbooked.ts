import type { ApolloClient } from '@apollo/client';
import { listHoldings } from '../record/holdings';
import type { AddedWork } from '../record/losses';
import type { SavedDay, VacancyForm } from '../record/VacancyForm';
import { findBusyDays } from './findBusyDays';

interface Change {
  orgId: string | undefined;
  vacancy: VacancyForm;
  added: AddedWork;
}

/** The days whose new hours are too much for who has them. It rejects where nobody can say. */
export async function listOverbooked(client: ApolloClient, { orgId, vacancy, added }: Change): Promise<SavedDay[]> {
  if (!orgId) return [];
  const perPerson = listHoldings(added.map(({ day }) => day)).map(async ({ assignments: [assignment], days }) => {
    if (!assignment?.employee) return [];
    const substitute = { employeeId: assignment.employeeId, lastName: assignment.employee.lastName };
    const work = added.filter(({ day }) => days.includes(day)).flatMap((one) => one.work);
    const busy = await findBusyDays(client, { orgId, vacancy, substitute, work, isSameKind: true });
    return days.filter(({ startDate }) => busy.includes(startDate ?? ''));
  });
  return (await Promise.all(perPerson)).flat();
}
