import { useResetPasswordMutation } from '#/core/session/operations.generated';
import { notifyGqlError } from './notify';

/** Sends somebody the mail for a new password. A failure shows a banner, and the call then gives no data. */
export const useResetPassword = () => useResetPasswordMutation({ onError: notifyGqlError })[0];
