/*
 * Turns the tree from `parseHtml` into React Native elements. `flow` groups siblings into lines
 * and has each node drawn by a callback; `renderNode` picks the look by tag name and gives the
 * children back to `defaultRenderer`, which leads into `flow` again, one level deeper. Blocks
 * can't stand inside a Text, so `holdsBlocks` and `standsAlone` decide at each level what may flow
 * on and what needs a place of its own.
 */
import { Fragment, type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { EmbeddedPlayer } from '#/device/embeddedPlayer';
import { PageLoading } from '../page/PageLoading';
import { colors } from '../theme/colors';
import { AutoSizeImage } from './AutoSizeImage';
import { getSafeLink, openLink } from './openLink';
import { type HtmlElement, type HtmlNode, standsAlone } from './parseHtml';
import { Run } from './Run';
import { findVimeoVideo, findYoutubeId } from './videoAddress';

/** Draws nodes the usual way, each offered to `renderNode` first. */
export type DefaultRenderer = (nodes: HtmlNode[], parent?: HtmlElement) => ReactNode;

/** Says how one node of a text from the web editor looks. What it has no look for shows as what it holds. */
export const renderNode = (
  node: HtmlNode,
  index: number,
  _siblings: HtmlNode[],
  parent: HtmlElement | undefined,
  defaultRenderer: DefaultRenderer,
  paragraphStyle?: StyleProp<TextStyle>,
): ReactNode => {
  if (node.type === 'text') {
    // The order matters: "&amp;nbsp;" must show as "&nbsp;", and with "&amp;" replaced first it
    // would turn into a space. A node that is nothing but "&nbsp;" keeps a real no-break space, so
    // an empty paragraph still takes up a line.
    const text = node.data === '&nbsp;' ? '\u00a0' : node.data.replaceAll('&nbsp;', ' ').replaceAll('&amp;', '&');
    return <Text key={index}>{text}</Text>;
  }

  const { name, attribs, children, holdsBlocks } = node;
  // A function, so that children are drawn only in the cases that ask for them; lists and videos
  // go their own way.
  const drawn = () => defaultRenderer(children, node);
  // For looks that are only a text style. When the element holds blocks, `Run` draws no Text but
  // hands the style down to the texts inside.
  const run = (style: TextStyle, role?: { heading?: boolean; onPress?: () => void }) => (
    <Run key={index} style={style} holdsBlocks={holdsBlocks} {...role}>
      {drawn()}
    </Run>
  );

  switch (name) {
    case 'ol':
    case 'ul':
      return <List key={index} node={node} defaultRenderer={defaultRenderer} ordered={name === 'ol'} />;
    case 'table':
    case 'tbody':
      return (
        <View key={index} style={styles.table}>
          {drawn()}
        </View>
      );
    case 'tr':
      return (
        <View key={index} style={styles.row}>
          {drawn()}
        </View>
      );
    case 'td': {
      // Four children in the row give each cell 25%. A cell with no element around it has no
      // parent, and takes "auto".
      const cells = node.parent?.children.length;
      return (
        <View key={index} style={[styles.cell, { width: cells ? `${100 / cells}%` : 'auto' }]}>
          {drawn()}
        </View>
      );
    }
    case 'a': {
      // An address that `getSafeLink` refuses leaves `onPress` undefined: the text keeps the look
      // of a link, but has no link role and does nothing when pressed.
      const link = getSafeLink(attribs.href);
      return run(styles.link, { onPress: link ? () => openLink(link) : undefined });
    }
    // The padding belongs to the View and the text style to `Run`, which passes it on to the texts
    // when a picture or another block stands among them.
    case 'p':
      return (
        <View key={index} style={styles.paragraph}>
          <Run style={paragraphStyle} holdsBlocks={holdsBlocks}>
            {drawn()}
          </Run>
        </View>
      );
    case 'h2':
      return run(styles.heading, { heading: true });
    case 'strong':
      return run(styles.bold);
    case 'i':
      return run(styles.italic);
    case 'u':
      return run(styles.underlined);
    // Only web addresses and inline image data are drawn; anything else leaves an empty View. The
    // key on the address gives a changed picture a new component, because `AutoSizeImage` keeps
    // the first size it learns.
    case 'img':
      return (
        <View key={index} style={styles.picture}>
          {/^(https?:\/\/|data:image\/)/i.test(attribs.src ?? '') && (
            <AutoSizeImage key={attribs.src} src={attribs.src ?? ''} alt={attribs.alt} />
          )}
        </View>
      );
    case 'oembed':
      // Vimeo is tried first, since its address may mention the other service, as in
      // "?from=youtube". An address with neither word falls out of the switch to the line below
      // it.
      if (attribs.url?.includes('vimeo')) return <VimeoVideo key={index} node={node} />;
      if (attribs.url?.includes('youtu')) return <YoutubeVideo key={index} node={node} />;
  }
  // Unknown elements add no box or style. The children are still drawn through `flow`, so blocks
  // inside them keep their own lines.
  return <Fragment key={index}>{defaultRenderer(children, parent)}</Fragment>;
};

/**
 * `parseHtml` shrinks each run of white space to one space, so this comparison also covers line
 * breaks and indents. A "&nbsp;" is not a space here and stays visible.
 */
const isSpace = (node: HtmlNode) => node.type === 'text' && node.data === ' ';

/** Neighbouring pieces of text flow on as one; what needs a line of its own stands between them. */
export const flow = (nodes: HtmlNode[], draw: (node: HtmlNode, index: number) => ReactNode) => {
  const lines: { nodes: HtmlNode[]; alone: boolean; drawn: ReactNode[] }[] = [];
  nodes.forEach((node, index) => {
    const alone = standsAlone(node);
    const before = lines.at(-1);
    // A node joins the line before it only if neither stands alone. A text, a `strong`, a `p` and
    // a text make three lines: the first two together, then the paragraph, then the last text.
    const line = before && !alone && !before.alone ? before : { nodes: [], alone, drawn: [] };
    if (line !== before) lines.push(line);
    line.nodes.push(node);
    // Drawn with its index among all siblings, not within its line, so that the keys stay unique.
    line.drawn.push(draw(node, index));
  });
  // A line of spaces is dropped only when there are other lines; a space that is all its parent
  // holds is still drawn.
  return lines.map(({ nodes, alone, drawn }, index) => {
    if (alone) return drawn;
    // A line break in the source between two paragraphs is not an empty line.
    const isBlank = lines.length > 1 && nodes.every(isSpace);
    // biome-ignore lint/suspicious/noArrayIndexKey: the nodes of a text never change places
    return isBlank ? null : <Run key={`line ${index}`}>{drawn}</Run>;
  });
};

type ListProps = { node: HtmlElement; defaultRenderer: DefaultRenderer; ordered: boolean };

/**
 * Positions are counted after the spaces are filtered out, so the numbers have no gaps. An item's
 * children go straight to `renderNode` without a paragraph style, and an item that is a bare text
 * gets its marker but no content.
 */
const List = ({ node, defaultRenderer, ordered }: ListProps) => (
  <View role="list">
    {/* A line break in the source between two items is not an item: it would be counted. */}
    {node.children
      .filter((item) => !isSpace(item))
      .map((item, position) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the items of a text never change places
        <View key={position} role="listitem" style={styles.item}>
          <Text>{ordered ? `${position + 1}. ` : '• '}</Text>
          <View style={styles.itemContent}>
            {item.type === 'tag' &&
              flow(item.children, (child, index) =>
                renderNode(child, index, [], child.type === 'tag' ? child : child.parent, defaultRenderer),
              )}
          </View>
        </View>
      ))}
  </View>
);

