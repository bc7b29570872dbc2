import { useState } from 'react';
import { Image } from 'react-native';
import { t } from '#/core/text';
import { AbsenceTextCircle, type AvatarSize, circles } from './AbsenceTextCircle';

export type PersonSummary = { id: string; firstName: string; lastName: string; avatarUrl?: string | null };

type Props = { sub: PersonSummary; size: AvatarSize };

/** A person's picture, or the initials of one who has none or whose picture doesn't come. */
export const AbsenceAvatarCircle = ({ sub: { firstName, lastName, avatarUrl }, size }: Props) => {
  const [brokenUrl, setBrokenUrl] = useState<string>();
  if (avatarUrl && avatarUrl !== brokenUrl) {
    // A new view for each picture: iOS would show the last person's until this one has loaded.
    return (
      <Image
        key={avatarUrl}
        onError={() => setBrokenUrl(avatarUrl)}
        source={{ uri: avatarUrl }}
        style={circles[size]}
      />
    );
  }
  const [firstInitial = ''] = firstName;
  const [lastInitial = ''] = lastName;
  return <AbsenceTextCircle size={size} text={t('{{firstInitial}}{{lastInitial}}', { firstInitial, lastInitial })} />;
};
