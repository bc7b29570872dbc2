/*
 * Builds three sample messages from the current state of the district. The first takes the
 * substitute's newest open job, the second an assignment they hold, and the third is fixed text
 * without data. The substitute therefore needs at least one open job and one assigned day, or the
 * destructuring below throws.
 */
import { people } from './people.js';
import { jobs } from './resolvers/jobs.js';
import { assignedDays } from './rules/jobs.js';

/** Messages as a real server would have them pushed to the phone of the substitute whom one can sign in as. */
export function makePushes(district) {
  const { email } = people.find(({ role }) => role === 'substitute');
  const [user] = district.where('User', { loginEmail: email });
  // No limit, because the newest job is picked only afterwards, from the whole list.
  const open = jobs.VacancyQueries.subJobSearch(null, { id: user.id, limit: Infinity }, { district }).results;
  // The map makes a new array, so sorting newest first leaves the search results in their order.
  const [job] = open.map(({ vacancy }) => vacancy).sort((a, b) => b.createdLocal.localeCompare(a.createdLocal));
  const { title, locationIds } = district.get('Position', job.positionId);
  const { assignmentId } = assignedDays(district, user).at(-1);
  const { mobileAppAvailableAssignmentSound: newJobSound, mobileAppDefaultSound } = user.preferences;
  return [
    {
      name: 'A new job',
      title: 'New job',
      body: [title, district.get('Location', locationIds[0]).name].filter(Boolean).join(', '),
      data: { NotificationReasonId: '7', ObjectTypeId: '35', ObjectId: job.id, OrgId: job.orgId, Sound: newJobSound },
    },
    {
      name: 'A cancelled assignment',
      title: 'Assignment cancelled',
      body: `You are no longer needed for assignment #C${assignmentId}.`,
      data: { NotificationReasonId: '10', ObjectTypeId: '35', ObjectId: assignmentId, Sound: mobileAppDefaultSound },
    },
    { name: 'A plain message', title: 'Snow day', body: 'All schools stay closed tomorrow.' },
  ];
}
