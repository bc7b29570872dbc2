/*
 * Checks `addPage` from outside: how pages are joined, replaced and dropped, and what each row
 * shows for its employee. The helpers build short reports in which letters stand for employee ids,
 * so a list can be compared as one string such as "a b c d". The rows' names, position texts and
 * marks are tested through `addPage` too, as it makes the rows.
 */
import type { CheckInStatus } from '#/core/api/schema.generated';
import type { CheckInReportItem } from '../operations.generated';
import { addPage, type CheckInPages } from './checkInPages';

/**
 * Positions are given as pairs of title and status, which `employee` turns into objects.
 */
type Facts = Partial<Omit<CheckInReportItem, 'positions'>> & { positions?: [string | null, string | null][] };

/**
 * The given facts replace the defaults, so a test names only what matters to it. The cast is
 * needed because the positions carry just two fields.
 */
const employee = (employeeId: string, { positions = [], ...facts }: Facts = {}) =>
  ({
    employeeId,
    firstName: 'Ann',
    lastName: 'Lee',
    absence: null,
    ...facts,
    positions: positions.map(([title, checkInStatus]) => ({ title, checkInStatus })),
  }) as unknown as CheckInReportItem;

const page = (ids: string) => ids.split(' ').map((id) => employee(id));
const idsOf = ({ rows }: CheckInPages) => rows.map(({ item }) => item.employeeId).join(' ');

// In the third case page 0 becomes "a c" while the old page 1 is still "c d". Joined they give a,
// c, c, d, and the second c is left out. The last case has no more data, so the old page 1 is
// dropped altogether. The final number is the index of the page just added plus one, whatever
// older pages remain after it.
test.each([
  ['a page that follows', 1, 'c d', true, 'a b c d', 2],
  ['the first page again', 0, 'a x', true, 'a x c d', 1],
  ['the first page, to which somebody has moved up', 0, 'a c', true, 'a c d', 1],
  ['a page that has become the last', 0, 'a b', false, 'a b', 1],
])('%s puts nobody into the list twice', (_, index, ids, hasMoreData, listed, freshCount) => {
  const first = addPage(undefined, { question: 'today', page: 0, results: page('a b'), hasMoreData: true });
  const both = addPage(first, { question: 'today', page: 1, results: page('c d'), hasMoreData: true });
  const next = addPage(both, { question: 'today', page: index, results: page(ids), hasMoreData });
  expect([idsOf(next), next.freshCount]).toEqual([listed, freshCount]);
});

test('rows of two questions never stand together', () => {
  const old = addPage(undefined, { question: 'today', page: 0, results: page('a b'), hasMoreData: true });
  // The null stands for an empty entry in the answer and must not become a row. Although b is in
  // the old report as well, nothing of that report is kept, since its question differs.
  const results = [null, ...page('b c')];
  expect(idsOf(addPage(old, { question: 'yesterday', page: 0, results, hasMoreData: true }))).toBe('b c');
});

const { red, blue, gray, green } = { red: 'red', blue: 'blue', gray: 'gray', green: 'green' };
const absence = { absenceId: '77' };
// In the case of several positions the untitled one is left out of the text, so three titles read
// as "Cook, + 2", yet it still counts among the four in the chip.
test.each<[string, Facts, string, string, [string, string] | undefined]>([
  ['no position', {}, 'Lee, Ann', '', undefined],
  ['one position', { positions: [['Cook', 'CHECKED_IN']] }, 'Lee, Ann', 'Cook', [green, 'Checked In']],
  [
    'several, of which one is missed',
    {
      positions: [
        [null, 'CHECKED_IN'],
        ['Cook', 'MISSING'],
        ['Guard', null],
        ['Aide', 'INVALID'],
      ],
    },
    'Lee, Ann',
    'Cook, + 2',
    [red, '1 of 4'],
  ],
  ['an absence', { absence, positions: [['Cook', 'ABSENCE']] }, 'Lee, Ann', 'Cook', [blue, 'Absent - 77']],
  ['no status and no first name', { firstName: '', positions: [['Cook', null]] }, 'Lee', 'Cook', [gray, '']],
])('a row of somebody with %s', (_, facts, name, positions, chip) => {
  const { rows } = addPage(undefined, { question: '', page: 0, results: [employee('a', facts)], hasMoreData: false });
  const [row] = rows;
  // Without a position there is no mark, and `&&` then leaves undefined as the third entry, which
  // is what the first case expects.
  expect([row?.name, row?.positions, row?.mark && [row.mark.variant, row.mark.text]]).toEqual([name, positions, chip]);
});

test('the status that matters most is shown', () => {
  // Ordered from the status that matters most to the one that matters least; the loop below relies
  // on this order.
  const order: CheckInStatus[] = [
    'ABSENCE',
    'MISSING',
    'CHECKED_IN_UNSCHEDULED',
    'CHECKED_IN',
    'NOT_CHECKED_IN',
    'INVALID',
  ];
  // Each round leaves out one more status from the front, so the first one left should decide the
  // mark. Round 1, for example, starts at 'MISSING' and expects the red icon.
  const icons = order.map((_, index) => {
    // Reversing puts the deciding status behind the weaker ones, so the test fails if the first
    // position simply wins. `slice` copies, which leaves `order` itself untouched.
    const positions = order
      .slice(index)
      .map((status): [null, string] => [null, status])
      .reverse();
    // A position without a status is added at the end, where it must not outweigh the others.
    const results = [employee('a', { positions: [...positions, [null, null]] })];
    const { rows } = addPage(undefined, { question: '', page: 0, results, hasMoreData: false });
    return `${rows[0]?.mark?.variant} ${rows[0]?.mark?.iconName}`;
  });
  // One entry for each round, in the order of `order`; the last two statuses share the same look.
  expect(icons).toEqual([
    'blue open-in-new',
    'red alert-circle-outline',
    'yellow alert-circle-outline',
    'green check-circle-outline',
    'gray circle-outline',
    'gray circle-outline',
  ]);
});
