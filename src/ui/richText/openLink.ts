import { Linking } from 'react-native';
import { log } from '#/core/log';

/** The address when it is one that a text from outside may open: web, mail or telephone. */
export const getSafeLink = (address = '') => {
  const link = address.trim();
  return /^(https?:\/\/|mailto:|tel:)/i.test(link) ? link : undefined;
};

export const openLink = async (address?: string) => {
  const link = getSafeLink(address);
  if (!link) return;
  try {
    await Linking.openURL(link);
  } catch (error) {
    log.warn('No app opens this link', { message: String(error) });
  }
};
