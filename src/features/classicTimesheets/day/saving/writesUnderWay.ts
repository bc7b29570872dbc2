const underWay = new Set<Promise<boolean>>();

/** Lets others wait for a write that goes on when its page is closed. It tells whether it was carried out. */
export function trackWrite(write: Promise<boolean>) {
  underWay.add(write);
  const end = () => void underWay.delete(write);
  write.then(end, end);
  return write;
}

/** Ends when no change of a time entry is being sent any more. Tells whether all of them were carried out. */
export async function writesUnderWay() {
  let areDone = true;
  while (underWay.size > 0) {
    const writes = await Promise.allSettled([...underWay]);
    areDone &&= writes.every((write) => write.status === 'fulfilled' && write.value);
  }
  return areDone;
}
