/*
 * Decides which loaded notifications are shown, by whether they were read and by the person's
 * permissions in each organisation.
 */
import { PermissionEnum } from '#/core/api/schema.generated';
import type { UserProfile } from '#/core/session/person';
import type { GetNotificationsQuery } from '../operations.generated';

type Page = NonNullable<NonNullable<GetNotificationsQuery['inAppNotification']>['paged']>;
export type Notification = NonNullable<NonNullable<Page['results']>[number]>;

/** What of the list a person sees. Absences and vacancies of others are told only to those who may see them. */
export function filterNotifications(
  notifications: readonly Notification[] | undefined,
  user: Pick<UserProfile, 'orgUsers'> | undefined,
  { includeViewed }: { includeViewed: boolean },
) {
  // The organisations in which the person is an administrator with this permission. Ids become
  // strings on both sides, so that 7 and "7" match.
  const seeing = new Set(
    user?.orgUsers
      ?.filter((orgUser) => orgUser?.administrator?.permissions?.includes(PermissionEnum.AbsVacView))
      .map((orgUser) => String(orgUser?.orgId)),
  );
  // While nothing is loaded the result is undefined, not an empty list.
  return notifications?.filter(({ viewed, objectTypeId, forOrgUserRole, orgId }) => {
    if (viewed && !includeViewed) return false;
    // Only what is addressed to the role of administrator is held back: an absence told to an
    // employee passes with an empty set too.
    const isOfOthers = forOrgUserRole === 'ADMINISTRATOR' && (objectTypeId === 'ABSENCE' || objectTypeId === 'VACANCY');
    return !isOfOthers || seeing.has(String(orgId));
  });
}
