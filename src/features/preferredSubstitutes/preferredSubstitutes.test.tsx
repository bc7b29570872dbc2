/*
 * Runs the favorites page and the hook behind its add screen against a fake backend that can
 * delay, refuse or lose answers. One test removes favorites on the page, one searches and adds
 * through the hook in a district made larger by `hire`, and one types into the search field of the
 * add screen. Requests are counted through `askedFor` and messages through `banners`, so the tests
 * see what was sent and what was said as well as what is shown. A `backend.control` setting has to
 * be in place before the press it should affect.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { SUBSTITUTE_PREFS_ADD_SCREEN, SUBSTITUTE_PREFS_STACK } from '#/core/routes/routeNames';
import { openPageAs } from '#testing/openPageAs';
import { tom } from '#testing/people';
import { renderHookOn } from '#testing/renderHookOn';
import { startAs } from '#testing/startAs';
import { startBackend } from '#testing/startPhone';
import { useAddFavorites } from './add/useAddFavorites';

/**
 * The operation name under which the searches are counted, and by which one of them is made to
 * fail.
 */
const search = 'GetSubstitutesForPreferences';

// The list draws more rows by itself.
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
/**
 * Gives the full labels in the order in which they are drawn, so a test can check the order too.
 * The space in the pattern demands a name after the word, and no match gives an empty list.
 */
const names = (start: string) =>
  screen.queryAllByRole('button', { name: new RegExp(`^${start} `) }).map(({ props }) => props.accessibilityLabel);

test('a removed favorite leaves at once, comes back when refused, and stays away when the answer gets lost', async () => {
  const { backend, banners, askedFor } = await openPageAs(tom, SUBSTITUTE_PREFS_STACK);
  await screen.findByText('Garcia, Mark');
  press('Edit');
  expect(names('Remove')).toEqual(['Remove Garcia, Mark', 'Remove Gray, Julia', 'Remove Sanders, Peter']);
  // The delay leaves a while in which the row is gone and no answer has come; without it the two
  // rows expected right after the press might already be three again.
  backend.control({ delay: 100, fail: { operation: 'RemoveSubPreference', text: 'Not this one.' } });
  press('Remove Gray, Julia');
  expect(names('Remove')).toHaveLength(2);
  await screen.findByText('Gray, Julia');
  expect(banners).toEqual([['error', 'Not this one.', '']]);

  // The list is still being read again after the refusal.
  backend.control({ lose: { operation: 'RemoveSubPreference' } });
  press('Remove Gray, Julia');
  await waitFor(() =>
    expect(backend.district.where('ReplacementPoolMember', { ownerId: backend.find.member(tom).id })).toHaveLength(3),
  );
  expect(names('Remove')).toEqual(['Remove Garcia, Mark', 'Remove Sanders, Peter']);
  // Fresh data could bring a row back that was hidden merely on this side. The names are therefore
  // checked once more after further reads of the list.
  await waitFor(() => expect(askedFor('GetEmployeeByIdForPreferences').length).toBeGreaterThan(4));
  expect(names('Remove')).toEqual(['Remove Garcia, Mark', 'Remove Sanders, Peter']);
  expect(banners).toHaveLength(1);
  // One request was refused and one got lost; the lost one wasn't sent a second time.
  expect(askedFor('RemoveSubPreference')).toHaveLength(2);

  fireEvent.press(screen.getByRole('tab', { name: 'Blocked' }));
  await screen.findByText('Baker, Maria');
  expect(names('Remove')).toEqual([]);
});

/** A district with so many more substitutes, all of one last name. */
function hire(count: number) {
  const backend = startBackend();
  const { orgId } = backend.find.member(tom);
  const [one] = backend.district.where('OrgUser', { orgId, isReplacementEmployee: true, active: true });
  for (let index = 0; index < count; index++) {
    // The copy goes without the id of the person it is taken from, as all the copies would share
    // it otherwise.
    const { id: _, ...person } = one;
    // Padding keeps the order of the text equal to the order of the numbers: index 7 becomes N007
    // and comes before N010.
    const firstName = `N${String(index).padStart(3, '0')}`;
    backend.district.add('OrgUser', { ...person, lastName: 'Zuniga', firstName }, ['hired', index]);
  }
  return backend;
}

test('the pages of a search join without a gap or a double, whatever is pressed and refused', async () => {
  const phone = await startAs(tom, { backend: hire(250) });
  const { backend, askedFor, banners } = phone;
  const { result } = renderHookOn(phone, () => useAddFavorites());
  const found = () => result.current.substitutes.map(({ firstName }) => firstName);
  const asked = () => askedFor(search).map(({ name, offset }) => `${name} ${offset}`);
  await waitFor(() => expect(found()).toHaveLength(96));

  act(() => result.current.setSearchString('Z'));
  // Loading is reported at once, before any answer to the new text can have come.
  expect(result.current.loading).toBe(true);
  act(() => result.current.setSearchString('Zun'));
  await waitFor(() => expect(found()).toHaveLength(100));
  // Two calls in a row, as from a list that reaches its end twice, must ask for the page at offset
  // 100 once.
  act(() => result.current.loadMore());
  act(() => result.current.loadMore());
  await waitFor(() => expect(found()).toHaveLength(200));
  backend.control({ fail: { operation: search } });
  act(() => result.current.loadMore());
  await waitFor(() => expect(result.current.failure).toBeTruthy());
  act(() => result.current.onRetry());
  await waitFor(() => expect(found()).toHaveLength(250));
  expect(new Set(found()).size).toBe(250);
  // The 250 come as 100, 100 and 50. 'Z' is missing since 'Zun' replaced it before a request went
  // out, and offset 200 stands twice because the first attempt failed and the retry asked for the
  // same page.
  expect(asked()).toEqual([' 0', 'Zun 0', 'Zun 100', 'Zun 200', 'Zun 200']);

  // Added from a later page, somebody leaves at once, and the search begins anew.
  backend.control({ fail: { operation: 'AddSubPreference', text: 'The list is full.' } });
  const last = result.current.substitutes.at(-1)?.id ?? '';
  await act(() => result.current.onAddFavourite(last));
  expect(banners).toEqual([['error', 'The list is full.', '']]);
  const first = result.current.substitutes[0]?.id ?? '';
  await act(() => result.current.onAddFavourite(first));
  // The new search starts with a page of 100, and the person just added is left out of it: 99
  // remain, and N001 moves to the front.
  await waitFor(() => expect(found()).toHaveLength(99));
  expect(found()[0]).toBe('N001');
});

test('who is a favorite or blocked isn’t offered, and a letter taken back brings the list back', async () => {
  await openPageAs(tom, SUBSTITUTE_PREFS_STACK, { screen: SUBSTITUTE_PREFS_ADD_SCREEN });
  await screen.findByText('Ahmed, Kevin');
  expect(screen.queryByText('Baker, Maria')).not.toBeOnTheScreen();
  fireEvent.changeText(screen.getByRole('searchbox'), 'x');
  expect(screen.queryByText('Ahmed, Kevin')).not.toBeOnTheScreen();
  // The full list has to be there without waiting, which is why the next line uses `getByText` and
  // not `findByText`.
  fireEvent.changeText(screen.getByRole('searchbox'), '');
  screen.getByText('Ahmed, Kevin');
});
