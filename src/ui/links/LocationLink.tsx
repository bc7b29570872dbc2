/*
 * Turns a place into one line of text that is both what the link shows and what the map is asked
 * for. If the phone can't open the map's address, a notice says so.
 */
import { Linking } from 'react-native';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { notify } from '../notify';
import { formatLocationAddress, type Place } from './formatLocationAddress';
import { TextLink } from './TextLink';

const maps = isIos ? 'https://maps.apple.com/?q=' : 'geo:0,0?q=';

/** Where a school is: a press shows it on the phone's map. */
export const LocationLink = ({ location }: { location: Place }) => {
  const address = formatLocationAddress(location);
  // A place without a name or any part of an address gives an empty line, and no link.
  if (!address) return null;
  // Encoded, as an "&" in a name would otherwise end the query: "A & B" becomes "A%20%26%20B".
  const open = () =>
    Linking.openURL(maps + encodeURIComponent(address)).catch(() =>
      notify({ alertType: 'error', title: t('Current address is not supported') }),
    );
  return <TextLink text={address} onPress={open} />;
};
