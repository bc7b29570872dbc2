const underWay = new Set<Promise<unknown>>();

/** Lets others wait for a write that goes on when its page is closed. */
export function trackWrite<Result>(write: Promise<Result>): Promise<Result> {
  underWay.add(write);
  const end = () => void underWay.delete(write);
  write.then(end, end);
  return write;
}

/** Ends when every change of a time entry has been carried out, or has failed. */
export async function writesUnderWay() {
  while (underWay.size > 0) await Promise.allSettled([...underWay]);
}
