type Level = 'error' | 'warn' | 'info';
type Details = Record<string, unknown>;
type Sink = (level: Level, message: string, details?: Details) => void;

let sink: Sink = () => {};

/** Says where logs go beside the console: the monitoring service, once it runs. */
export const setLogSink = (next: Sink) => {
  sink = next;
};

/** A failure that comes back within this time still stands, and has been told. */
const standsForMs = 30 * 60_000;
const lastSeenAt = new Map<string, number>();

function isStanding(failure: string) {
  const now = performance.now();
  for (const [text, seenAt] of lastSeenAt) if (now - seenAt > standsForMs) lastSeenAt.delete(text);
  const isKnown = lastSeenAt.has(failure);
  lastSeenAt.set(failure, now);
  return isKnown;
}

const write = (level: Level) => (message: string, details?: Details) => {
  if (level === 'error' && isStanding(`${message} ${JSON.stringify(details)}`)) return;
  if (__DEV__) console[level](message, ...(details ? [details] : []));
  sink(level, message, details);
};

/** Logs leave the phone: pass plain data, and never a password, a token or a request's headers. */
export const log = { error: write('error'), warn: write('warn'), info: write('info') };
