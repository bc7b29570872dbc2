/*
 * Feeds RichText with small pieces of HTML, one for each kind of content: text with links, nested
 * lists, a table, a picture, videos, and HTML that stops in the middle.
 */
import { RichText } from '../richText/RichText';
import { State } from './State';
import type { GallerySection } from './section';

/**
 * Quotes are written as `%22` because this goes into a `src="..."` below, where a bare quote would
 * end the attribute; `%23` keeps the colour's `#` from starting a fragment.
 */
const picture =
  'data:image/svg+xml,%3Csvg xmlns=%22http://www.w3.org/2000/svg%22 width=%22240%22 height=%2280%22%3E%3Crect width=%22240%22 height=%2280%22 fill=%22%236471DF%22/%3E%3C/svg%3E';

/**
 * The keys are headings and React keys at once. 'Cut anywhere' leaves both its `p` and its
 * `strong` open, as a shortened text would.
 */
const texts = {
  'Texts and links': `<h2>Welcome back</h2><p>The <strong>front <i>door</i></strong> is <u>locked</u> after 8:00&nbsp;AM. Read the <a href="https://velmora.com">rules</a> or <a href="tel:+15550100">call the office</a>.</p><p>A link that <a href="javascript:alert(1)">opens nothing</a>.</p>`,
  Lists:
    '<ol><li>Sign in at the office</li><li>Take the key<ul><li>blue for the gym</li><li>red for the library, which stands behind the main building</li></ul></li><li>Lock up</li></ol>',
  'A table': `<figure class="table"><table><tbody><tr><td>Period</td><td>Room</td><td>Class</td></tr><tr><td>1</td><td>12</td><td>Algebra for the ninth grade</td></tr></tbody></table></figure>`,
  'A picture': `<p>Our school:</p><figure class="image"><img src="${picture}" alt="The school"></figure>`,
  Videos:
    '<figure class="media"><oembed url="https://youtu.be/dQw4w9WgXcQ"></oembed></figure><figure class="media"><oembed url="https://vimeo.com/76979871"></oembed></figure>',
  'Cut anywhere': '<p>The school is <strong>clo...',
};

const Texts = () =>
  Object.entries(texts).map(([name, html]) => (
    <State key={name} name={name}>
      <RichText html={html} paragraphStyle={{ fontSize: 14, lineHeight: 22 }} />
    </State>
  ));

export const richTextGallery: GallerySection = { title: 'Rich text', ios: () => <Texts />, android: () => <Texts /> };
