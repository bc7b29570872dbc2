/*
 * Puts plain JavaScript objects in place of the native modules that the app's bundle looks up, so
 * that it runs without a device. One table, with names chosen by platform where they differ, is
 * wrapped by `complete` and hung on the engine's world, which has to happen before the bundle
 * runs. Callbacks are answered through the engine's `later`, not within the call. Storage,
 * questions and announcements are the caller's own objects, changed in place, so a test can follow
 * them and storage outlasts a restart.
 */
import { createRequire } from 'node:module';
import { FRAME_MS } from './engine.mjs';
import { SIZE } from './screen.mjs';

/**
 * Reported as the native version, which React Native compares with that of its JavaScript. '1.2.3'
 * becomes 1, 2 and 3.
 */
const { version } = createRequire(import.meta.url)('react-native/package.json');
const [major, minor, patch] = version.split('.').map(Number);

/**
 * Android's numbers for a dialog's buttons. The app gets them as constants too and tells by them
 * which button was pressed, so both uses must share this table.
 */
const androidButtons = { buttonPositive: -1, buttonNegative: -2, buttonNeutral: -3 };

/** How long an animation lasts that names no frames. */
const SPRING_MS = 500;

/**
 * The native modules of React Native and its libraries that the app can't do without. What isn't here isn't there for the
 * app; a method that isn't named does nothing.
 */
