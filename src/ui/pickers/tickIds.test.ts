/*
 * Checks the lists of ids that `tickIds` hands to `onChange` for single and bulk presses.
 */
import { tickIds } from './tickIds';

const items = ['a', 'b', 'c'].map((id) => ({ id, name: id }));

test('a press takes an id away or puts it last, and all come in their order', () => {
  const press = (selected: string[], name: 'onSelectAllPress' | 'onDeselectAll' | 'a') => {
    const onChange = jest.fn();
    const ticks = tickIds(items, selected, onChange);
    if (name === 'a') ticks.onItemPress('a');
    else ticks[name]();
    // The argument is the whole new list: `['b']` and a press on `a` give `['b', 'a']`.
    return onChange.mock.lastCall?.[0];
  };
  expect([
    press(['a', 'b'], 'a'),
    press(['b'], 'a'),
    press(['c'], 'onSelectAllPress'),
    press(['c'], 'onDeselectAll'),
  ]).toEqual([['b'], ['b', 'a'], ['a', 'b', 'c'], []]);
});
