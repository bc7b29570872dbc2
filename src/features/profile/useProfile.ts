/*
 * Holds the state and actions of the profile page: typed fields, saving, the change of email, the
 * password reset and the avatar's disabled flag. The record comes from `useGetUser`, and typed
 * text lies over it, so a refetch does not overwrite what someone is typing. Saving and changing
 * the email go through `useChangeUser`, which can check a failed send against the record and
 * reports failures; the password reset has its own hook.
 */
import { useState } from 'react';
import { log } from '#/core/log';
import { isIos } from '#/core/platform';
import { settings } from '#/core/settings';
import { t } from '#/core/text';
import { appVersion } from '#/device/deviceInfo';
import { notify } from '#/ui/notify';
import { useAskToLeave } from '#/ui/page/useAskToLeave';
import { useIsMounted } from '#/ui/useIsMounted';
import { useResetPassword } from '#/ui/useResetPassword';
import { useUpdateLoginEmailMutation, useUpdateUserMutation } from './operations.generated';
import { useChangeUser } from './useChangeUser';
import { type UserRecord, useGetUser } from './useGetUser';
import { cleanPhoneNumber, getUserUpdate, type ProfileForm } from './userUpdate';

const labels = { firstName: t('firstName'), lastName: t('lastName'), phone: t('mobilePhone') };
/**
 * Sets the order of the rows, and which fields are compared before the page is left.
 */
const names = ['firstName', 'lastName', 'phone'] as const;

export const version = settings.ENV_NAME === 'DEVELOPMENT' ? `${appVersion} (dev)` : appVersion;

/** The monitoring service's searches know it by this name. */
const MONITORED_AS = `src/page/Profile/index.${isIos ? 'ios' : 'android'}`;

/** What both looks of the profile hold. */
export function useProfile() {
  const { query, record, refetch } = useGetUser();
  const change = useChangeUser();
  const [updateUser] = useUpdateUserMutation();
  const [updateLoginEmail] = useUpdateLoginEmailMutation();
  const resetPassword = useResetPassword();
  // Only what was typed: the record below it may be read again at any time.
  const [typed, setTyped] = useState<Partial<ProfileForm>>({});
  const [isSaving, setIsSaving] = useState(false);
  const [isResetting, setIsResetting] = useState(false);
  const [changingAvatarDisabled, setChangingAvatarDisabled] = useState(false);
  const isMounted = useIsMounted();
  // Text typed back to its stored value is nothing to lose, and a null phone equals an emptied
  // field, since both compare as ''.
  useAskToLeave(names.some((name) => typed[name] !== undefined && typed[name] !== (record?.[name] ?? '')));

  const onUpdateUser = async () => {
    if (!record) return log.error(`${MONITORED_AS} onUpdateUser`);
    // Typed fields override stored ones. A phone typed as '555-0100' is sent as '5550100' and an
    // emptied one as null, while an untouched phone goes out as stored.
    const wish = getUserUpdate(record, { ...record, ...typed });
    const { firstName, lastName, phone } = wish;
    setIsSaving(true);
    const isSaved = await change({
      send: () =>
        updateUser({
          variables: { user: wish },
          // The answer leaves these fields out, and the record may not be there to be read again.
          update: (cache) =>
            cache.modify<UserRecord>({
              id: cache.identify({ __typename: 'User', id: record.id }),
              fields: { firstName: () => firstName, lastName: () => lastName, phone: () => phone },
            }),
        }),
      // Phones are compared by their digits, so '555-0100' in the record confirms a sent
      // '5550100', and null matches an emptied number. Names must match exactly.
      isCarriedOut: (now) =>
        now.firstName === firstName &&
        now.lastName === lastName &&
        cleanPhoneNumber(now.phone ?? '') === cleanPhoneNumber(phone ?? ''),
      failed: t('Profile not saved'),
      unknown: t('Your profile may have been saved'),
    });
    if (isSaved) await refetch();
    if (!isMounted.current) return;
    // Typed text is dropped after the refetch, so the fields pass straight to the fresh record.
    // After a failed save it stays for another try.
    if (isSaved) setTyped({});
    setIsSaving(false);
  };

  const onUpdateLoginEmail = async (loginEmail: string) => {
    if (!record) {
      log.error(`${MONITORED_AS} onUpdateLoginEmail`);
      return false;
    }
    // The version goes along with the id, so both must come from the same record.
    const { id, rowVersion } = record;
    return change({
      send: () => updateLoginEmail({ variables: { loginEmailChange: { id, rowVersion, loginEmail } } }),
      // Case is ignored, so an address stored in lower case still counts as the one typed.
      isCarriedOut: (now) => now.loginEmail?.toLowerCase() === loginEmail.toLowerCase(),
      failed: t('Email not changed'),
      unknown: t('Your email may have changed'),
    });
  };

  const onResetPassword = async () => {
    if (!record) return log.error(`${MONITORED_AS} onResetPassword`);
    const { id, loginEmail } = record;
    setIsResetting(true);
    const { data } = await resetPassword({ variables: { resetPasswordInput: { id } } });
    if (data?.user?.resetPassword) {
      // Without a login email the filter leaves the bare sentence, with no space at its end.
      const title = [t('An email to reset your password has been sent to'), loginEmail].filter(Boolean).join(' ');
      notify({ alertType: 'success', title });
    }
    if (isMounted.current) setIsResetting(false);
  };

  return {
    query,
    record,
    fields: names.map((name) => ({
      label: labels[name],
      value: typed[name] ?? record?.[name] ?? '',
      // Builds on the state before it, so changes to two fields within one render are both kept.
      onChange: (text: string) => setTyped((before) => ({ ...before, [name]: text })),
    })),
    isSaving,
    onUpdateUser,
    onUpdateLoginEmail,
    isResetting,
    onResetPassword,
    avatar: { refetchUser: refetch, changingAvatarDisabled, setChangingAvatarDisabled },
  };
}
