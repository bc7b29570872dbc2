import { failUnsent, RequestError } from '#/core/api/errors';
import { t } from '#/core/text';

interface Options<Seen> {
  /** What the page shows of the record. */
  seen: Seen;
  /** Reads the same anew from the server, and shows it. */
  read: () => Promise<Seen>;
}

export const CHANGED = t('This has changed since you opened it. Please look at it again.');

/** The same text for the same content, in whatever order the server lists it. */
const contentOf = (value: unknown): string | undefined =>
  JSON.stringify(value, (_, part) => (Array.isArray(part) ? part.map(contentOf).sort() : part));

export const hasSameContent = (one: unknown, other: unknown) => contentOf(one) === contentOf(other);

/** For what covers all that a record holds, such as a decision: it goes out only while the record is as people see it. */
export async function checkSeen<Seen>({ seen, read }: Options<Seen>) {
  const now = await read().catch(failUnsent);
  if (!hasSameContent(seen, now)) throw new RequestError('unsent', CHANGED);
}
