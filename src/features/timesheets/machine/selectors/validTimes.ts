/*
 * Makes a table of permitted times by date and position from three server lists, and functions
 * that snap entered minutes to such times. `selectValidTimes` hands the lists to `makeTable`, and
 * a list from a row of the result can go to `makeSnapFunction`.
 */
import { rememberEach, rememberLast } from '#/core/utils/remember';
import type { TimesheetView } from '../TimesheetV2State';
import type { SnapFunction } from './records';

export type Ranges = readonly { min: number; max: number; val: number | null }[];
type ValidTimes = TimesheetView['validDurations'];

/** What may be entered for one position on one day. */
export interface ValidTimesOfPosition {
  /**
   * Undefined when this list has no row for the position.
   */
  validDurations?: Ranges;
  validStartTimeMinutes?: Ranges;
  validEndTimeMinutes?: Ranges;
}

export type ValidTimesByDate = ReadonlyMap<string, ReadonlyMap<string, ValidTimesOfPosition>>;

/** The key under which the times of all a substitute's assignments stand. */
export const assignmentKey = '0';

/**
 * Without ranges the minutes stay as entered.
 */
export const makeSnapFunction = (ranges: Ranges | null | undefined): SnapFunction => {
  if (!ranges?.length) return keep;
  return snapBy(ranges);
};
const keep: SnapFunction = (minutes) => minutes;
/**
 * Both ends belong to a range and the first match wins. With { min: 53, max: 67, val: 60 }, 58
 * becomes 60, while 70 stays 70. A null `val` keeps the minutes too.
 */
const snapBy = rememberEach(
  (ranges: Ranges): SnapFunction =>
    (minutes) =>
      ranges.find(({ min, max }) => min <= minutes && minutes <= max)?.val ?? minutes,
);

/** The first row of each day and position decides. */
function toRecord(rows: ValidTimes) {
  const byDate = new Map<string, Map<string, Ranges>>();
  for (const { validFor, times } of rows ?? []) {
    for (const key of validFor ?? []) {
      if (!key) continue;
      // '<date>|17' gives position '17'; without a bar the position is ''.
      const [date = '', position = ''] = key.split('|');
      const ofDate = byDate.get(date) ?? new Map<string, Ranges>();
      byDate.set(date, ofDate);
      if (!ofDate.has(position)) ofDate.set(position, times ?? []);
    }
  }
  return byDate;
}

const makeTable = rememberLast((durations: ValidTimes, starts: ValidTimes, ends: ValidTimes): ValidTimesByDate => {
  const [validDurations, validStarts, validEnds] = [toRecord(durations), toRecord(starts), toRecord(ends)];
  const table = new Map<string, Map<string, ValidTimesOfPosition>>();
  for (const [date, ofDurations] of validDurations) {
    const [ofStarts, ofEnds] = [validStarts.get(date), validEnds.get(date)];
    // Only a day that all three lists know is snapped.
    if (!ofStarts || !ofEnds) continue;
    // A position in just one list still gets a row, with the other fields undefined.
    const positions = new Set([...ofDurations.keys(), ...ofStarts.keys(), ...ofEnds.keys()]);
    const rows = [...positions].map((position): [string, ValidTimesOfPosition] => [
      position,
      {
        validDurations: ofDurations.get(position),
        validStartTimeMinutes: ofStarts.get(position),
        validEndTimeMinutes: ofEnds.get(position),
      },
    ]);
    table.set(date, new Map(rows));
  }
  return table;
});

export const selectValidTimes = ({
  validDurations,
  validStartTimeMinutes,
  validEndTimeMinutes,
}: Omit<TimesheetView, 'weeks'>) => makeTable(validDurations, validStartTimeMinutes, validEndTimeMinutes);
