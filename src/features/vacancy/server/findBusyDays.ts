import type { ApolloClient } from '@apollo/client';
import { VacancyAvailability, VacancyQualification } from '#/core/api/schema.generated';
import { GetVacancyReplacementEmployeesDocument } from '../operations.generated';
import type { VacancyForm, WorkHours } from '../record/VacancyForm';

const { Fully, Minimally, NotQualified } = VacancyQualification;

interface Question {
  orgId: string;
  vacancy: VacancyForm;
  substitute: { employeeId?: string | null; lastName: string };
  /** The work that is new to them. */
  work: readonly (WorkHours & { date: string })[];
  /** Whether they were chosen for the same kind of work, qualified or not. */
  isSameKind: boolean;
}

/** The days on which a substitute isn't free for more of a vacancy. It rejects where nobody can say. */
export async function findBusyDays(client: ApolloClient, { work, ...question }: Question): Promise<string[]> {
  const dates = [...new Set(work.map(({ date }) => date))];
  if (dates.length === 0) return [];
  const { orgId, vacancy, substitute, isSameKind } = question;
  const { data } = await client.query({
    query: GetVacancyReplacementEmployeesDocument,
    variables: {
      orgId,
      vacancy: {
        orgId,
        positionTypeId: vacancy.POSITION_TYPE?.id,
        locationId: vacancy.LOCATION?.id,
        details: [...work],
      },
      name: substitute.lastName,
      available: [VacancyAvailability.Yes],
      qualified: isSameKind ? [Fully, Minimally, NotQualified] : [Fully, Minimally],
      limit: 100,
      offset: 0,
    },
    fetchPolicy: 'no-cache',
  });
  const free = data?.vacancy?.replacementEmployeesForVacancy?.results ?? [];
  if (free.some((one) => one?.employeeId === substitute.employeeId)) return [];
  if (dates.length === 1) return dates;
  // The answer is for all of it: a conflict on one day leaves the others to them.
  const middle = dates[dates.length >> 1] ?? '';
  const halves = [work.filter(({ date }) => date < middle), work.filter(({ date }) => date >= middle)];
  return (await Promise.all(halves.map((half) => findBusyDays(client, { ...question, work: half })))).flat();
}
