/*
 * Checks that `parseHtml` builds a sensible tree from broken, cut or hostile markup and never
 * throws. `write` turns a tree into a short notation, so that each case fits on one line:
 * `p(a|strong(b))` is a paragraph with a text and a bold element.
 */
import { type HtmlNode, parseHtml } from './parseHtml';

const write = (nodes: HtmlNode[]): string =>
  nodes.map((node) => (node.type === 'text' ? node.data : `${node.name}(${write(node.children)})`)).join('|');

// In the case of the wrong order, `</strong>` closes the `i` inside it too. The later `</i>` and
// `</u>` then match nothing open and are dropped, but they still split "b" and "c" into two texts.
test.each([
  ['what nothing closes', '<p>a<strong>b', 'p(a|strong(b))'],
  ['what closes in the wrong order', '<strong><i>a</strong>b</i></u>c', 'strong(i(a))|b|c'],
  ['items and cells without an end', '<ul><li>a<li>b</ul><tr><td>c<td>d', 'ul(li(a)|li(b))|tr(td(c)|td(d))'],
  ['a paragraph that a list ends', '<p>a<ul><li>b</li></ul>', 'p(a)|ul(li(b))'],
  ['elements without content', 'a<wbr>b<img src=x>c<hr/>d', 'a|wbr()|b|img()|c|hr()|d'],
  ['line breaks as white space', 'a<br>b<BR /> c', 'a b c'],
  ['names in capitals', '<STRONG>a</Strong>b', 'strong(a)|b'],
  ['signs that are no markup', 'a < b <3 c<', 'a < b <3 c<'],
  ['a text cut inside a tag', 'a<stro', 'a'],
  ['a text cut inside a value', 'a<a href="https://velmo...', 'a'],
  ['a quote that nothing closes', '<a href="x>a</a>b', 'a(a)|b'],
  ['an end sign inside a value', '<i title="a>b" lang=\'>\'>c</i>', 'i(c)'],
  ['comments and declarations', '<!doctype html>a<!-- <p>b --> c<!-- d', 'a| c'],
  ['scripts and styles', 'a<script>if (a<b) alert("</p>")</script>b<style>p{}</style>c', 'a|b|c'],
  ['white space', 'a\n\t b', 'a b'],
  ['named and numbered characters', '&lt;p&gt; &eacute;&#8217;&#x2014;&copy;', '<p> é’—©'],
  ['what the drawing reads itself', '&nbsp;&amp;amp;AT&T&#38;lt;', '&nbsp;&amp;amp;AT&amp;T&amp;lt;'],
  ['characters that do not exist', '&#0;&#x110000;&nosuch;', '\ufffd\ufffd&amp;nosuch;'],
])('reads %s', (_name, html, expected) => {
  expect(write(parseHtml(html))).toBe(expected);
});

test('reads attributes in every spelling', () => {
  // `__proto__` must end up as a plain attribute and leave the object's prototype alone.
  // `toMatchObject` compares only the attributes listed, so it may be there.
  const [element] = parseHtml(`<a HREF='https://x.test/?a=1&amp;b=2' target=_blank hidden __proto__="x" title="it's">`);
  expect(element).toMatchObject({
    attribs: { href: 'https://x.test/?a=1&b=2', target: '_blank', hidden: '', title: "it's" },
  });
});

test.each(['<p><i>', '<a href="', '<a b=\'<a b="', '<', '&amp', '<!--', '</p>', '<script>', '<a b= ', '<br', '<br '])(
  'a long text of "%s" doesn’t fail',
  (piece) => {
    // `repeat` drops the fraction of the count, so each text is at most 100,000 characters long:
    // "<p>" and "<i>" together, six characters, repeat 16,666 times.
    expect(() => parseHtml(piece.repeat(100_000 / piece.length))).not.toThrow();
  },
);
