/*
 * Checks how the list changes its rows when a search does: at once, while the new rows are still
 * pending, and after somebody has scrolled. The cases share three sections of two names each, and
 * People cuts a range of them out as a search would.
 */
import '@shopify/flash-list/jestSetup';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { startTransition, use } from 'react';
import { ScrollView, Text } from 'react-native';
import { LetterList } from './LetterList';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const sections = ['A', 'B', 'C'].map((title) => ({ title, data: [`${title}da`, `${title}en`] }));
/**
 * A promise that never settles: what waits for it with use() stays suspended, so a transition that
 * contains it isn't committed.
 */
const never = new Promise<void>(() => {});

/** Keeps the screen from showing what is drawn in the background. */
const Unfinished = () => {
  use(never);
  return null;
};

const People = ({ from = 0, to = 3, isUnfinished = false, question = '' }) => (
  <>
    <LetterList
      sections={sections.slice(from, to)}
      keyExtractor={(name) => name}
      renderItem={(name) => <Text>{name}</Text>}
      question={question}
    />
    {isUnfinished && <Unfinished />}
  </>
);

test('shows the rows that a search leaves, and their letters', () => {
  render(<People />).rerender(<People from={1} to={2} />);
  // With a single section there is no letter strip, so B is found once, as the heading.
  expect(screen.getAllByText(/./).map(({ props }) => props.children)).toEqual(['B', 'Bda', 'Ben']);
});

test('a search that is still drawn in the background leaves the rows as they are', async () => {
  const { rerender } = render(<People />);
  await act(async () => startTransition(() => rerender(<People to={1} isUnfinished />)));
  const layout = { x: 0, y: 0, width: 100, height: 120 };
  // Cen is one of the rows that the pending search would drop; it must still be there when its
  // layout arrives.
  await act(async () => fireEvent(screen.getByText('Cen'), 'layout', { nativeEvent: { layout } }));
  expect(screen.getByText('Cen')).toBeOnTheScreen();
});

test('a new search begins at the top and hides nothing that it finds above the rows shown before', () => {
  const { rerender } = render(<People from={2} question="C" />);
  const list = screen.UNSAFE_getByType(ScrollView);
  // A drag makes the list keep its place, which the new question has to undo.
  fireEvent(list, 'scrollBeginDrag');
  expect(list.props.maintainVisibleContentPosition).toBeDefined();
  // The list also scrolls to its top when it is first drawn; without this the check below could
  // pass on that call.
  list.instance.scrollTo.mockClear();
  rerender(<People question="" />);
  expect(list.instance.scrollTo).toHaveBeenCalledWith(expect.objectContaining({ y: 0 }));
  expect(list.props.maintainVisibleContentPosition).toBeUndefined();
});
