/*
 * Pins the wording of a row: what is said of a set of sheets, and how planned and paid minutes are
 * written with their variance.
 */
import { ApprovalStatus, DurationFormat, TimeSheetStatus } from '#/core/api/schema.generated';
import { describeHours, describeSheets } from './describeRow';

const { Active, Pending, Processing, Processed } = TimeSheetStatus;
const { Approved, Denied, ApprovalRequired } = ApprovalStatus;

// Different sheets are named in their order. Two active sheets with different approvals give one
// Active, since approval doesn't count yet, and no sheets at all give Unknown.
test.each<[string, [TimeSheetStatus, ApprovalStatus | null][]]>([
  [
    'Approved (Locked), Submitted',
    [
      [Processed, Approved],
      [Pending, ApprovalRequired],
    ],
  ],
  [
    'Rejected, Approved',
    [
      [Pending, Denied],
      [Processing, Approved],
    ],
  ],
  [
    'Rejected (Locked), Not approved (Locked)',
    [
      [Processed, Denied],
      [Processed, null],
    ],
  ],
  [
    'Active',
    [
      [Active, Denied],
      [Active, Approved],
    ],
  ],
  ['Unknown', []],
])('the sheets are %s', (text, sheets) => {
  expect(describeSheets(sheets.map(([status, approvalStatus]) => ({ status, approvalStatus })))).toBe(text);
});

test.each([
  [480, 450, DurationFormat.Decimal, '8.00', '7.50', '-0.50 Variance'],
  [480, 450, DurationFormat.Hhmm, '8:00', '7:30', '-0:30 Variance'],
  [0, 75, undefined, '0m', '1h 15m', '+1h 15m Variance'],
  [480, 480, undefined, '8h 0m', '8h 0m', ''],
])('%d minutes planned and %d paid, written %s', (planned, paid, format, ...texts) => {
  // Object.values follows the order in which describeHours writes its keys, so the expected texts
  // stand as planned, paid and variance.
  expect(Object.values(describeHours(planned, paid, format))).toEqual(texts);
});
