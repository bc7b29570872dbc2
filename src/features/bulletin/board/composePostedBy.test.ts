/*
 * Checks the wording for published, unpublished and missing posts.
 */
import { composePostedBy } from './composePostedBy';
import type { Post } from './useGetPosts';

const postedByOrgUser = { firstName: 'Ann', lastName: 'Lee' };
const publishFrom = '2026-03-07T08:00:00';

// Without a date the text ends in a space, because composePostedBy puts the space before the date
// in any case.
test.each([
  [{ isPublished: true, postedByOrgUser, publishFrom }, 'Published by Ann Lee on Mar 7'],
  [{ isPublished: false, postedByOrgUser, publishFrom }, 'Unpublished on Mar 7'],
  [{ isPublished: true, postedByOrgUser: null, publishFrom: null }, 'Published by Velmora '],
  [undefined, 'Unpublished '],
])('who published %j', (post, text) => {
  expect(composePostedBy(post as Post | undefined)).toBe(text);
});
