/*
 * Lists the open jobs for one substitute. The route brings two ids: `orgUserId` finds the person,
 * whose name goes into the title, and `userId` searches for the jobs. Results without a vacancy
 * are dropped before they reach the page, so rows and keys can rely on one. A row can be pressed
 * only where `canNavigate` agrees.
 */
import { skipToken } from '#/core/api/queryLayer';
import { useRows } from '#/core/api/useRows';
import { PERSON_SUB_AVAILABLE_ASSIGNMENTS } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { fullName } from '#/core/utils/fullName';
import { getDistrictTitle, type SubJobSearchQuery, useSubJobSearchQuery } from '#/features/jobs';
import { useAskWhenUncovered } from '#/ui/page/useAskWhenUncovered';
import { useGetSubstituteByIdQuery } from '../operations.generated';
import { PersonListPage } from '../person/PersonListPage';
import { AssignmentRow } from './AssignmentRow';
import { useNavigateToAssignment } from './useNavigateToAssignment';

function useGetAvailableAssignments() {
  // Each id serves a query of its own. An empty one skips that query through `skipToken` and
  // leaves the other to run.
  const { userId, orgUserId } = useRouteParams(PERSON_SUB_AVAILABLE_ASSIGNMENTS);
  const personQuery = useGetSubstituteByIdQuery({ variables: orgUserId ? { id: orgUserId } : skipToken });
  // Asks for a single page of up to 100 jobs from the start; nothing here asks for the next one.
  const query = useSubJobSearchQuery({
    variables: userId
      ? {
          id: userId,
          limit: 100,
          offset: 0,
          orgIds: [],
          locationIds: [],
          positionTypeIds: [],
          showNonPreferredJobs: false,
          showPartialAssignmentJobs: true,
        }
      : skipToken,
    // The cache would give other pages these jobs' open days as all.
    fetchPolicy: 'no-cache',
  });
  // A result kept out of the cache doesn't follow changes that other pages make there, so this
  // query has to be asked again itself.
  useAskWhenUncovered(query);
  const person = personQuery.data?.orgUser?.byId;
  // `loading` covers both queries, but only the search goes on as `query`. As long as the person
  // is unknown the title is empty.
  return {
    loading: personQuery.isLoading || query.isLoading,
    pageTitle: person ? `Available assignments for ${fullName(person)}` : '',
    query,
    assignments: useRows(query.data?.vacancy?.subJobSearch?.results).filter(hasVacancy),
    ...useNavigateToAssignment(),
  };
}

/** The jobs that a substitute could take now. */
export function PersonSubAvailableAssignments() {
  const { pageTitle, loading, query, assignments, canNavigate, navigateToAssignment } = useGetAvailableAssignments();
  return (
    <PersonListPage
      title={pageTitle}
      loading={loading}
      query={query}
      rows={assignments}
      keyExtractor={getId}
      renderItem={(job) => (
        <AssignmentRow
          span={job.vacancy}
          district={getDistrictTitle(job.vacancy.details)}
          vacancy={job.vacancy}
          onPress={canNavigate(job) ? () => navigateToAssignment(job) : undefined}
        />
      )}
    />
  );
}

/**
 * These types take null away level by level from the generated query type, down to one result;
 * `Job` is a result whose vacancy is certain.
 */
type Present<Value> = NonNullable<Value>;
type Results = Present<Present<Present<SubJobSearchQuery['vacancy']>['subJobSearch']>['results']>;
type Result = Present<Results[number]>;
type Job = Result & { vacancy: Present<Result['vacancy']> };

/**
 * The type guard makes `filter` return `Job[]`; with a plain boolean, `job.vacancy.details` and
 * the key below wouldn't compile.
 */
const hasVacancy = (result: Result): result is Job => Boolean(result.vacancy);
const getId = ({ vacancy }: Job) => vacancy.id;
