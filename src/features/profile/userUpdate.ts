import type { UserUpdateInput } from '#/core/api/schema.generated';
import type { UserRecord } from './useGetUser';

/** What people type in their profile. */
export type ProfileForm = Pick<UserRecord, 'firstName' | 'lastName' | 'phone'>;

export const cleanPhoneNumber = (phone: string) => phone.replace(/[^0-9]/g, '');

/** What a save of the profile sends. The server keeps what is left out. */
export function getUserUpdate(record: UserRecord, { firstName, lastName, phone }: ProfileForm) {
  const notificationPreferences = record.preferences?.notificationPreferences?.map(
    ({ notificationReasonId, receiveInAppNotifications, receiveEmailNotifications, receiveSmsNotifications }) => ({
      notificationReasonId,
      receiveInAppNotifications,
      receiveEmailNotifications,
      receiveSmsNotifications,
    }),
  );
  return {
    id: record.id,
    rowVersion: record.rowVersion,
    firstName,
    lastName,
    phone: phone?.trim() ? cleanPhoneNumber(phone) : null,
    timeZoneId: record.timeZoneId,
    preferences: { ...(notificationPreferences && { notificationPreferences }) },
  } satisfies UserUpdateInput;
}
