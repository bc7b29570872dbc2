/*
 * Builds the line that tells who published a post and when.
 */
import { format } from 'date-fns';
import { t } from '#/core/text';
import { readDate } from '#/core/time/dates';
import type { Post } from './useGetPosts';

/** "Published by Ann Lee on Mar 7" */
export function composePostedBy(post: Post | undefined) {
  // A missing post has no isPublished and so reads as unpublished.
  const { isPublished, postedByOrgUser, publishFrom } = post ?? {};
  // An unpublished post names nobody, even if its author is known.
  const publisher = !isPublished
    ? t('Unpublished')
    : postedByOrgUser
      ? t('Published by {{firstName}} {{lastName}}', postedByOrgUser)
      : t('Published by Velmora');
  return `${publisher} ${publishFrom ? `${t('on')} ${format(readDate(publishFrom), 'MMM d')}` : ''}`;
}
