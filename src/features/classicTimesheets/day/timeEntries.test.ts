/*
 * Runs the pure functions on a day's entry list through its life: edits, reloads, answers to
 * writes and failed writes. Each case builds its list with `editEntry`, passes it on as the store
 * would, and checks which values win and what `edited` still holds. The values in `edited` are
 * those that an edit started from, not the new ones.
 */
import type { TimeEntry } from '../timeEntry';
import {
  appendBlank,
  BLANK_TIMEENTRY,
  type EditedEntry,
  editEntry,
  keepUnsaved,
  nameEntry,
  refillEntries,
  settleEntry,
} from './timeEntries';

/**
 * The cast lets an entry stand with the few fields that matter here; `values` comes last and so
 * overrides the defaults.
 */
const saved = (id: string, values: Partial<TimeEntry> = {}) =>
  ({ id, rowVersion: '1', notes: null, effectiveBreakDuration: 0, ...values }) as TimeEntry;

test('an empty day holds one blank entry, until there are others', () => {
  const empty = refillEntries(null, []);
  expect(refillEntries(empty, [])).toEqual([BLANK_TIMEENTRY]);
  // `empty` holds the very `BLANK_TIMEENTRY` object, and by that identity it is dropped; an edited
  // blank is a copy and would stay.
  expect(refillEntries(empty, [saved('1')])).toEqual([saved('1')]);
});

test('a reload keeps new entries and what was typed, and takes the rest', () => {
  const typed = editEntry(refillEntries(null, [saved('1'), saved('2')]), '2', { notes: 'Late' });
  const local = editEntry(appendBlank(typed), undefined, { notes: 'New' });
  const [first, second, added] = refillEntries(local, [
    saved('1', { effectiveBreakDuration: 5 }),
    saved('2', { notes: 'Old', rowVersion: '2' }),
  ]);
  expect([first?.effectiveBreakDuration, second?.notes, second?.rowVersion, added?.notes]).toEqual([
    5,
    'Late',
    '2',
    'New',
  ]);
});

test('after an update only what was changed meanwhile is still to be sent', () => {
  const sent = editEntry([saved('1')], '1', { notes: 'Late', effectiveBreakDuration: 15 });
  const later = editEntry(sent, '1', { notes: 'Late again' });
  // Notes went from null to 'Late', which was sent, and then to 'Late again', so the remaining
  // edit starts from 'Late'. The break of 15 equals what was sent and drops out.
  expect(settleEntry(later, sent[0] ?? {})[0]?.edited).toEqual({ notes: 'Late' });
});

test('what could not be saved waits no longer once it stands there, by whomever', () => {
  const [edited = {}] = editEntry([saved('1')], '1', { effectiveBreakDuration: 60 });
  const reload = (minutes: number) =>
    refillEntries([keepUnsaved(edited, edited)], [saved('1', { effectiveBreakDuration: minutes })]);
  // With 30 on the server the typed 60 still waits; with 60 there the saved entry itself comes
  // back.
  expect([30, 60].map((minutes) => reload(minutes)[0])).toMatchObject([
    { effectiveBreakDuration: 60, unsaved: ['effectiveBreakDuration'] },
    saved('1', { effectiveBreakDuration: 60 }),
  ]);
  // `toMatchObject` ignores additional properties, so the missing `unsaved` needs its own check.
  expect(reload(60)[0]).not.toHaveProperty('unsaved');
});

test('what stands there, by whomever, follows the office again while the rest still waits', () => {
  const [edited = {}] = editEntry([saved('1')], '1', { effectiveBreakDuration: 30, notes: 'Late' });
  const reload = (entries: readonly EditedEntry[], minutes: number) =>
    refillEntries(entries, [saved('1', { effectiveBreakDuration: minutes })]);
  // The first reload finds 30 on both sides and drops the break from `edited`, so the second takes
  // 45 from the server, while the notes still differ and stay.
  expect(reload(reload([keepUnsaved(edited, edited)], 30), 45)).toMatchObject([
    { effectiveBreakDuration: 45, notes: 'Late', edited: { notes: null } },
  ]);
});

test.each([
  ['before', [saved('1')]],
  ['after', [saved('1'), saved('2')]],
])('a new entry is there once, and its break still to be sent, when the answer comes %s the list', (_, known) => {
  const local = editEntry([...known, BLANK_TIMEENTRY], undefined, { notes: 'New', effectiveBreakDuration: 15 });
  // In the second case id 2 is already listed, so the local entry goes and its edits move onto the
  // listed one.
  const entries = nameEntry(local, local.at(-1) ?? {}, '2');
  expect(entries.map(({ id }) => id)).toEqual(['1', '2']);
  expect(entries[1]).toMatchObject({ effectiveBreakDuration: 15, edited: { effectiveBreakDuration: null } });
});
