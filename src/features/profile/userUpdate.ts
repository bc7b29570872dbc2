import type { UserUpdateInput } from '#/core/api/schema.generated';
import type { UserRecord } from './useGetUser';

/** What people type in their profile. */
export type ProfileForm = Pick<UserRecord, 'firstName' | 'lastName' | 'phone'>;

export const cleanPhoneNumber = (phone: string) => phone.replace(/[^0-9]/g, '');

type Preferences = NonNullable<NonNullable<UserRecord['preferences']>['notificationPreferences']>;
export type NotificationPreference = Omit<Preferences[number], '__typename'>;

/** A preference as the server takes it. */
export const getPreferenceInput = ({
  notificationReasonId,
  receiveInAppNotifications,
  receiveEmailNotifications,
  receiveSmsNotifications,
}: NotificationPreference): NotificationPreference => ({
  notificationReasonId,
  receiveInAppNotifications,
  receiveEmailNotifications,
  receiveSmsNotifications,
});

/** What a save of the profile sends. The server keeps what is left out. */
export function getUserUpdate(record: UserRecord, { firstName, lastName, phone }: ProfileForm) {
  const notificationPreferences = record.preferences?.notificationPreferences?.map(getPreferenceInput);
  return {
    id: record.id,
    rowVersion: record.rowVersion,
    firstName,
    lastName,
    phone: phone === record.phone ? phone : phone?.trim() ? cleanPhoneNumber(phone) : null,
    timeZoneId: record.timeZoneId,
    preferences: { ...(notificationPreferences && { notificationPreferences }) },
  } satisfies UserUpdateInput;
}
