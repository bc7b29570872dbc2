/*
 * Checks which parts of a video's address are taken as its id and, for Vimeo, its hash, over the
 * forms in which people share them.
 */
import { findVimeoVideo, findYoutubeId } from './videoAddress';

// The last address is 800,000 characters long. It stays quick because only the first 2000 are
// searched.
test.each([
  ['https://youtu.be/dQw4w9WgXcQ?t=4', 'dQw4w9WgXcQ'],
  ['https://www.YouTube.com/watch?app=desktop&v=dQw4w9WgXcQ&t=4', 'dQw4w9WgXcQ'],
  ['https://www.youtube.com/embed/dQw4w9WgXcQ', 'dQw4w9WgXcQ'],
  ['https://youtube.com/v/dQw4w9WgXcQ', 'dQw4w9WgXcQ'],
  ['https://www.youtube.com/shorts/dQw4w9WgXcQ?feature=share', 'dQw4w9WgXcQ'],
  ['https://www.youtube.com/live/dQw4w9WgXcQ', 'dQw4w9WgXcQ'],
  ['https://youtu.be/tooShort', undefined],
  ['https://velmora.test/youtu', undefined],
  ['youtube.com/a/""'.repeat(50_000), undefined],
])('finds the YouTube video of %.60s', (url, id) => {
  expect(findYoutubeId(url)).toBe(id);
});

// "8272103f6e" is not all digits, so it is the hash and the segment before it the id. A single
// word such as "vimeo" has nothing before it, which leaves the id empty.
test.each([
  ['https://vimeo.com/76979871/8272103f6e', '76979871', '8272103f6e'],
  ['https://vimeo.com/76979871/8272103f6e?share=copy', '76979871', '8272103f6e'],
  ['https://vimeo.com/76979871', '76979871', ''],
  ['https://vimeo.com/76979871/', '76979871', ''],
  ['https://vimeo.com/76979871/8272103f6e/#t=30s', '76979871', '8272103f6e'],
  ['https://player.vimeo.com/video/76979871?badge=0&h=8272103f6e', '76979871', '8272103f6e'],
  ['vimeo', '', 'vimeo'],
])('finds the Vimeo video of %s', (url, id, hash) => {
  expect(findVimeoVideo(url)).toEqual({ id, hash });
});
