/*
 * Brings together the user, the reasons for the role and the saving of a moved switch. The switch
 * delivers a whole preference, which replaces the stored one for the same reason, and until that
 * save has ended further moves are dropped. Both queries are handed out so that the page can show
 * their loading and errors.
 */
import { useMemo, useState } from 'react';
import { useAppSelector } from '#/core/store/rootState';
import { getPreferenceInput, type NotificationPreference, useGetUser } from '#/features/profile';
import { useIsMounted } from '#/ui/useIsMounted';
import { useGetNotificationReasonsQuery } from '../operations.generated';
import { setNotificationReasons } from './notificationReasons';
import { useSavePreferences } from './useSavePreferences';

/** What the person is told, and how, in the role in which they work. */
export function useNotificationSettings() {
  const interfaceType = useAppSelector(({ user }) => user.interfaceType);
  const { query: userQuery, record: user } = useGetUser();
  const reasonsQuery = useGetNotificationReasonsQuery();
  const allReasons = reasonsQuery.data?.referenceData?.notificationReasons;
  // The troubleshooter begins anew with others.
  const reasons = useMemo(() => setNotificationReasons(interfaceType, allReasons), [interfaceType, allReasons]);
  const save = useSavePreferences();
  const [isSaving, setIsSaving] = useState(false);
  // The page can be left while a save is running, and its state is then no longer to be set.
  const isMounted = useIsMounted();

  const onValueChange = async (changed: NotificationPreference) => {
    // A preference carries all the ways of its reason. One built from values older than the
    // running save could undo what that save changes.
    if (isSaving || !user) return;
    setIsSaving(true);
    const isOther = ({ notificationReasonId }: NotificationPreference) =>
      notificationReasonId !== changed.notificationReasonId;
    // Compares the two ways that have a switch on the page; the in-app setting may differ without
    // the save counting as lost.
    const isAsWished = (one: NotificationPreference) =>
      one.receiveSmsNotifications === changed.receiveSmsNotifications &&
      one.receiveEmailNotifications === changed.receiveEmailNotifications;
    await save({
      userId: user.id,
      // Works on the list as it is when the save's turn comes. With A, B and C stored and B
      // changed, it sends B, A, C; with nothing stored, just B.
      change: ({ notificationPreferences: stored }) => ({
        notificationPreferences: [changed, ...(stored ?? []).filter(isOther).map(getPreferenceInput)],
      }),
      isKept: ({ notificationPreferences }) =>
        notificationPreferences?.some((one) => !isOther(one) && isAsWished(one)) ?? false,
    });
    if (isMounted.current) setIsSaving(false);
  };

  return { query: [userQuery, reasonsQuery] as const, user, reasons, isSaving, onValueChange };
}
