import { useEffect, useState } from 'react';

/** What was typed when the typing last paused: for a search that asks the server, and not for each letter. */
export function usePausedText(text: string, pauseMs = 500) {
  const [paused, setPaused] = useState(text);
  useEffect(() => {
    if (text === paused) return;
    const timer = setTimeout(() => setPaused(text), pauseMs);
    return () => clearTimeout(timer);
  }, [text, paused, pauseMs]);
  return paused;
}
