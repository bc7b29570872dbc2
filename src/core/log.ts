type Level = 'error' | 'warn' | 'info';
type Details = Record<string, unknown>;
type Sink = (level: Level, message: string, details?: Details) => void;

let sink: Sink = () => {};

/** Says where logs go beside the console: the monitoring service, once it runs. */
export const setLogSink = (next: Sink) => {
  sink = next;
};

const write = (level: Level) => (message: string, details?: Details) => {
  if (__DEV__) console[level](message, ...(details ? [details] : []));
  sink(level, message, details);
};

/** Logs leave the phone: pass plain data, and never a password, a token or a request's headers. */
export const log = { error: write('error'), warn: write('warn'), info: write('info') };
