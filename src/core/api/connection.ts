/** What waits for the server, after its request got no answer. */
const waiting = new Set<() => void>();

/** While a single operation fails though others succeed, it must not ask again with each of them. */
const restMs = 5_000;

let isAway = false;
/** By a clock that only runs forward, as the phone's own may not. */
let calledAt = Number.NEGATIVE_INFINITY;
let resting: ReturnType<typeof setTimeout> | undefined;

/** Calls back, again and again, when the server can be reached once more. Ends with the returned function. */
export function onServerBack(callBack: () => void) {
  waiting.add(callBack);
  return () => void waiting.delete(callBack);
}

export const serverWasLost = () => {
  isAway = true;
};

/** The first answer after a lost one wakes everything that waits. */
export const serverWasReached = () => {
  if (isAway) callAll();
};

/** The phone has a network again. */
export const networkIsBack = () => callAll();

function callAll() {
  if (resting || waiting.size === 0) return;
  const restLeftMs = calledAt + restMs - performance.now();
  if (restLeftMs > 0) {
    resting = setTimeout(() => {
      resting = undefined;
      callAll();
    }, restLeftMs);
    return;
  }
  calledAt = performance.now();
  isAway = false;
  for (const callBack of [...waiting]) callBack();
}
