import { lightFormat } from 'date-fns';
import { useSyncExternalStore } from 'react';
import { readDate } from '#/core/time/dates';
import { keyValueStore } from '#/device/keyValueStore';

const KEY = 'schoolTime';
/** Time zones lie hours apart. What is less comes from rounding, or from clocks that are a little wrong. */
const STEP_MS = 60 * 60_000;

interface Lead {
  ms: number;
  /** The phone's zone then: in another one, it is to be learnt anew. */
  phoneOffset: number;
}

let lead: Lead | undefined;
const watchers = new Set<() => void>();

function setLead(next: Lead) {
  lead = next;
  for (const watcher of watchers) watcher();
}

keyValueStore.getItem(KEY).then(
  (text) => {
    if (text && !lead) setLead(JSON.parse(text));
  },
  () => {},
);

const getPhoneOffset = () => new Date().getTimezoneOffset();
const getLeadMs = () => (lead?.phoneOffset === getPhoneOffset() ? lead.ms : 0);

function watchLead(watcher: () => void) {
  watchers.add(watcher);
  return () => void watchers.delete(watcher);
}

/** By how many milliseconds the school's clocks are ahead of a phone that is set to another time zone. */
export const useSchoolLead = () => useSyncExternalStore(watchLead, getLeadMs);

/** An event that was sent from here comes back in the school's time. */
export function learnSchoolTime(sentUtc: string, schoolTime?: string | null) {
  // Read like the school's: in autumn an hour comes twice.
  const phoneTime = readDate(lightFormat(readDate(sentUtc), "yyyy-MM-dd'T'HH:mm:ss"));
  const ms = Math.round((readDate(schoolTime ?? '').getTime() - phoneTime.getTime()) / STEP_MS) * STEP_MS;
  if (Number.isNaN(ms) || ms === getLeadMs()) return;
  setLead({ ms, phoneOffset: getPhoneOffset() });
  keyValueStore.setItem(KEY, JSON.stringify(lead)).catch(() => {});
}
