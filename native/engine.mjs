import vm from 'node:vm';

/** Taken away in a new phone: Hermes has none of it. */
const withoutNews = `
  const take = (owner, names) => { for (const name of names.split(' ')) delete owner[name]; };
  take(globalThis, 'Iterator');
  take(Intl, 'DisplayNames DurationFormat ListFormat Locale PluralRules RelativeTimeFormat Segmenter');
  take(Array, 'fromAsync');
  take(Array.prototype, 'toSorted');
  take(Object, 'groupBy');
  take(Map, 'groupBy');
  take(Promise, 'try');
  take(RegExp, 'escape');
  take(Set.prototype, 'union intersection difference symmetricDifference isSubsetOf isSupersetOf isDisjointFrom');
  const iterator = Object.getPrototypeOf(Object.getPrototypeOf([].values()));
  take(iterator, Object.getOwnPropertyNames(iterator).filter((name) => name !== 'constructor').join(' '));
`;

const withOwnClock = `(now) => {
  const { Date: WorldDate } = globalThis;
  globalThis.Date = class Date extends WorldDate {
    constructor(...parts) { super(...(parts.length ? parts : [now()])); }
    static now() { return now(); }
  };
}`;

/** How long a phone shows one picture. */
export const FRAME_MS = 16;

/**
 * The JavaScript engine of one phone, with the globals that React Native's native side puts there. `now` gives the
 * phone's time. `faults` gets each exception that nobody catches, and what the console is told as an error or a warning.
 */
export function createEngine({ now, faults }) {
  const context = vm.createContext();
  const evaluate = (source) => vm.runInContext(source, context);
  evaluate(`{${withoutNews}}`);
  evaluate(withOwnClock)(now);

  const world = evaluate('globalThis');
  /** What the app lets the native side call. */
  const callable = {};
  const state = { isOff: false, isInBackground: false };

  const complain = (fault) => void faults.push(String(fault?.stack ?? fault));
  /** Once the phone is off, nothing of it runs any more. */
  const guard =
    (run) =>
    (...values) => {
      if (state.isOff) return undefined;
      try {
        return run(...values);
      } catch (fault) {
        return complain(fault);
      }
    };
  // A phone gives numbers for timers, and one that is still on keeps no test from ending.
  const later = (run, ...rest) => Number(setTimeout(guard(run), ...rest).unref());
  // An app in the background draws nothing.
  const onFrame = (run) => later(() => (state.isInBackground ? onFrame(run) : run(performance.now())), FRAME_MS);

  Object.assign(world, {
    global: world,
    window: world,
    performance: { now: () => performance.now() },
    setTimeout: later,
    clearTimeout,
    setInterval: (run, ...rest) => Number(setInterval(guard(run), ...rest).unref()),
    clearInterval,
    requestAnimationFrame: onFrame,
    cancelAnimationFrame: clearTimeout,
    TextEncoder,
    btoa,
    atob,
    /** The console. From 2 on, the level is that of a warning. */
    nativeLoggingHook(text, level) {
      if (level >= 2) complain(text);
    },
    HermesInternal: { hasPromise: () => true, useEngineQueue: () => true, getRuntimeProperties: () => ({}) },
    RN$Bridgeless: true,
    RN$LegacyInterop_UIManager_getConstants: () => ({}),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: () => ({}),
    RN$registerCallableModule(name, getModule) {
      callable[name] = getModule;
    },
    RN$handleException(fault) {
      complain(fault);
      return true;
    },
    // Animations run in JavaScript, as they do in a test.
    jest: {},
  });

  const parse = evaluate('JSON.parse');
  /** What comes from outside as the phone's own records: others are no `Object` there. */
  const give = (value) => (value === undefined ? undefined : parse(JSON.stringify(value)));
  const settle = evaluate('(answer) => Promise.resolve(answer)');

  return {
    world,
    state,
    evaluate,
    guard,
    later,
    give,
    promise: (value) => settle(give(value)),
    run: (script) => script.runInContext(context),
    call: guard((name, method, ...values) => callable[name]()[method](...values.map(give))),
  };
}