const YoutubeVideo = ({ node }: { node: HtmlElement }) => {
  // The player has to be mounted to report that it is ready, so until then it stands at height 0
  // under the loading sign. The box around it has its full height from the start, and the text
  // below doesn't jump.
  const [isReady, setIsReady] = useState(false);
  const id = findYoutubeId(node.attribs.url ?? '');
  return (
    <View style={styles.youtube}>
      {id && !isReady && <PageLoading />}
      {id && (
        <EmbeddedPlayer
          title="YouTube"
          url={`https://www.youtube.com/embed/${encodeURIComponent(id)}?playsinline=1`}
          height={isReady ? 250 : 0}
          onReady={() => setIsReady(true)}
          onLink={openLink}
        />
      )}
    </View>
  );
};

const VimeoVideo = ({ node }: { node: HtmlElement }) => {
  // Both parts are strings, perhaps empty. Without an id no player is drawn; without a hash the
  // address ends in an empty "h=".
  const { id, hash } = findVimeoVideo(node.attribs.url ?? '');
  return (
    <View style={styles.vimeo}>
      {id && (
        <EmbeddedPlayer
          title="Vimeo"
          url={`https://player.vimeo.com/video/${encodeURIComponent(id)}?h=${encodeURIComponent(hash)}`}
          height={350}
          onLink={openLink}
        />
      )}
    </View>
  );
};

/**
 * The heights of `youtube` and `vimeo` equal those given to the players above, 250 and 350, and
 * have to change together with them.
 */
const styles = StyleSheet.create({
  table: { flexGrow: 1 },
  row: { flexDirection: 'row', alignItems: 'stretch' },
  cell: { flexGrow: 1, alignSelf: 'stretch', borderWidth: 1, borderColor: colors.grey9 },
  link: { color: 'blue' },
  paragraph: { paddingBottom: 10 },
  heading: { fontSize: 20 },
  bold: { fontWeight: 'bold' },
  italic: { fontStyle: 'italic' },
  underlined: { textDecorationLine: 'underline' },
  picture: { marginTop: 10 },
  item: { flexDirection: 'row', paddingBottom: 10 },
  itemContent: { flex: 1 },
  youtube: { height: 250 },
  vimeo: { height: 350 },
});
