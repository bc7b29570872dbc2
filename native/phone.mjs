import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { setTimeout as pause } from 'node:timers/promises';
import vm from 'node:vm';
import { password } from '../backend/people.js';
import { createPreview } from '../preview/server.mjs';
import { needBuild } from '../scripts/builds.mjs';
import { createEngine } from './engine.mjs';
import { playExpo } from './expo.mjs';
import { playReactNative } from './reactNative.mjs';
import { createScreen } from './screen.mjs';

export const platforms = ['ios', 'android'];
needBuild('dist/phones', 'buildPhones.mjs');

// Where the school is.
process.env.TZ = 'America/New_York';

const bundles = {};

/** Read once, and run anew in each phone. */
function bundleOf(platform) {
  const { fileMetadata } = JSON.parse(readFileSync('dist/phones/metadata.json', 'utf8'));
  const source = () => readFileSync(`dist/phones/${fileMetadata[platform].bundle}`, 'utf8');
  bundles[platform] ??= new vm.Script(source(), { filename: `${platform}.js` });
  return bundles[platform];
}

const anyOrigin = 'http://stand-in.test';
process.env.STAND_IN_ORIGIN = anyOrigin;
/** What a build for the stand-in server puts into the app. */
const builtConfig = JSON.stringify(createRequire(import.meta.url)('@expo/config').getConfig('.').exp);

/** A stand-in server for as long as the test `t` runs, and the time in which all phones beside it live. */
async function openWorld(t, from) {
  let ahead = new Date(from) - Date.now();
  const now = () => Date.now() + ahead;
  const { server, backend } = createPreview({ now: () => new Date(now()) });
  await new Promise((resolve) => server.listen(0, resolve));
  t.after(() => {
    server.closeAllConnections();
    server.close();
  });
  const turnClock = (to) => {
    ahead = new Date(to) - Date.now();
  };
  return { backend, now, turnClock, address: `http://localhost:${server.address().port}` };
}

/**
 * Runs a phone's own bundle against a stand-in server, its own or that of the phone `beside` it, for as long as the test `t`
 * runs. With `as`, the person with this address is signed in; with `from`, phone and server live from that time on.
 */
export async function openPhone(t, platform, { as, from = new Date(), beside } = {}) {
  const world = beside?.world ?? (await openWorld(t, from));
  const { backend, now, address } = world;
  const config = JSON.parse(builtConfig.replaceAll(anyOrigin, address));
  /** What stays on the phone while the app is closed. */
  const kept = { storage: {}, secrets: {}, files: [] };

  /** Starts the app, by a `link` or by a `notification` with this data if there is one. */
  function start(opener) {
    const told = { faults: [], windowFaults: [], questions: [], announcements: [] };
    const engine = createEngine({ now, ...told });
    const { state, call } = engine;
    const parts = { platform, engine, ...told, ...kept, ...opener };
    const { dom, ...screen } = createScreen(parts);
    playReactNative({ ...parts, dom });
    const { pressNotification } = playExpo({ ...parts, config });
    engine.run(bundleOf(platform));
    call('AppRegistry', 'runApplication', 'main', { rootTag: 1, initialProps: {}, fabric: true });
    const turnOff = () => {
      state.isOff = true;
    };
    t.after(turnOff);
    const tellState = (app_state) => call('RCTDeviceEventEmitter', 'emit', 'appStateDidChange', { app_state });

    return {
      ...told,
      ...screen,
      world,
      backend,
      address,
      pressNotification,
      /** Waits until the system's own dialog asks something, and presses the button of this name. */
      answer: async (name) => (await screen.until(() => told.questions.shift(), `a question with ${name}`))(name),
      /** Android's back button, or the one in the header of an iPhone's page. */
      async goBack() {
        if (platform === 'ios') await screen.press('Back');
        else call('RCTDeviceEventEmitter', 'emit', 'hardwareBackPress');
      },
      /** Lies on the phone from now on, and is what the person picks when the app asks for files. */
      offerFile({ name, mimeType, content }) {
        kept.files.push({ uri: `file:///${kept.files.length}`, name, mimeType, size: content.length, content });
      },
      async visitOtherApp() {
        tellState('background');
        state.isInBackground = true;
        await pause(500);
        state.isInBackground = false;
        tellState('active');
      },
      /** Ends the app and starts it anew. Returns the phone as it is then. */
      restart(by) {
        turnOff();
        return start(by);
      },
    };
  }

  const phone = start();
  if (as) await signIn(phone, as);
  return phone;
}

export async function signIn(phone, email) {
  await phone.type('Email', email);
  await phone.press('Next');
  await phone.type('Password', password);
  await phone.press('Login');
  await phone.until(() => phone.buttons().some((name) => ['More', 'Menu'].includes(name)), 'the first page');
}
