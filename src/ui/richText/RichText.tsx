import { useMemo } from 'react';
import { type StyleProp, type TextStyle, View } from 'react-native';
import { parseHtml } from './parseHtml';
import { type DefaultRenderer, flow, renderNode } from './renderNode';

type Props = {
  /** As the web editor wrote it, or any part of that. */
  html: string;
  paragraphStyle?: StyleProp<TextStyle>;
};

export const RichText = ({ html, paragraphStyle }: Props) => {
  // Posts are long and lists draw them often: each text is read once.
  const nodes = useMemo(() => parseHtml(html), [html]);
  const defaultRenderer: DefaultRenderer = (siblings, parent) =>
    flow(siblings, (node, index) => renderNode(node, index, siblings, parent, defaultRenderer, paragraphStyle));
  return <View>{defaultRenderer(nodes)}</View>;
};
