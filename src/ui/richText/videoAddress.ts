const YOUTUBE = /(?:youtube\.com\/(?:[^/]+\/.+\/|(?:v|e|embed)\/|.*[?&]v=)|youtu\.be\/)([^"&?/\s]{11})/i;

// The search goes back and forth over what it is given, and no address is longer.
export const findYoutubeId = (url: string) => YOUTUBE.exec(url.slice(0, 2000))?.[1];

/** A hash opens what its owner shares by link only. */
export const findVimeoVideo = (url: string) => {
  const [hash = '', id = ''] = url.replace(/\?.*/, '').split('/').reverse();
  return /^\d+$/.test(hash) && !/^\d+$/.test(id) ? { id: hash, hash: '' } : { id, hash };
};
