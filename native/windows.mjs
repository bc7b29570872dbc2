const isWindow = ({ name }) => name.endsWith('ModalHostView');

/** The windows that the app believes open, each with those that it stands on. */
const findOpen = (nodes, below = []) =>
  nodes.flatMap((node) => {
    const isOpen = isWindow(node) && node.props.visible;
    const above = findOpen(node.children, isOpen ? [...below, node.tag] : below);
    return isOpen ? [{ node, below }, ...above] : above;
  });

const findClosed = (nodes) =>
  nodes.flatMap((node) => (isWindow(node) && !node.props.visible ? [node] : findClosed(node.children)));

/**
 * Which windows are really there. An iPhone presents one on the pages and one on each window. It refuses a second for
 * good, which React Native doesn't notice; and a window that is closed below another stays, empty, and takes every touch.
 * Android shows and closes them all.
 */
export function watchWindows({ platform, windowFaults, nameOf, emit }) {
  const isIos = platform === 'ios';
  let windows = new Map();
  let isBlocked = false;
  return {
    update(roots) {
      const before = windows;
      const open = findOpen(roots);
      windows = new Map(open.flatMap(({ node: { tag } }) => (before.has(tag) ? [[tag, before.get(tag)]] : [])));
      for (const { node, below } of open) {
        if (windows.has(node.tag)) continue;
        // One shown beside it, or one that it should stand on and that isn't shown itself.
        const obstacle = isIos && [...windows].find(([tag, { isShown }]) => isShown !== below.includes(tag));
        windows.set(node.tag, { name: nameOf(node), below, isShown: !obstacle });
        if (obstacle) windowFaults.push(`"${nameOf(node)}" was refused because of "${obstacle[1].name}"`);
        else emit(node, 'topShow');
      }
      if (!isIos) return;
      for (const { tag, ...node } of findClosed(roots)) {
        const above = [...before.values()].find(({ below, isShown }) => isShown && below.includes(tag));
        if (above && before.has(tag)) {
          isBlocked = true;
          windowFaults.push(`"${before.get(tag).name}" was closed below "${above.name}"`);
        }
        // The app draws a closed window until it hears that it has gone.
        if (before.has(tag)) emit(node, 'topDismiss');
      }
    },
    isRefused: ({ tag }) => windows.get(tag)?.isShown === false,
    isShown: ({ tag }) => windows.get(tag)?.isShown === true,
    /** Whether a window that nobody sees takes every touch. */
    isBlocked: () => isBlocked,
  };
}
