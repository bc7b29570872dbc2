import type { ApolloClient } from '@apollo/client';
import { holds, holdsEach } from '#/core/api/holds';
import type { VacancyCreateInput } from '#/core/api/schema.generated';
import { truthy } from '#/core/utils/typing';
import { GetVacanciesOfDayDocument } from '../operations.generated';
import type { SavedVacancy } from '../record/VacancyForm';
import { readVacancy } from './readDays';

/** What is asked for to know a day's vacancies. */
export interface DayAtSchool {
  orgId: string;
  date: string;
  locationId: string | null | undefined;
}

export async function listVacancyIds(client: ApolloClient, { orgId, date, locationId }: DayAtSchool) {
  const { data } = await client.query({
    query: GetVacanciesOfDayDocument,
    variables: { orgId, date, locationIds: locationId ? [locationId] : [] },
    fetchPolicy: 'no-cache',
  });
  const lines = data?.absence?.summaryReportByDate?.details ?? [];
  return lines.flatMap((line) => (line?.isVacancy && line.vacancyId) || []);
}

export const dayOf = ({ orgId, locationId, details }: VacancyCreateInput): DayAtSchool => ({
  orgId,
  locationId,
  date: details?.[0]?.date ?? '',
});

/**
 * The vacancies that are there for the day now and weren't `before`. The one that was sent may be among them, and bear
 * another title by now.
 */
export async function listNewVacancies(client: ApolloClient, vacancy: VacancyCreateInput, before: readonly string[]) {
  const ids = (await listVacancyIds(client, dayOf(vacancy))).filter((id) => !before.includes(id));
  return (await Promise.all(ids.map((id) => readVacancy(client, id, 'no-cache')))).filter(truthy);
}

/** Whether it is for the same work on the same days: somebody may have corrected the rest since. */
export const isNearlySame = ({ position, details }: SavedVacancy, sent: VacancyCreateInput) =>
  holds(position?.positionTypeId, sent.positionTypeId) &&
  holdsEach(details, sent.details, (day, wish) => day.startDate === wish?.date);
