/*
 * Shows the number as it was formatted but dials only its digits and plus signs: "+1 (555)
 * 010-1234" becomes "tel:+15550101234". If that can't be opened, a notice says so.
 */
import { Linking } from 'react-native';
import { t } from '#/core/text';
import { notify } from '../notify';
import { TextLink } from './TextLink';

/** Calls a school. */
export const PhoneLink = ({ formattedPhone }: { formattedPhone: string }) => {
  const call = () =>
    Linking.openURL(`tel:${formattedPhone.replace(/[^\d+]/g, '')}`).catch(() =>
      notify({ alertType: 'error', title: t('Phone number is not supported') }),
    );
  return <TextLink text={formattedPhone} onPress={call} />;
};
