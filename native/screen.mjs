import { setTimeout as pause } from 'node:timers/promises';
import { watchLiveRegions } from './liveRegions.mjs';
import { watchWindows } from './windows.mjs';

/** Of the phone's screen. */
export const SIZE = { width: 390, height: 844 };

/** After that, nothing can be pressed because nothing is there. */
const LONGEST_EXIT_MS = 1000;

const isText = ({ name }) => /^RCT(Text|Paragraph|VirtualText)$/.test(name);
const isField = ({ name }) => /TextInput/.test(name);
const isPressable = ({ props }) => props.accessible && (props.onClick || props.accessibilityRole || props.role);

// Icons are letters of Unicode's private areas.
const icons = /[\u{E000}-\u{F8FF}\u{F0000}-\u{10FFFF}]/gu;
const textOf = (node) =>
  node.name === 'RCTRawText'
    ? node.props.text.replace(icons, '')
    : node.children
        .map(textOf)
        .filter(Boolean)
        .join(isText(node) ? '' : ' ');
const nameOf = (node) => node.props.accessibilityLabel || textOf(node).trim();
const fits = (text, wanted) => (typeof wanted === 'string' ? text === wanted : wanted.test(text));

/** What lies over the whole of its parent takes the presses that were meant for what is below. */
const isCover = ({ position, top, bottom, left, right, pointerEvents = 'auto' }) =>
  position === 'absolute' && [top, bottom, left, right].every((side) => side === 0) && !/none/.test(pointerEvents);

const layerOf = ({ props }) => props.zIndex ?? 0;

/** One of several side by side, as a calendar's months are. It says itself whether it is out of sight. */
const isSidePage = ({ props }) => /%$/.test(props.left);

/**
 * The native views that React Native's renderer makes, and what a person does with them. Nothing is laid out: each view
 * has a made-up size, which is enough for lists to show their first rows.
 */
