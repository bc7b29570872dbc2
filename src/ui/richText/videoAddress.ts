const YOUTUBE = /(?:youtube\.com\/(?:[^/]+\/.+\/|(?:v|e|embed|shorts|live)\/|.*[?&]v=)|youtu\.be\/)([^"&?/\s]{11})/i;

// The search goes back and forth over what it is given, and no address is longer.
export const findYoutubeId = (url: string) => YOUTUBE.exec(url.slice(0, 2000))?.[1];

/** A hash opens what its owner shares by link only. */
export const findVimeoVideo = (url: string) => {
  const [path = '', query] = url.replace(/#.*/, '').split('?');
  const [last = '', before = ''] = path.split('/').filter(Boolean).reverse();
  if (!/^\d+$/.test(last) || /^\d+$/.test(before)) return { id: before, hash: last };
  return { id: last, hash: new URLSearchParams(query).get('h') ?? '' };
};
