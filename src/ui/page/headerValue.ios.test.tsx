/*
 * Nests two screens under `HeaderContextProvider` and checks whose value the header gets. The
 * components hand their setters and the header's value to the variables below, so the test can
 * change state and read the result from outside.
 */
import { act, render } from '@testing-library/react-native';
import { useState } from 'react';
import { HeaderContextProvider, useHeaderValue, useSetHeaderValue } from './headerValue';

let header: ReturnType<typeof useHeaderValue>;
let rename: (title: string) => void;
let setIsOpen: (isOpen: boolean) => void;
const goBack = jest.fn();

const Header = () => {
  header = useHeaderValue();
  return null;
};

const Detail = () => {
  const [title, setTitle] = useState('Detail');
  rename = setTitle;
  // It reads the value, too, so each value that it sets draws it again.
  useHeaderValue();
  // The second argument is a new function at each drawing. The hook must not set the value anew
  // for that, or drawing and setting would go round without end.
  useSetHeaderValue(title, () => goBack(title));
  return null;
};

const List = () => {
  const [isOpen, setOpen] = useState(false);
  setIsOpen = setOpen;
  useSetHeaderValue('List');
  return isOpen ? <Detail /> : null;
};

test('the header shows what was set last, and returns to the screen below when the upper one closes', () => {
  render(
    <HeaderContextProvider>
      <Header />
      <List />
    </HeaderContextProvider>,
  );
  expect(header).toEqual({ title: 'List', goBack: undefined });

  act(() => setIsOpen(true));
  // The effect runs again for the new title: 'Detail' is taken off the list and 'Edit' added at
  // its end, with 'List' still before it.
  act(() => rename('Edit'));
  header?.goBack?.();
  expect([header?.title, goBack.mock.calls]).toEqual(['Edit', [['Edit']]]);

  act(() => setIsOpen(false));
  expect(header?.title).toBe('List');
});
