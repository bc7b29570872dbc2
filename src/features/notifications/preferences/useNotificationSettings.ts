import { useMemo, useState } from 'react';
import type { UserNotificationType } from '#/core/constants/interface';
import { useAppSelector } from '#/core/store/rootState';
import { useGetUser } from '#/features/profile';
import { useIsMounted } from '#/ui/useIsMounted';
import { useGetNotificationReasonsQuery } from '../operations.generated';
import { changePreference, type NotificationReason, preferenceOf, setNotificationReasons } from './notificationReasons';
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
  const isMounted = useIsMounted();

  const onValueChange = async (reason: NotificationReason, type: UserNotificationType, value: boolean) => {
    const stored = user?.preferences?.notificationPreferences;
    if (isSaving || !user || !stored) return;
    setIsSaving(true);
    await save({
      userId: user.id,
      changes: { notificationPreferences: changePreference(stored, reason, type, value) },
      isKept: ({ notificationPreferences }) => preferenceOf(notificationPreferences, reason)?.[type] === value,
    });
    if (isMounted.current) setIsSaving(false);
  };

  return { query: [userQuery, reasonsQuery] as const, user, reasons, isSaving, onValueChange };
}
