import type { ErrorLike } from '@apollo/client';
import { hasSenderLeft, isLost } from '#/core/api/errors';
import { useResetPasswordMutation } from '#/core/session/operations.generated';
import { t } from '#/core/text';
import { notify, notifyGqlError } from './notify';

/** Nobody but the mailbox can tell whether a mail was sent. */
const onError = (error: ErrorLike) =>
  isLost(error) && !hasSenderLeft(error)
    ? notify({
        alertType: 'warn',
        title: t('The email may have been sent'),
        description: t('The answer got lost. If no email comes within a few minutes, try again.'),
      })
    : notifyGqlError(error);

/** Sends somebody the mail for a new password. A failure shows a banner, and the call then gives no data. */
export const useResetPassword = () => useResetPasswordMutation({ onError })[0];
