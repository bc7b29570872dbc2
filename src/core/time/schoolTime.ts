import { lightFormat } from 'date-fns';
import { useSyncExternalStore } from 'react';
import type { TextStore } from '../store/persist';
import { readDate } from './dates';

const KEY = 'schoolTime';
/** Time zones lie hours apart. What is less comes from rounding, or from clocks that are a little wrong. */
const STEP_MS = 60 * 60_000;
/** What is rounded by more could come from either of two zones. */
const MOST_ROUNDED_MS = 20 * 60_000;
const DAY_MS = 24 * STEP_MS;

/** By how much a district's clocks are ahead of the phone's. */
interface Lead {
  ms: number;
  /** The phone's zone then: in another one, it is to be learnt anew. */
  phoneOffset: number;
  /** The moment that has shown it. */
  at: number;
}

/** By organisation, the one that was learnt last at the end. */
let leads: ReadonlyMap<string, Lead> = new Map();
let storage: TextStore | undefined;
const watchers = new Set<() => void>();

function setLeads(next: typeof leads) {
  leads = next;
  for (const watcher of watchers) watcher();
}

/** Has what was learnt outlive the app's end. */
export function keepSchoolTime(store: TextStore) {
  storage = store;
  store
    .getItem(KEY)
    .then((text) => {
      const stored = text && JSON.parse(text);
      if (Array.isArray(stored)) setLeads(new Map([...stored, ...leads]));
    })
    .catch(() => {});
}

const getPhoneOffset = () => new Date().getTimezoneOffset();

function findLead(orgId: string | null | undefined) {
  const lead = orgId ? leads.get(orgId) : [...leads.values()].at(-1);
  return lead?.phoneOffset === getPhoneOffset() ? lead : undefined;
}

const getLeadMs = (orgId?: string | null) => findLead(orgId)?.ms ?? 0;

/**
 * What a school's clocks show now, to be compared with the local times that the server gives. It differs from the phone's
 * own time where the phone is set to another time zone, as soon as an answer has shown it. Without an organisation it is
 * the one that was heard of last.
 */
export const getSchoolTime = (orgId?: string | null) => new Date(Date.now() + getLeadMs(orgId));

function watchLeads(watcher: () => void) {
  watchers.add(watcher);
  return () => void watchers.delete(watcher);
}

/** By how many milliseconds a school's clocks are ahead of the phone's. */
export const useSchoolLead = (orgId?: string | null) => useSyncExternalStore(watchLeads, () => getLeadMs(orgId));

/** Learns from a moment that is known both in UTC and as the school's clocks showed it. */
export function learnSchoolTime(orgId: string, utc: string, schoolTime?: string | null) {
  const at = Date.parse(utc);
  const now = Date.now();
  const known = findLead(orgId);
  // Where only one of the two zones has summer time, another season tells something else: the nearest moment counts.
  if (Number.isNaN(at) || (known && Math.abs(known.at - now) < Math.abs(at - now))) return;
  // Read like the school's: in autumn an hour comes twice.
  const phoneTime = readDate(lightFormat(at, "yyyy-MM-dd'T'HH:mm:ss"));
  const difference = readDate(schoolTime ?? '').getTime() - phoneTime.getTime();
  const ms = Math.round(difference / STEP_MS) * STEP_MS;
  if (!(Math.abs(difference - ms) <= MOST_ROUNDED_MS && Math.abs(ms) < DAY_MS)) return;
  const others = [...leads].filter(([id]) => id !== orgId);
  setLeads(new Map([...others, [orgId, { ms, phoneOffset: getPhoneOffset(), at }]]));
  if (ms !== known?.ms) storage?.setItem(KEY, JSON.stringify([...leads])).catch(() => {});
}
