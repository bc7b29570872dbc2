import type { OrgUserRole } from '#/core/api/schema.generated';
import { UserInterfaceType } from '#/core/constants/interface';
import { getPreferenceInput, type NotificationPreference } from '#/features/profile';
import type { GetNotificationReasonsQuery } from '../operations.generated';

type Reasons = NonNullable<GetNotificationReasonsQuery['referenceData']>['notificationReasons'];
export type NotificationReason = NonNullable<NonNullable<Reasons>[number]>;

type Preferences = readonly NotificationPreference[] | null | undefined;

/** For whom a reason must be to be listed in a role. */
const audiences: Record<UserInterfaceType, readonly (OrgUserRole | null)[]> = {
  [UserInterfaceType.ADMIN_TYPE]: ['ADMINISTRATOR', 'ADMIN_OR_REPLACEMENT', 'ADMIN_OR_EMPLOYEE', 'ANY'],
  [UserInterfaceType.SUBSTITUTE_TYPE]: ['REPLACEMENT_EMPLOYEE', 'ADMIN_OR_REPLACEMENT', 'ANY'],
  [UserInterfaceType.EMPLOYEE_TYPE]: ['EMPLOYEE', 'ADMIN_OR_EMPLOYEE', 'ANY'],
};

export const isAboutNewJobs = ({ enumValue }: NotificationReason) => enumValue === 'SUB_AVAILABLE_ASSIGNMENT';

/** The reasons that concern a role. For substitutes, new jobs come first. */
export function setNotificationReasons(interfaceType: UserInterfaceType | null, reasons: Reasons | undefined) {
  if (!interfaceType) return [];
  const listed = (reasons ?? []).filter(
    (reason): reason is NotificationReason =>
      reason !== null && audiences[interfaceType].includes(reason.appliesToRole),
  );
  if (interfaceType !== UserInterfaceType.SUBSTITUTE_TYPE) return listed;
  return [...listed.filter(isAboutNewJobs), ...listed.filter((reason) => !isAboutNewJobs(reason))];
}

export const UserNotificationType = {
  ReceiveInAppNotifications: 'receiveInAppNotifications',
  ReceiveEmailNotifications: 'receiveEmailNotifications',
  ReceiveSmsNotifications: 'receiveSmsNotifications',
} as const;
export type UserNotificationType = (typeof UserNotificationType)[keyof typeof UserNotificationType];

/** By which ways a reason must be deliverable to have each of the switches. */
const methods: Record<UserNotificationType, readonly string[]> = {
  [UserNotificationType.ReceiveInAppNotifications]: ['IN_APP'],
  [UserNotificationType.ReceiveSmsNotifications]: ['SMS', 'PUSH'],
  [UserNotificationType.ReceiveEmailNotifications]: ['EMAIL'],
};

/** What the server does unless told otherwise; nothing for a reason that isn't delivered this way. */
export const defaultOf = ({ methodsOfDelivery }: NotificationReason, type: UserNotificationType) =>
  methodsOfDelivery?.find(({ method }) => method && methods[type].includes(method))?.default;

export const preferenceOf = (preferences: Preferences, { enumValue }: NotificationReason) =>
  preferences?.find(({ notificationReasonId }) => notificationReasonId === enumValue);

/** A reason's preference as it is after one of its switches was moved. */
export function changePreference(
  preferences: Preferences,
  reason: NotificationReason,
  type: UserNotificationType,
  value: boolean,
): NotificationPreference {
  const isOn = (one: UserNotificationType) => !['OFF', undefined, null].includes(defaultOf(reason, one));
  const before = preferenceOf(preferences, reason) ?? {
    notificationReasonId: reason.enumValue,
    receiveInAppNotifications: isOn('receiveInAppNotifications'),
    receiveEmailNotifications: isOn('receiveEmailNotifications'),
    receiveSmsNotifications: isOn('receiveSmsNotifications'),
  };
  return { ...getPreferenceInput(before), [type]: value };
}
