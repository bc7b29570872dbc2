import { t } from '#/core/text';

/** What is wrong with a typed email address, if anything. */
export function emailFault(address: string | undefined) {
  if (!address) return t('Email is required');
  return /^[a-z0-9._%+-]+@[a-z0-9.-]+\.[a-z]{2,4}$/i.test(address) ? undefined : t('Invalid email address');
}
