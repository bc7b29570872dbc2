import { t } from '#/core/text';

/** What a form shows for a failure's message. */
export function formatLoginError(message: string) {
  if (message.includes('Missing required parameters')) {
    if (message.includes('username')) return t('Email is required');
    if (message.includes('password')) return t('Password is required');
  }
  return message.includes('Wrong email or password') ? t('Wrong email or password') : message;
}

/** Whether somebody merely mistyped, which is nothing to log. */
export const isNormalError = ({ message }: Error) => message === 'The user credentials are invalid.';
