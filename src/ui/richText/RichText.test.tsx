/*
 * Renders `RichText` from HTML strings and checks what a reader gets: the lines of text, which
 * links open, where styles arrive, which videos play and how wide cells are. `readLines` flattens
 * the rendered tree into strings, and `findStyle` climbs from a text to the nearest ancestor that
 * sets a style. Presses on links end at a spy on `Linking.openURL`, so no address is really
 * opened.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Linking, StyleSheet } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { RichText } from './RichText';

type Drawn = ReturnType<typeof screen.toJSON> | string;

/** The texts as they stand on the page, each block's on a line of its own. */
const readLines = (drawn: Drawn): string[] => {
  // The tree can be null, a string, one element or an array of them; `flat` below makes the last
  // two alike.
  if (!drawn || typeof drawn === 'string') return drawn ? [drawn] : [];
  const lines = [drawn].flat().flatMap(({ children }) => (children ?? []).flatMap(readLines));
  // Texts nested in a Text belong to the same line, so their pieces are joined there. Other
  // elements pass their children's lines on unchanged.
  return !Array.isArray(drawn) && drawn.type === 'Text' ? [lines.join('')] : lines;
};

test.each([
  [
    'one sentence',
    '<p>Bring <strong>the <i>blue</i></strong> key&nbsp;&amp;amp; <em>a</em><br> pen</p>',
    ['Bring the blue key &amp; a pen'],
  ],
  ['a reference that somebody wrote about', '<p>&amp;nbsp;</p>', ['&nbsp;']],
  ['an empty line', '<p>&nbsp;</p>', ['\u00a0']],
  ['paragraphs in the source on lines of their own', '<p>a</p>\n<p>b</p>', ['a', 'b']],
  [
    'lists in each other',
    '<ol><li>a<ul><li>b</li></ul></li><li><p>c</p></li></ol>',
    ['1. ', 'a', '• ', 'b', '2. ', 'c'],
  ],
  ['items in the source on lines of their own', '<ol>\n  <li>a</li>\n  <li>b</li>\n</ol>', ['1. ', 'a', '2. ', 'b']],
  ['a text between two items', '<ol><li>a</li>b<li>c</li></ol>', ['1. ', 'a', '2. ', '3. ', 'c']],
  ['what the kit has no look for', '<figure><h1>a</h1><figcaption>b</figcaption></figure>', ['a', 'b']],
  ['a post cut for its preview', '<p>The school is clo...', ['The school is clo...']],
])('shows %s', (_name, html, lines) => {
  render(<RichText html={html} />);
  expect(readLines(screen.toJSON())).toEqual(lines);
});

test.each([
  ['https://velmora.test/a', true],
  ['mailto:office@school.test', true],
  ['TEL:+15550100', true],
  ['javascript:alert(1)', false],
  ['java\nscript:alert(1)', false],
  ['file:///etc/hosts', false],
  ['velmora://sign-out', false],
  ['', false],
])('a link to "%s" opens: %s', (href, opens) => {
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
  // The second link holds a picture, which makes `Run` draw a Pressable instead of a Text. Both
  // forms must have the link role, hence the count of 2 below.
  render(<RichText html={`<a href="${href}">here</a> <a href="${href}"><img src="x"></a>`} />);
  fireEvent.press(screen.getByText('here'));
  // `openLink` reaches `openURL` before it first waits, so the call is already recorded when the
  // press returns.
  expect(open.mock.calls).toEqual(opens ? [[href]] : []);
  expect(screen.queryAllByRole('link').length).toBe(opens ? 2 : 0);
  open.mockRestore();
});

/** What the text has from the nearest thing around it that says anything about it. */
const findStyle = (text: string, key: 'fontSize' | 'width') => {
  let around: ReactTestInstance | null = screen.getByText(text);
  // An unset key counts as undefined and the climb goes on; past the root `around` is null, which
  // is the result when nothing sets the style.
  while (around && StyleSheet.flatten(around.props.style)?.[key] === undefined) around = around.parent;
  return around && StyleSheet.flatten(around.props.style)[key];
};

test('the style for paragraphs reaches their texts, also beside a picture, but none in a list', () => {
  const html = '<p>a</p><p>b<img src="x"></p><ul><li><p>c</p></li></ul>';
  render(<RichText html={html} paragraphStyle={{ fontSize: 14 }} />);
  // The picture makes the second paragraph hold blocks, so its style reaches "b" through the
  // context in `Run`. "c" gives null because lists draw their items' children without a paragraph
  // style.
  expect(['a', 'b', 'c'].map((text) => findStyle(text, 'fontSize'))).toEqual([14, 14, null]);
});

// A YouTube id has eleven characters, so "short" yields none and no player is drawn. An address of
// neither service draws nothing either.
test.each([
  ['https://youtu.be/dQw4w9WgXcQ', 'https://www.youtube.com/embed/dQw4w9WgXcQ?playsinline=1'],
  ['https://vimeo.com/76979871/8272?from=youtube', 'https://player.vimeo.com/video/76979871?h=8272'],
  ['https://youtu.be/short', undefined],
  ['https://velmora.test/film', undefined],
])('plays %s', (url, player) => {
  render(<RichText html={`<figure><oembed url="${url}"></oembed></figure>`} />);
  const players = screen.UNSAFE_queryAllByType('iframe' as never);
  expect(players.map(({ props }) => props.src)).toEqual(player ? [player] : []);
});

test('cells take one part of as many as their row holds', () => {
  // Four cells give 100 / 4 = 25%. The last cell stands outside the table and has no parent to
  // count in, so its width is "auto".
  render(<RichText html="<table><tr><td>a</td><td>b</td><td>c</td><td><b>d</b></td></tr></table><td>e</td>" />);
  expect(['a', 'd', 'e'].map((text) => findStyle(text, 'width'))).toEqual(['25%', '25%', 'auto']);
});
