/*
 * Presses the links that the job details draw and checks what reaches `Linking.openURL`, for the
 * school's address and telephone as well as for links found in the notes.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { isIos } from '#/core/platform';
import { DropDownHolder } from '#/ui/notify';
import { JobDetails } from './JobDetails';

const openURL = jest.spyOn(Linking, 'openURL');
// The spy is shared by all tests here, so each starts without earlier calls and without the
// rejection that the first test leaves behind.
beforeEach(() => openURL.mockReset().mockResolvedValue(true));

/**
 * The empty and the null part must not leave stray commas in the query.
 */
const address = { address1: '', address2: '5 Elm & Oak #2', city: 'Cedar Valley', state: 'IL', postalCode: null };
const school = { name: 'Lakeview', address, formattedPhone: '(555) 010-0118' };

test('an address and a telephone number lead out of the app whole, and a phone that can’t says so', async () => {
  const alert = jest.fn();
  DropDownHolder.setDropDown({ alert });
  render(<JobDetails location={school} />);
  fireEvent.press(screen.getByRole('link', { name: /Elm/ }));
  fireEvent.press(screen.getByRole('link', { name: /555/ }));
  // The `&` and `#` have to be encoded, or they would cut the query short.
  const place = 'Lakeview%2C%205%20Elm%20%26%20Oak%20%232%2C%20Cedar%20Valley%2C%20IL';
  const maps = isIos ? 'https://maps.apple.com/?q=' : 'geo:0,0?q=';
  expect(openURL.mock.calls).toEqual([[maps + place], ['tel:5550100118']]);

  // From here on the phone refuses. The rejection arrives asynchronously, hence the `waitFor`
  // below.
  openURL.mockRejectedValue(new Error('No Activity found'));
  fireEvent.press(screen.getByRole('link', { name: /555/ }));
  await waitFor(() => expect(alert).toHaveBeenCalledWith('error', 'Phone number is not supported', ''));
});

// The rows cover punctuation around a link, a missing scheme, capitals, and text that only looks
// like a link.
test.each([
  ['Plan: https://docs.school.test/a?b=1&c=2.', 'https://docs.school.test/a?b=1&c=2'],
  ['See (cedarvalley.k12.il.us/map), room 4', 'https://cedarvalley.k12.il.us/map'],
  ['WWW.Example.COM', 'https://WWW.Example.COM'],
  ['Sign up at forms.gle/Ab1. Don’t be late.Be quick', 'https://forms.gle/Ab1'],
  ['Thanks.Please call tom@school.org or javascript://x.test at 1.30', undefined],
])('the notes "%s" open %s', (notes, link) => {
  render(<JobDetails notes={notes} />);
  // `queryAllByRole` returns an empty list where `getAllByRole` would throw, which the row without
  // links needs.
  for (const piece of screen.queryAllByRole('link')) fireEvent.press(piece);
  expect(openURL.mock.calls).toEqual(link ? [[link]] : []);
});
