import { navigationRef } from '#/core/routes/navigationRef';

/** The link that waits for the sign-in. Another may have been tapped since this began. */
export function latestLink(initialLink: string | null | undefined) {
  const params = navigationRef.isReady() ? navigationRef.getCurrentRoute()?.params : undefined;
  return (params as { link?: string } | undefined)?.link ?? initialLink;
}
