/*
 * Loads an employee and turns the answer into two kinds of info profile: the employee's own, and
 * one for each school where they hold a position. The hook only asks and passes the answer on.
 * describeProfiles does the shaping without React and also takes undefined, so callers get
 * complete, empty profiles while the query is still loading.
 */
import { PROFILE_FOR_SUBSTITUTES } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import type { EmployeeInfoProfile, LocationInfoProfile } from '#/features/jobs';
import { type GetEmployeeQuery, useGetEmployeeQuery } from '../operations.generated';

type Employee = NonNullable<GetEmployeeQuery['employee']>['byId'];
type Faqs = readonly ({ question: string | null; answer: string | null } | null)[];

/** What an employee and the schools where they work tell substitutes. */
export function useGetProfileForSubstitute() {
  const { employeeId } = useRouteParams(PROFILE_FOR_SUBSTITUTES);
  const query = useGetEmployeeQuery({ variables: { id: employeeId } });
  return { loading: query.isLoading, query, ...describeProfiles(query.data?.employee?.byId) };
}

export function describeProfiles(employee?: Employee) {
  // The defaults replace undefined only, so a missing field and a null one both end up as null.
  const { welcomeMessage = null, policies = null, mapFileUpload = null, infoProfileFaqs } = employee?.infoProfile ?? {};
  const employeeInfoProfile: EmployeeInfoProfile = {
    employeeFirstName: employee?.firstName ?? '',
    welcomeMessage,
    policies,
    mapFileUpload,
    infoProfileFaqs: listFaqs(infoProfileFaqs),
  };
  // Keyed by the school's id, so two schools of the same name stay apart. A Map keeps the order of
  // insertion, which lists schools as the positions first mention them.
  const schools = new Map<string, LocationInfoProfile>();
  for (const location of employee?.currentPositions?.flatMap((position) => position?.locations ?? []) ?? []) {
    if (!location || schools.has(location.id)) continue;
    const profile = location.infoProfile;
    // Unlike the employee's, a school's missing texts become empty strings. Null contacts are
    // dropped, a contact without a person keeps its null, and any other person gets a null avatar.
    schools.set(location.id, {
      locationId: location.id,
      locationName: location.name,
      welcomeMessage: profile?.welcomeMessage ?? '',
      policies: profile?.policies ?? '',
      schoolImageFileUpload: profile?.schoolImageFileUpload ?? null,
      mapFileUpload: profile?.mapFileUpload ?? null,
      infoProfileFaqs: listFaqs(profile?.infoProfileFaqs),
      infoProfileContacts: (profile?.infoProfileContacts ?? []).flatMap((contact) =>
        contact ? { ...contact, orgUser: contact.orgUser && { ...contact.orgUser, avatar: null } } : [],
      ),
    });
  }
  return { employeeInfoProfile, locationInfoProfiles: [...schools.values()] };
}

/**
 * An empty array makes flatMap drop the null entry, so the result has no gaps.
 */
const listFaqs = (faqs?: Faqs | null) =>
  (faqs ?? []).flatMap((faq) => (faq ? { question: faq.question ?? '', answer: faq.answer ?? '' } : []));
