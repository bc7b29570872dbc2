import { PersonalPreference } from '#/core/api/schema.generated';
import type { UserProfile } from '#/core/session/person';
import { compareTexts } from '#/core/utils/lists';
import type { SubJobSearchQuery } from '../operations.generated';
import { AVAIL_JOB_PREFERENCES_FILTERS, type JobFilters } from './availJobFilters';

type Present<Value> = NonNullable<Value>;
type Results = Present<Present<Present<SubJobSearchQuery['vacancy']>['subJobSearch']>['results']>;
type Result = Present<Results[number]>;

/** A job as the list of available jobs has it. */
export type Job = Result & { vacancy: Present<Result['vacancy']> };

/** The jobs of one answer, in the order in which they begin, ready to be searched again and again. */
interface PreparedJobs {
  jobs: Job[];
  /** Of each job what is searched, the field that counts most first. */
  getTexts: () => string[][];
}

interface Wishes extends Pick<JobFilters, 'preferences' | 'showRejectedJobs'> {
  /** Vacancies that are not shown, whatever the server still says. */
  hidden: readonly string[];
  text: string;
}

const isJob = (result: Result | null): result is Job => Boolean(result?.vacancy?.id);
const byStart = (a: Job, b: Job) => compareTexts(a.vacancy.startTimeLocal, b.vacancy.startTimeLocal);

function textsOf({ vacancy: { absence, position, details } }: Job) {
  let schools = '';
  for (const day of details ?? []) {
    const name = day?.location?.name;
    // Most jobs stay at one school.
    if (name && !schools.endsWith(name)) schools += `\n${name}`;
  }
  const { firstName, lastName } = absence?.employee ?? {};
  const fields = [firstName, lastName, position?.title, position?.positionType?.name, schools];
  return fields.map((field) => field?.toLowerCase() ?? '');
}

/** What needs doing only once for each answer; the texts not before somebody searches. */
export function prepareJobs(results: Results): PreparedJobs {
  const jobs = results.filter(isJob).sort(byStart);
  let texts: string[][] | undefined;
  return {
    jobs,
    getTexts() {
      texts ??= jobs.map(textsOf);
      return texts;
    },
  };
}

const isPreferred = ({ locationPreferenceId }: Job, preferences: JobFilters['preferences']) => {
  switch (preferences) {
    case AVAIL_JOB_PREFERENCES_FILTERS.SHOW_ALL:
      return true;
    case AVAIL_JOB_PREFERENCES_FILTERS.SHOW_FAVORITES:
      return locationPreferenceId === PersonalPreference.Favorite;
    default:
      return locationPreferenceId !== PersonalPreference.Hidden;
  }
};

/** The jobs to show: the earliest first, and of those that begin together, those found by the text that counts most. */
export function findJobs(
  { jobs, getTexts }: PreparedJobs,
  { preferences, showRejectedJobs, hidden, text }: Wishes,
): Job[] {
  const gone = new Set(hidden);
  const isShown = (job: Job) =>
    (job.isRejected || !showRejectedJobs) && !gone.has(job.vacancy.id) && isPreferred(job, preferences);
  if (!text.trim()) return jobs.filter(isShown);

  const wanted = text.toLowerCase();
  const texts = getTexts();
  return jobs
    .map((job, index) => ({ job, rank: texts[index]?.findIndex((field) => field.includes(wanted)) ?? -1 }))
    .filter(({ job, rank }) => rank >= 0 && isShown(job))
    .sort((a, b) => byStart(a.job, b.job) || a.rank - b.rank)
    .map(({ job }) => job);
}

/** Who the person is in the district of a job. */
export const findEmployeeId = (user: UserProfile | undefined, { vacancy }: Job) =>
  user?.orgUsers?.find((member) => member?.organization.id === vacancy.organization.id)?.id;