export function createScreen({ platform, engine, faults, windowFaults, announcements = [] }) {
  const { world, guard, later, give } = engine;
  let roots = [];
  let tellEvent;
  let lastMoved = performance.now();
  const measured = new WeakSet();
  /** What animations have changed since a view was drawn. */
  const animated = new WeakMap();

  const emit = guard((node, event, data = {}) => tellEvent(node.handle, event, give(data)));
  const windows = watchWindows({ platform, windowFaults, nameOf, emit: (...event) => later(() => emit(...event)) });

  const liveRegions = watchLiveRegions({ announcements, nameOf });

  const known = (props) => Object.fromEntries(Object.entries(props).filter(([, value]) => value != null));
  const clone = (node, props, children) => ({
    ...node,
    props: known({ ...node.props, ...props }),
    children: [...children],
  });
  const propsOf = (node) => ({ ...node.props, ...animated.get(node.handle) });

  const boxOf = (node) => ({
    x: 0,
    y: 100,
    width: SIZE.width,
    height: { RCTText: 20, RCTParagraph: 20, RCTScrollView: 600 }[node.name] ?? 60,
  });

  const everyNode = function* (nodes = roots) {
    for (const node of nodes) {
      yield node;
      yield* everyNode(node.children);
    }
  };

  function tellSizes() {
    for (const node of everyNode()) {
      const isSafeArea = node.name === 'RNCSafeAreaProvider';
      const isScrolled = /ScrollContent/.test(node.name);
      if (measured.has(node.handle) || !(isSafeArea || isScrolled || node.props.onLayout)) continue;
      measured.add(node.handle);
      const insets = { top: 47, bottom: 34, left: 0, right: 0 };
      if (isSafeArea) emit(node, 'topInsetsChange', { insets, frame: { x: 0, y: 0, ...SIZE } });
      else emit(node, 'topLayout', { layout: { ...boxOf(node), ...(isScrolled && { y: 0, height: 900 }) } });
    }
  }

  // React Native would draw its debugger's marks into this one.
  world.__nativeComponentRegistry__hasComponent = (name) => name !== 'DebuggingOverlay';
  world.nativeFabricUIManager = {
    createNode: (tag, name, _root, props, handle) => ({ tag, name, props: known({ ...props }), handle, children: [] }),
    cloneNode: (node) => clone(node, {}, node.children),
    cloneNodeWithNewChildren: (node, children = []) => clone(node, {}, children),
    cloneNodeWithNewProps: (node, props) => clone(node, props, node.children),
    cloneNodeWithNewChildrenAndProps: (node, props) => clone(node, props, []),
    createChildSet: () => [],
    appendChild(parent, child) {
      parent.children.push(child);
      return parent;
    },
    appendChildToSet: (set, child) => void set.push(child),
    completeRoot(_root, set) {
      roots = set;
      lastMoved = performance.now();
      windows.update(roots);
      if (platform === 'android') liveRegions.update([...everyNode()], inSight);
      later(tellSizes);
    },
    registerEventHandler(handler) {
      tellEvent = handler;
    },
    dispatchCommand() {},
    findShadowNodeByTag_DEPRECATED: () => null,
    sendAccessibilityEvent() {},
    setIsJSResponder() {},
    unstable_DefaultEventPriority: 32,
    unstable_DiscreteEventPriority: 2,
    unstable_ContinuousEventPriority: 8,
    unstable_IdleEventPriority: 268435456,
    unstable_getCurrentEventPriority: () => 32,
  };

  /** What components ask and tell their own views. */
  const dom = {
    measure(node, tell) {
      const { x, y, width, height } = boxOf(node);
      tell(x, y, width, height, x, y);
    },
    measureInWindow: (node, tell) => tell(...Object.values(boxOf(node))),
    measureLayout: (node, _relativeTo, _fail, tell) => tell(...Object.values(boxOf(node))),
    getBoundingClientRect: (node) => give(Object.values(boxOf(node))),
    setNativeProps(node, props) {
      animated.set(node.handle, { ...animated.get(node.handle), ...props });
      lastMoved = performance.now();
    },
  };

  function isHidden(node) {
    const { display, activityState, transform = [], width = SIZE.width, ...props } = propsOf(node);
    const isAway = isSidePage(node)
      ? props.accessibilityElementsHidden
      : !node.children.some(isSidePage) && transform.some(({ translateX }) => Math.abs(translateX) >= width);
    if (display === 'none' || activityState === 0 || isAway || windows.isRefused(node)) return true;
    // An animated view still says here what the screen reader was told at first.
    return !animated.has(node.handle) && props.importantForAccessibility === 'no-hide-descendants';
  }

  /** What a person sees, from the back to the front, and whether a finger reaches it. */
  function inSight() {
    const seen = [];
    function visit(node, place) {
      // A window stands over all pages, also when the one that it belongs to is no longer in sight.
      const isWindow = windows.isShown(node);
      const isSeen = isWindow || (place.isSeen && !isHidden(node));
      const { pointerEvents } = propsOf(node);
      const isReached = (isWindow || place.isReached) && pointerEvents !== 'none';
      const window = isWindow ? node : place.window;
      const takesPress = isReached && pointerEvents !== 'box-none';
      if (isSeen) seen.push({ node, parent: place.node, window, takesPress });

      const children = node.children.toSorted((one, other) => layerOf(one) - layerOf(other));
      const cover = children.findLastIndex((child) => isCover(propsOf(child)) && !isHidden(child));
      for (const [index, child] of children.entries()) {
        // Of a stack of pages only the last is in sight.
        const isBelow = node.name === 'RNSScreenStack' && index < children.length - 1;
        visit(child, { node, window, isSeen: isSeen && !isBelow, isReached: isReached && index >= cover });
      }
    }
    for (const root of roots) visit(root, { isSeen: true, isReached: true });
    return seen;
  }

  const texts = () =>
    inSight()
      .filter(({ node, parent }) => isField(node) || (isText(node) && !(parent && isText(parent))))
      .map(({ node }) => (isField(node) ? (node.props.text ?? '') : textOf(node).trim()))
      .filter(Boolean);

  /** What can be touched: only the window in front takes presses. */
  function inReach() {
    const seen = inSight();
    const front = seen.findLast(({ node }) => windows.isShown(node))?.node;
    const isInReach = ({ takesPress, window }) => takesPress && window === front && !windows.isBlocked();
    return seen.filter(isInReach).map(({ node }) => node);
  }
  const buttons = () => inReach().filter(isPressable);

  /** Waits until `find` gives something, and returns it. */
  async function until(find, what) {
    const end = performance.now() + 15_000;
    for (;;) {
      const found = find();
      if (found) return found;
      if (performance.now() > end) {
        const rest = [`In sight: ${texts().join(' | ')}`, ...windowFaults, ...faults];
        throw new Error(`Waited in vain for ${what}.\n${rest.join('\n')}`);
      }
      await pause(30);
    }
  }

  const nearest = (name) => buttons().findLast((one) => fits(nameOf(one), name));
  const findButton = (name) => until(() => nearest(name), `a button ${name}`);
  /** People don't press what is greyed out. */
  const openButton = (name) => [nearest(name)].find((one) => one && !one.props.accessibilityState?.disabled);

  return {
    dom,
    until,
    texts,
    /** The names of all that can be pressed now. */
    buttons: () => buttons().map(nameOf),
    /** Waits until a text is in sight; a string may be a part of it. */
    see: (text) =>
      until(() => texts().some((shown) => (typeof text === 'string' ? shown.includes(text) : text.test(shown))), text),
    /**
     * Waits until nothing new has been drawn, and nothing has moved, for a while. A window that is going draws nothing,
     * but still takes every press.
     */
    rest(ms = 400) {
      let wasStill = false;
      return until(() => {
        const still = performance.now() - lastMoved;
        const isStill = still > ms && (buttons().length > 0 || still > LONGEST_EXIT_MS);
        // A busy computer stops the phone as well: what was due by then comes before the next look.
        const isAtRest = isStill && wasStill;
        wasStill = isStill;
        return isAtRest;
      }, 'rest');
    },
    findButton,
    canPress: (name) => openButton(name) !== undefined,
    /** The names of what the screen reader calls selected. */
    selected: () => buttons().flatMap((one) => (one.props.accessibilityState?.selected ? [nameOf(one)] : [])),
    /** Waits until something of this name can be pressed, and presses the one in front. */
    async press(name) {
      const node = await until(() => openButton(name), `a button ${name} that is open`);
      const finger = { identifier: 1, target: node.tag, locationX: 5, locationY: 5, pageX: 10, pageY: 120 };
      const touch = { ...finger, timestamp: Date.now(), changedTouches: [finger] };
      emit(node, 'topTouchStart', { ...touch, touches: [finger] });
      emit(node, 'topTouchEnd', { ...touch, touches: [] });
    },
    /** Waits for the field with this placeholder or label, and replaces what stands in it. */
    async type(field, text) {
      const isNamed = ({ props }) => [props.placeholder, props.accessibilityLabel].includes(field);
      const node = await until(() => inReach().findLast((one) => isField(one) && isNamed(one)), `a field ${field}`);
      emit(node, 'topFocus', { target: node.tag });
      emit(node, 'topChange', { text, eventCount: 1, target: node.tag });
    },
  };
}
