import { createDeepEqualSelector } from './createDeepEqualSelector';
import { emptyReduce, mapReduce, Reducible } from './reducible';
import { flattenedUnion, truthy } from './typing';

test.each([
  ['sum', Reducible.sumNumber, [1, 2, 3], 6],
  ['product', Reducible.prodNumber, [2, 3], 6],
  ['largest', Reducible.maxNumber, [], Number.NEGATIVE_INFINITY],
  ['smallest', Reducible.minNumber, [4, 2, 3], 2],
])('%s', (_, reducible, values, result) => {
  expect(emptyReduce(values, reducible)).toBe(result);
});

test('without an empty value nothing is mapped or reduced', () => {
  const map = jest.fn();
  expect(mapReduce(Reducible.first(), [], map)).toBeUndefined();
  expect(map).not.toHaveBeenCalled();
});

test('of equally early dates the last counts, of equally late ones the first', () => {
  const dates = [new Date(5), new Date(5)];
  expect(Reducible.earliestDate.reduce(dates)).toBe(dates[1]);
  expect(Reducible.latestDate.reduce(dates)).toBe(dates[0]);
});

test('lists are joined one level deep', () => {
  expect(Reducible.array<unknown>().reduce([[1, [2]], [], [3]])).toEqual([1, [2], 3]);
});

test('absent values are passed over', () => {
  const sum = Reducible.optional(Reducible.sumNumber);
  expect(sum.reduce([undefined, 2, null, 0, 3])).toBe(5);
  expect(sum.reduce([null, undefined])).toBeUndefined();
});

test('records are merged key by key and left as they were', () => {
  const records: Record<string, number>[] = [{ x: 1 }, { x: 2, y: 3 }, { constructor: 4 }];
  const merged = Reducible.record(Reducible.sumNumber).reduce(records);
  expect(merged).toEqual({ x: 3, y: 3, constructor: 4 });
  expect(records[0]).toEqual({ x: 1 });
});

test('an object has an empty value only when all its fields have one', () => {
  const changes = Reducible.object({ added: Reducible.array<string>(), removed: Reducible.array<string>() });
  const toChange = (day: string) => ({ added: [day], removed: [] as string[] });
  expect(mapReduce(changes, ['Mon', 'Tue'], toChange)).toEqual({ added: ['Mon', 'Tue'], removed: [] });
  expect(mapReduce(changes, [], toChange)).toEqual({ added: [], removed: [] });

  const mixed = Reducible.object({ total: Reducible.sumNumber, name: Reducible.first<string>() });
  expect('empty' in mixed).toBe(false);
  expect(mixed.reduce([])).toEqual({ total: 0, name: undefined });
});

test('only what is there stays', () => {
  const names: string[] = ['', 'Ana', null, undefined, false as const, 0 as const].filter(truthy);
  expect(names).toEqual(['Ana']);
});

test('the fields of every member of a union can be read', () => {
  const state = flattenedUnion({ kind: 'open' } as { kind: 'open' } | { kind: 'failed'; reason: string });
  expect(state.reason).toBeUndefined();
});

describe('a selector by content', () => {
  const getResult = jest.fn((events: unknown, isOn: boolean) => ({ events, isOn }));
  const select = createDeepEqualSelector(
    (state: { events: unknown }) => state.events,
    (state: { isOn: boolean }) => state.isOn,
    getResult,
  );
  const events = (date: number, ids = ['7']) => ({ ids, at: new Date(date) });

  test('keeps its result until the content changes', () => {
    const result = select({ events: events(1), isOn: true });
    expect(select({ events: events(1), isOn: true })).toBe(result);
    expect(getResult).toHaveBeenCalledTimes(1);
  });

  test.each([
    ['a date', { events: events(2), isOn: true }],
    ['a list', { events: events(1, ['7', '8']), isOn: true }],
    ['a key', { events: { ids: ['7'], on: new Date(1) }, isOn: true }],
    ['another input', { events: events(1), isOn: false }],
  ])('notices %s', (_, state) => {
    const before = select({ events: events(1), isOn: true });
    expect(select(state)).not.toBe(before);
    expect(select(state)).toEqual(state);
  });
});
