/*
 * Stands in for the native half of Expo inside a phone's own JavaScript engine. The installed
 * packages' Swift and Kotlin sources tell which modules exist; a module is made when the app first
 * asks for it, from the answers written here, and its other members are made up from their names
 * as they are read. Classes and promises are created by code evaluated in the engine, and plain
 * data goes through its `give`, so that the app meets objects of its own world. The caller's
 * `secrets` are changed in place and so outlast a single phone's engine.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs';

/** The names by which the installed packages, and those of `modules/`, register their native halves. */
const findInstalled = (platform) =>
  ['node_modules', 'node_modules/@expo', 'modules']
    .flatMap((folder) => readdirSync(folder).map((name) => `${folder}/${name}`))
    .filter((folder) => existsSync(`${folder}/expo-module.config.json`))
    .flatMap((folder) => (platform === 'ios' ? [`${folder}/ios`, `${folder}/apple`] : [`${folder}/android`]))
    .filter((folder) => existsSync(folder))
    .flatMap((folder) => readdirSync(folder, { recursive: true }).map((name) => `${folder}/${name}`))
    .filter((file) => /\.(swift|kt)$/.test(file))
    .flatMap((file) => [...readFileSync(file, 'utf8').matchAll(/\bName\("(\w+)"\)/g)].map(([, name]) => name));

/**
 * Filled once per platform and shared by the phones of this process, since the search reads many
 * source files.
 */
const installed = {};

/** Where the phone is. */
const school = { latitude: 44.9, longitude: -93.2 };

/**
 * Evaluated inside the engine, so these classes belong to the phone's world. `emit` goes through a
 * copy of the listeners, so one may remove itself or add another while it is being told.
 */
const core = `(() => {
  class EventEmitter {
    listeners = {};
    addListener(event, listener) {
      (this.listeners[event] ??= new Set()).add(listener);
      return { remove: () => this.removeListener(event, listener) };
    }
    removeListener(event, listener) { this.listeners[event]?.delete(listener); }
    removeAllListeners(event) { delete this.listeners[event]; }
    listenerCount(event) { return this.listeners[event]?.size ?? 0; }
    emit(event, ...values) { for (const tell of [...(this.listeners[event] ?? [])]) tell(...values); }
  }
  class SharedObject extends EventEmitter { release() {} }
  return {
    EventEmitter,
    SharedObject,
    SharedRef: class extends SharedObject {},
    NativeModule: class extends EventEmitter {},
    getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
  };
})()`;

/** The native half of Expo's `fetch`, by which the app asks the server. */
const network = `(send) => {
  class NativeResponse extends expo.SharedObject {
    get _rawHeaders() { return this.answer.headers; }
    get status() { return this.answer.status; }
    get statusText() { return ''; }
    get url() { return this.answer.url; }
    get redirected() { return false; }
    async text() { return this.answer.text; }
    async arrayBuffer() { return new Uint8Array(this.answer.bytes).buffer; }
    async startStreaming() { return new Uint8Array(this.answer.bytes); }
    cancelStreaming() {}
  }
  class NativeRequest extends expo.SharedObject {
    constructor(response) { super(); this.response = response; }
    start(url, { method, headers }, body) {
      return new Promise((resolve, reject) => {
        this.cancel = send({ url, method, headers, body }, (answer) => {
          this.response.answer = answer;
          resolve();
        }, (message) => reject(new Error(message)));
      });
    }
  }
  return { NativeResponse, NativeRequest };
}`;

/**
 * Runs outside the engine with Node's `fetch`. It hands back the function that cancels the
 * request, which `NativeRequest` keeps as `cancel`.
 */
const send =
  ({ give }) =>
  ({ url, method, headers, body }, resolve, reject) => {
    const controller = new AbortController();
    // The headers come from the engine, so they are copied pair by pair into arrays of this side.
    const request = { method, headers: [...headers].map((header) => [...header]), signal: controller.signal };
    fetch(url, { ...request, ...(body && { body: Buffer.from(body) }) })
      .then(async (answer) => {
        // The whole body is read before the request counts as answered. Text, buffer and stream
        // are therefore all served from the same bytes, and a stream comes in one piece.
        const bytes = Buffer.from(await answer.arrayBuffer());
        const { status } = answer;
        resolve({ status, url, headers: give([...answer.headers]), text: String(bytes), bytes });
      })
      .catch(({ message }) => reject(message));
    // Aborting makes the pending `fetch` fail, so the app's promise is rejected with that message.
    return () => controller.abort();
  };

/** How the phone tells of a pressed notification, or of one of its buttons. `data` is what the server's message holds. */
const pressOf = (data, button = 'expo.modules.notifications.actions.DEFAULT') => ({
  actionIdentifier: button,
  notification: {
    date: Date.now(),
    request: { identifier: crypto.randomUUID(), content: { data }, trigger: { type: 'push', payload: data } },
  },
});

