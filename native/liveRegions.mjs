const isText = ({ name }) => /^RCT(Text|Paragraph)$/.test(name);

/** React Native takes a view that only holds others out of Android's tree, and with it what makes it heard. */
const isHeard = ({ name, props }) =>
  /polite|assertive/.test(props.accessibilityLiveRegion) &&
  (isText({ name }) || props.accessible || props.collapsable === false);

/** Android's screen reader says by itself what has come into a live region, or has changed there. */
export function watchLiveRegions({ announcements, nameOf }) {
  let known = new Map();
  return {
    update(nodes, findInSight) {
      const before = known;
      const regions = nodes.filter(isHeard);
      known = new Map(regions.map((node) => [node.tag, nameOf(node)]));
      const changed = regions.filter(({ tag }) => known.get(tag) && known.get(tag) !== before.get(tag));
      if (changed.length === 0) return;
      const seen = new Set(findInSight().map(({ node }) => node.tag));
      announcements.push(...changed.filter(({ tag }) => seen.has(tag)).map(({ tag }) => known.get(tag)));
    },
  };
}
