/*
 * Checks which fault a cost split is given and how its shares are summed, with shares as numbers
 * and as typed text.
 */
import type { AccCodeRow } from '../record/VacancyForm';
import { findAllocationFault, sumAllocations } from './allocations';

const split = (...rows: [id: string | null, allocation: number | string][]): AccCodeRow[] =>
  rows.map(([id, allocation]) => ({ id, name: id, allocation }));

/**
 * The expected texts are the keys handed to t, so the table relies on t giving them back
 * unchanged.
 */
const incomplete = 'Accounting code allocations not complete';
const twice = 'Duplicate Accounting Codes provided';
const notAll = 'Accounting code allocations do not total 100%';

// Some rows have two faults to fix the order of the checks: 'a' with 100 and again with 0 is
// incomplete before it is a duplicate, and 50 + 40 on one code is a duplicate before it falls
// short of 100.
test.each<[string, AccCodeRow[], string | undefined]>([
  ['no row', [], undefined],
  ['one blank row', split([null, 0]), undefined],
  ['one whose share was removed', split([null, '']), undefined],
  ['one whose share was typed as nothing', split([null, '0']), incomplete],
  ['one code for all', split(['a', '100']), undefined],
  ['a share without a code', split(['a', 50], [null, 50]), incomplete],
  ['a code without a share, before it is a twin', split(['a', 100], ['a', 0]), incomplete],
  ['a share that is no number', split(['a', '1-2'], ['b', 100]), incomplete],
  ['a share taken from another', split(['a', '-50'], ['b', 150]), incomplete],
  ['a twin, before the sum', split(['a', 50], ['a', 40]), twice],
  ['a part', split(['a', '60'], ['b', '30']), notAll],
  ['fractions that only a computer can’t sum', split(['a', 28.4], ['b', '35.8'], ['c', '35.8']), undefined],
])('%s', (_, rows, fault) => {
  expect(findAllocationFault(rows)).toBe(fault);
});

// '.' isn't a number and counts as 0, so 33.3 + 33.4 gives 66.7 instead of NaN.
test('a share that is still being typed counts for nothing', () => {
  expect(sumAllocations(split(['a', '.'], ['b', '33.3'], ['c', 33.4]))).toBe(66.7);
});