/**
 * Expo's native modules. Each that is installed is there. What isn't played here answers nothing, except that every
 * permission is given; the classes that it offers can be made and do nothing.
 */
export function playExpo({ platform, engine, config, secrets, files, notification }) {
  const { world, evaluate, give, promise } = engine;
  installed[platform] ??= new Set(findInstalled(platform));
  // `expo` has to stand in the world before the modules below are written: the classes evaluated
  // there extend `expo.SharedObject` at once.
  world.expo = Object.assign(evaluate(core), { uuidv4: () => crypto.randomUUID() });

  const permission = { granted: true, status: 'granted', canAskAgain: true, expires: 'never' };
  const played = {
    ExpoApplication: {
      nativeApplicationVersion: config.version,
      nativeBuildVersion: '1',
      androidId: 'phone',
      getIosIdForVendorAsync: () => promise('phone'),
    },
    ExpoDevice: { isDevice: true },
    ExpoDocumentPicker: { getDocumentAsync: () => promise({ canceled: files.length === 0, assets: files }) },
    ExpoFetchModule: evaluate(network)(send(engine)),
    ExpoFontLoader: { getLoadedFonts: () => give([]) },
    ExpoLinking: { getLinkingURL: () => null },
    ExpoLocation: { getCurrentPositionAsync: () => promise({ coords: school, timestamp: Date.now() }) },
    ExpoNetwork: { getNetworkStateAsync: () => promise({ isConnected: true, isInternetReachable: true }) },
    ExpoNotificationsEmitter: {
      // The press that opened the closed app, if there was one. A press while the app runs comes
      // as an event instead, through `pressNotification`.
      getLastNotificationResponse: () => (notification ? give(pressOf(notification)) : null),
    },
    ExpoSecureStore: {
      getValueWithKeyAsync: (key) => promise(secrets[key] ?? null),
      // The value comes before the key here, unlike in the two neighbours, which start with the
      // key.
      setValueWithKeyAsync(value, key) {
        secrets[key] = value;
        return promise(null);
      },
      deleteValueWithKeyAsync(key) {
        delete secrets[key];
        return promise(null);
      },
    },
    ExpoTaskManager: { isAvailableAsync: () => promise(true) },
    ExpoUpdates: { isEnabled: false },
    ExponentConstants: { manifest: give(config), executionEnvironment: 'bare' },
    FileSystem: {
      FileSystemFile: evaluate(`(read) => class extends expo.SharedObject {
        constructor(uri) { super(); this.uri = uri; }
        validatePath() {}
        async bytes() { return new Uint8Array(read(this.uri)); }
      }`)((uri) => Buffer.from(files.find((file) => file.uri === uri)?.content ?? '')),
    },
  };

  const makeClass = evaluate('() => class extends expo.SharedObject {}');
  // The name decides, and the order of the checks matters. A capital followed by a small letter
  // gives a class. `requestPermissionsAsync` holds "Permission" and so grants it, before its
  // ending could make it answer null. Another name ending in `Async` promises null, and the rest
  // return undefined.
  const makeMember = (name) => {
    if (/^[A-Z][a-z]/.test(name)) return makeClass();
    if (name.includes('Permission')) return () => promise(permission);
    return () => (name.endsWith('Async') ? promise(null) : undefined);
  };
  const modules = {};
  const make = (name) =>
    new Proxy(Object.assign(evaluate('new expo.NativeModule()'), played[name]), {
      get(known, key) {
        // A made-up `then` would let `await` take the module for a promise that never settles, and
        // a made-up `toJSON` would be called by `JSON.stringify`. What is made is kept, so the app
        // gets the same function or class each time. `in` also finds inherited members, so
        // `addListener` stays the real one.
        if (typeof key === 'string' && key !== 'then' && key !== 'toJSON' && !(key in known))
          known[key] = makeMember(key);
        return known[key];
      },
    });
  world.expo.modules = new Proxy(modules, {
    has: (_, name) => installed[platform].has(name),
    get(_, name) {
      // Each module is made once and kept. Listeners that the app adds to the emitter are thus
      // still there when `pressNotification` emits on it. A name that isn't installed gives
      // undefined.
      if (installed[platform].has(name)) modules[name] ??= make(name);
      return modules[name];
    },
  });

  return {
    /** Presses a notification while the app runs, or one of its buttons. */
    pressNotification(data, button) {
      world.expo.modules.ExpoNotificationsEmitter.emit('onDidReceiveNotificationResponse', give(pressOf(data, button)));
    },
  };
}