export function playReactNative({ platform, engine, dom, storage, questions, announcements = [], link = null }) {
  const { world, guard, later, give, promise } = engine;
  const isIos = platform === 'ios';
  const answer = (tell, ...values) => later(() => tell(...values.map(give)));
  // The queued question is the press function itself, with the button names hung onto it: a test
  // shifts it off, reads `names` and calls it with one of them.
  const ask = (names, press) => void questions.push(Object.assign(press, { names }));
  const size = { ...SIZE, scale: 1, fontScale: 1 };

  const animations = new Map();
  // A stopped animation has lost its entry, so its timer, which still fires, finds no callback and
  // does nothing.
  const endAnimation = (id, finished) => {
    animations.get(id)?.(give({ finished }));
    animations.delete(id);
  };
  const links = { getInitialURL: () => promise(link), canOpenURL: () => promise(true), openURL: () => promise(true) };
  const reactNativeVersion = { major, minor, patch };

  const played = {
    AccessibilityInfo: {
      isReduceMotionEnabled: (tell) => answer(tell, false),
      isTouchExplorationEnabled: (tell) => answer(tell, false),
      announceForAccessibility: (text) => void announcements.push(text),
    },
    AccessibilityManager: {
      getCurrentVoiceOverState: (tell) => answer(tell, false),
      getCurrentReduceMotionState: (tell) => answer(tell, false),
      announceForAccessibilityWithOptions: (text) => void announcements.push(text),
    },
    AppState: {
      getConstants: () => ({ initialAppState: 'active' }),
      getCurrentAppState: (tell) => answer(tell, { app_state: 'active' }),
    },
    Appearance: { getColorScheme: () => 'light' },
    DeviceInfo: {
      getConstants: () => ({
        isEdgeToEdge: true,
        Dimensions: isIos ? { window: size, screen: size } : { windowPhysicalPixels: size, screenPhysicalPixels: size },
      }),
    },
    I18nManager: { getConstants: () => ({ isRTL: false }) },
    [isIos ? 'LinkingManager' : 'IntentAndroid']: links,
    [isIos ? 'NativeAnimatedTurboModule' : 'NativeAnimatedModule']: {
      startAnimatingNode(id, _node, { frames }, onEnd) {
        animations.set(id, onEnd);
        // No frame is played, only the end is told: 30 frames end after 30 * FRAME_MS.
        later(() => endAnimation(id, true), frames ? frames.length * FRAME_MS : SPRING_MS);
      },
      stopAnimation: (id) => endAnimation(id, false),
    },
    NativeDOMCxx: dom,
    NativeIdleCallbacksCxx: {
      requestIdleCallback: (run) => later(() => run({ didTimeout: false, timeRemaining: () => 50 })),
      cancelIdleCallback: clearTimeout,
    },
    NativeMicrotasksCxx: { queueMicrotask: (run) => queueMicrotask(guard(run)) },
    // Built without Firebase's service files.
    NativeRNFBTurboApp: { getConstants: () => ({ NATIVE_FIREBASE_APPS: [], FIREBASE_RAW_JSON: '{}' }) },
    PlatformConstants: {
      getConstants: () =>
        isIos
          ? { osVersion: '18.0', systemName: 'iOS', interfaceIdiom: 'phone', reactNativeVersion }
          : { Version: 35, Release: '15', Model: 'Phone', uiMode: 'normal', reactNativeVersion },
    },
    RNCAsyncStorage: {
      multiGet(keys, tell) {
        // The null in front of the entries means no error; a key that was never set has null as
        // its value.
        const entries = [...keys].map((key) => [key, storage[key] ?? null]);
        answer(tell, null, entries);
      },
      multiSet(entries, tell) {
        Object.assign(storage, Object.fromEntries(entries));
        answer(tell, null);
      },
      multiRemove(keys, tell) {
        for (const key of keys) delete storage[key];
        answer(tell, null);
      },
      getAllKeys: (tell) => answer(tell, null, Object.keys(storage)),
    },
    SourceCode: { getConstants: () => ({ scriptURL: 'http://localhost/index.bundle' }) },
    StatusBarManager: { getConstants: () => ({ HEIGHT: isIos ? 47 : 24, DEFAULT_BACKGROUND_COLOR: 0 }) },
    AlertManager: {
      alertWithArgs({ buttons }, tell) {
        // Each button is an object of one entry, number to label, which is turned round: [{ 0:
        // 'Cancel' }, { 1: 'OK' }] becomes { Cancel: '0', OK: '1' }. Of two equal labels the later
        // one wins.
        const ids = Object.fromEntries([...buttons].map((button) => Object.entries(button)[0].reverse()));
        ask(Object.keys(ids), (name) => answer(tell, ids[name], ''));
      },
    },
    DialogManagerAndroid: {
      getConstants: () => ({ buttonClicked: 'buttonClicked', ...androidButtons }),
      showAlert(texts, _fail, tell) {
        const keyOf = (name) => Object.keys(androidButtons).find((key) => texts[key] === name);
        // Buttons that the dialog doesn't name drop out here; the others keep the order of
        // `androidButtons`.
        const names = Object.keys(androidButtons).flatMap((key) => texts[key] ?? []);
        ask(names, (name) => answer(tell, 'buttonClicked', androidButtons[keyOf(name)]));
      },
    },
    // These only have to be there.
    BlobModule: {},
    DeviceEventManager: {},
    FileReaderModule: {},
    ImageLoader: {},
    KeyboardObserver: {},
    NativeReactNativeFeatureFlagsCxx: {},
    Networking: {},
    RNCWebViewModule: {},
    RNGestureHandlerModule: {},
    SettingsManager: { getConstants: () => ({ settings: {} }) },
    WebSocketModule: {},
  };

  // Constants are made once, so repeated calls give the same object. A method that the table lacks
  // becomes an empty function, except `then`: with that, an awaited module would pass for a
  // promise that never settles.
  const complete = ({ getConstants = () => ({}), ...methods }) => {
    const constants = give(getConstants());
    return new Proxy(
      { ...methods, getConstants: () => constants },
      { get: (named, name) => named[name] ?? (typeof name === 'string' && name !== 'then' ? () => {} : undefined) },
    );
  };
  const modules = Object.fromEntries(Object.entries(played).map(([name, methods]) => [name, complete(methods)]));
  // Both lookups hand out the same wrapped objects, so a module is the same whichever way the
  // bundle finds it.
  world.__turboModuleProxy = (name) => modules[name] ?? null;
  world.nativeModuleProxy = new Proxy({}, { get: (_, name) => modules[name] });
}
