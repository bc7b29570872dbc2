import type { ApolloClient } from '@apollo/client';
import { VacancyAvailability, VacancyQualification } from '#/core/api/schema.generated';
import { GetVacancyReplacementEmployeesDocument } from '../operations.generated';
import { splitWork } from '../record/chosenFor';
import { listHoldings } from '../record/holdings';
import type { AddedWork } from '../record/losses';
import type { SavedDay, VacancyForm, WorkHours } from '../record/VacancyForm';

const { Fully, Minimally, NotQualified } = VacancyQualification;
const { Yes } = VacancyAvailability;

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
      available: [Yes],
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

/** The days that the substitute of a new vacancy was free for when they were chosen, and isn't any more. */
export async function findLostDays(client: ApolloClient, { orgId, vacancy }: Pick<Question, 'orgId' | 'vacancy'>) {
  const { SUBSTITUTE: substitute } = vacancy;
  if (!substitute || (substitute.levelAvailable ?? Yes) !== Yes) return [];
  const { work, theirs } = splitWork(vacancy);
  const days = theirs.map((date) => ({ date, ...work.hours[date] }));
  return findBusyDays(client, { orgId, vacancy, substitute, work: days, isSameKind: true });
}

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
