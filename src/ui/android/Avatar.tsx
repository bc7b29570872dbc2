/*
 * Picks side and corner radius for an avatar and leaves the drawing to `AvatarPicture`. A size
 * other than `big`, or none, means small.
 */
import { AvatarPicture } from '../AvatarPicture';
import { getResponsiveValue } from '../theme/getResponsiveValue';

type Props = { source?: string | null; size?: 'big' | 'small'; loading?: boolean; round?: boolean };

export const Avatar = ({ size, round, ...picture }: Props) => {
  const { side, radius } = size === 'big' ? big : small;
  // Before scaling, 100 is more than half of either side, so `round` makes a circle at both sizes.
  return <AvatarPicture {...picture} side={side} radius={round ? getResponsiveValue(100) : radius} />;
};

const big = { side: getResponsiveValue(85), radius: getResponsiveValue(10) };
const small = { side: getResponsiveValue(40), radius: getResponsiveValue(20) };
