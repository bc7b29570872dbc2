/*
 * Serves notifications, which belong to one user and carry their own viewed flag, and posts, which
 * many readers share. Who has opened or acknowledged a post is therefore kept in the post itself,
 * under the user's id. A post reaches a user through the roles they hold in its organisation,
 * which rolesOf and audiences translate into the keys of its audience.
 */
import { toUtc } from '../district/calendar.js';
import { notificationReasons } from '../district/notificationReasons.js';
import { membershipsOf } from '../rules/jobs.js';
import { refuse } from '../rules/refuse.js';
import { page } from './lists.js';

const inboxOf = ({ district, user }, orgId) =>
  district.where('InAppNotification', { userId: user.id }).filter((message) => !orgId || message.orgId === orgId);

function markViewed({ district, user }, ids) {
  // Ids that are unknown or belong to another user are passed over without an error, and the
  // answer is true all the same.
  for (const id of ids) {
    const message = district.get('InAppNotification', id);
    if (message?.userId === user.id) message.viewed = true;
  }
  return true;
}

const audiences = { ADMINISTRATOR: 'admins', EMPLOYEE: 'employees', REPLACEMENT_EMPLOYEE: 'replacementEmployees' };
const rolesOf = ({ isAdmin, isEmployee, isReplacementEmployee }) =>
  [isAdmin && 'ADMINISTRATOR', isEmployee && 'EMPLOYEE', isReplacementEmployee && 'REPLACEMENT_EMPLOYEE'].filter(
    Boolean,
  );

export const messages = {
  InAppNotificationQueries: {
    unreadNotificationCount: (_, { orgId }, context) => inboxOf(context, orgId).filter(({ viewed }) => !viewed).length,
    // Sorted newest first before the page is cut, since otherwise each page would only be in order
    // within itself. The filter has already made a new array, so sort leaves the stored order
    // alone.
    paged: (_, { orgId, includeViewed, ...paging }, context) =>
      page(
        inboxOf(context, orgId)
          .filter(({ viewed }) => includeViewed || !viewed)
          .sort((a, b) => b.createdUtc.localeCompare(a.createdUtc)),
        paging,
      ),
  },
  InAppNotificationMutations: {
    markSingleNotificationViewed: (_, { notificationId }, context) => markViewed(context, [notificationId]),
    markMultipleNotificationsViewed: (_, { notificationIds }, context) => markViewed(context, notificationIds),
  },
  ReferenceDataQueries: { notificationReasons: () => notificationReasons },
  PostQueries: {
    byId: (_, { id }, { district }) => district.get('Post', id) ?? null,
    userPosts(_, { urgentOnly, includeAcknowledged, orgId, orgUserRole }, { district, user }) {
      const members = membershipsOf(district, user).filter((member) => !orgId || member.orgId === orgId);
      return district.all('Post').filter((post) => {
        const member = members.find((one) => one.orgId === post.orgId);
        // One matching role is enough. A member who is both administrator and employee sees posts
        // for either, but with orgUserRole EMPLOYEE only those for employees. Without a membership
        // there are no roles and the post is left out.
        const roles = member ? rolesOf(member).filter((role) => !orgUserRole || role === orgUserRole) : [];
        return (
          roles.some((role) => post.audience[audiences[role]]?.all) &&
          (!urgentOnly || post.isUrgent) &&
          (includeAcknowledged || !post.acknowledgements[user.id]?.acknowledgedAtUtc)
        );
      });
    },
  },
  PostMutations: {
    openPost(_, { postId, isAcknowledged }, { district, user }) {
      const post = district.get('Post', postId) ?? refuse('NotFound', 'This post does not exist any more.');
      const now = toUtc(district.now());
      // Set only on the first opening, so openedAtUtc keeps that time. Opening alone leaves the
      // post in userPosts, which looks at acknowledgedAtUtc.
      post.acknowledgements[user.id] ??= { id: `${post.id}${user.id}`, openedAtUtc: now, acknowledgedAtUtc: null };
      if (isAcknowledged) post.acknowledgements[user.id].acknowledgedAtUtc = now;
      return post;
    },
  },
  Post: {
    // Only paths straight after a double quote, as in an attribute, get the origin in front; the
    // same text elsewhere stays as it is.
    content: ({ content }, _, { origin }) => content.replaceAll('"/files/', `"${origin}/files/`),
    userAcknowledgement: ({ acknowledgements }, _, { user }) => acknowledgements[user.id] ?? null,
    postedByOrgUser: ({ authorId }, _, { district }) => (authorId ? district.get('OrgUser', authorId) : null),
  },
};
