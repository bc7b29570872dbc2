import { roundToHundredths } from '#/core/utils/roundToHundredths';
import { truthy } from '#/core/utils/typing';

type Maybe<Value> = Value | null | undefined;

/** Whether a record holds a value that was sent. One that wasn't sent was the server's to choose. */
export const holds = <Value>(saved: Maybe<Value>, sent: Maybe<Value>) => sent == null || saved === sent;

export const holdsAmount = (saved: Maybe<number>, sent: Maybe<number>) =>
  sent == null || (saved != null && roundToHundredths(saved) === roundToHundredths(sent));

/** A text that wasn't sent is none. */
export const holdsText = (saved: Maybe<string>, sent: Maybe<string>) => (saved?.trim() ?? '') === (sent?.trim() ?? '');

/** Whether a record's list is made of what was sent and nothing else, in whatever order. */
export function holdsEach<Saved, Sent>(
  saved: Maybe<readonly Saved[]>,
  sent: Maybe<readonly Sent[]>,
  isSame: (one: NonNullable<Saved>, other: Sent) => boolean,
) {
  const left = (saved?.filter(truthy) as NonNullable<Saved>[] | undefined) ?? [];
  const isThere = (wish: Sent) => {
    const index = left.findIndex((one) => isSame(one, wish));
    return index >= 0 && left.splice(index, 1).length > 0;
  };
  return (sent ?? []).every(isThere) && left.length === 0;
}
