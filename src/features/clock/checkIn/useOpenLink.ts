import { useEffect, useState } from 'react';
import { Linking } from 'react-native';
import { openLink } from '#/ui/richText/openLink';

/** Opens the address, once the phone has said that it can. */
export function useOpenLink(url: string) {
  const [openable, setOpenable] = useState<string>();
  useEffect(() => {
    let isWaiting = true;
    Linking.canOpenURL(url).then(
      (canOpen) => {
        if (isWaiting && canOpen) setOpenable(url);
      },
      () => {},
    );
    return () => {
      isWaiting = false;
    };
  }, [url]);
  return openable === url ? () => openLink(url) : undefined;
}
