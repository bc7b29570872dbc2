/*
 * Draws the shared AvatarPicture in the iOS sizes.
 */
import { AvatarPicture, type AvatarProps } from '../AvatarPicture';
import { getResponsiveValue } from '../theme/getResponsiveValue';

/**
 * Passing sizes after the spread lets it win over one in the props.
 */
export const Avatar = (props: AvatarProps) => <AvatarPicture {...props} sizes={sizes} />;

const sizes = {
  big: { side: getResponsiveValue(80), radius: getResponsiveValue(64) },
  small: { side: getResponsiveValue(40), radius: getResponsiveValue(10) },
};
