import { nextFrame } from '#/core/utils/nextFrame';

/** Presses between which less time passes are one piece of work. */
const PAUSE_MS = 1000;

/**
 * The schools and groups whose marks were just changed. Their rows show it at once, and stay in their place until the
 * lists have been read again, which quick changes have done once for them all.
 */
export function createSchoolMarks(readAgain: () => Promise<boolean>) {
  let changed: ReadonlySet<string> = new Set();
  let written: string[] = [];
  let running = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const rows = new Set<() => void>();

  const show = (next: ReadonlySet<string>) => {
    changed = next;
    for (const onChange of rows) onChange();
  };
  const forget = (keys: readonly string[]) => show(new Set([...changed].filter((key) => !keys.includes(key))));

  async function settle() {
    const keys = written;
    written = [];
    // Otherwise the lists would deny what they couldn't learn.
    if (await readAgain()) forget(keys);
    else written = [...keys, ...written];
  }

  return {
    has: (key: string) => changed.has(key),
    listen(onChange: () => void) {
      rows.add(onChange);
      return () => void rows.delete(onChange);
    },
    /** Carries out a change, which tells whether it succeeded. One that is under way isn't begun again. */
    async change(keys: readonly string[], write: () => Promise<boolean>) {
      const added = keys.filter((key) => !changed.has(key));
      if (added.length === 0) return;
      clearTimeout(timer);
      show(new Set([...changed, ...added]));
      running += 1;
      await nextFrame();
      const isDone = await write();
      running -= 1;
      if (isDone) written.push(...added);
      else forget(added);
      clearTimeout(timer);
      if (running === 0 && written.length > 0) timer = setTimeout(settle, PAUSE_MS);
    },
  };
}

export type SchoolMarks = ReturnType<typeof createSchoolMarks>;
