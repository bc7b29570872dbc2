import { readReferences } from './references';

export type HtmlElement = {
  type: 'tag';
  name: string;
  attribs: Record<string, string>;
  children: HtmlNode[];
  parent?: HtmlElement;
  /** Whether anything inside it needs a line of its own. */
  holdsBlocks: boolean;
};
type HtmlText = {
  type: 'text';
  /** The text with "&" and the no-break space still written as "&amp;" and "&nbsp;". */
  data: string;
  parent?: HtmlElement;
};
export type HtmlNode = HtmlElement | HtmlText;

const words = (text: string) => new Set(text.split(' '));
const BLOCKS = words(
  'address article aside blockquote dd div dl dt fieldset figcaption figure footer form h1 h2 h3 h4 h5 h6 header hr li main nav ol p pre section table tbody td tfoot th thead tr ul',
);
const EMBEDDED = words('img oembed');
const EMPTY = words('area base br col embed hr img input link meta source track wbr');
const UNSEEN = words('script style title');
const CLOSED_BY = new Map([
  ['p', BLOCKS],
  ['li', words('li')],
  ['td', words('td th tr tbody')],
  ['th', words('td th tr tbody')],
  ['tr', words('tr tbody')],
]);
/** Deeper elements are left out, and what they hold moves up: drawing a text must not exhaust the stack. */
const MAX_DEPTH = 60;

const MARKUP = /<(?:!--|[!?]|(\/?)([a-z][^\s/>]*))/gi;
const ATTRIBUTE = /([^\s=/"'>]+)(?:\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s"'>]+)))?/g;

export const standsAlone = (node: HtmlNode) =>
  node.type === 'tag' && (node.holdsBlocks || BLOCKS.has(node.name) || EMBEDDED.has(node.name));

/**
 * Reads HTML from a web editor, whole or cut anywhere. It takes one pass whatever the text holds, and what isn't
 * understood is text or is left out; nothing makes it fail.
 */
export const parseHtml = (written: string): HtmlNode[] => {
  // A "<br>" breaks no line here, but the words around it stay apart.
  const html = written.replace(/<br\s*\/?>/gi, ' ');
  const roots: HtmlNode[] = [];
  const open: HtmlElement[] = [];
  const add = (node: HtmlNode) => (node.parent?.children ?? roots).push(node);
  const addText = (text: string) => {
    if (text) add({ type: 'text', data: readText(text), parent: open.at(-1) });
  };

  let at = 0;
  while (at < html.length) {
    MARKUP.lastIndex = at;
    const markup = MARKUP.exec(html);
    addText(html.slice(at, markup?.index));
    if (!markup) break;

    const [start, slash, tag] = markup;
    const inside = MARKUP.lastIndex;
    const end = start === '<!--' ? html.indexOf('-->', inside) + 2 : findTagEnd(html, inside);
    if (end < inside) break;
    at = end + 1;
    if (!tag) continue;

    const name = tag.toLowerCase();
    if (slash) {
      const opened = open.findLastIndex((element) => element.name === name);
      if (opened >= 0) open.length = opened;
    } else if (UNSEEN.has(name)) {
      const close = new RegExp(`</${name}`, 'gi');
      close.lastIndex = at;
      at = close.exec(html)?.index ?? html.length;
    } else {
      while (CLOSED_BY.get(open.at(-1)?.name ?? '')?.has(name)) open.pop();
      const element: HtmlElement = {
        type: 'tag',
        name,
        attribs: readAttributes(html.slice(inside, end)),
        children: [],
        parent: open.at(-1),
        holdsBlocks: false,
      };
      add(element);
      if (standsAlone(element)) {
        for (let above = element.parent; above && !above.holdsBlocks; above = above.parent) above.holdsBlocks = true;
      }
      if (!EMPTY.has(name) && open.length < MAX_DEPTH) open.push(element);
    }
  }
  return roots;
};

const readText = (text: string) =>
  text
    .replace(/[ \t\r\n\f]+/g, ' ')
    .split('&nbsp;')
    .map((part) => readReferences(part).replaceAll('&', '&amp;'))
    .join('&nbsp;');

const readAttributes = (text: string) =>
  Object.fromEntries(
    Array.from(text.matchAll(ATTRIBUTE), ([, name = '', ...values]) => [
      name.toLowerCase(),
      readReferences(values.find((value) => value !== undefined) ?? ''),
    ]),
  );

/** The ">" that ends a tag, past those in quoted values. A quote that nothing closes hides none. */
const findTagEnd = (html: string, from: number) => {
  let isValue = false;
  for (let at = from; at < html.length; at++) {
    const character = html.charAt(at);
    if (character === '>') return at;
    if (isValue && (character === '"' || character === "'")) {
      const close = html.indexOf(character, at + 1);
      if (close < 0) return html.indexOf('>', at);
      at = close;
    }
    isValue = character === '=' || (isValue && /\s/.test(character));
  }
  return -1;
};
