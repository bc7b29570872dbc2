import { AppState, type AppStateStatus } from 'react-native';
import { type Action, compose, type StoreEnhancer } from 'redux';
import { createAppStore } from '#/app/configureStore';
import { configureGraphqlClient, type TokenBridge } from '#/core/api/client';
import { getAccessToken } from '#/core/session/getAccessToken';
import { selectSender } from '#/core/session/selectSender';

import type { RootState } from '#/core/store/rootState';
import { userChangedRole } from '#/core/store/userChangedRole';
import { DropDownHolder } from '#/ui/notify';
import { createBackend } from '../backend/createBackend';
import { now, setDate } from './clock';

export type Backend = ReturnType<typeof createBackend>;

interface Asked {
  /** The path of a request that is no operation. */
  operationName: string;
  variables: Record<string, unknown>;
  headers: Headers;
}

/** A stand-in server whose district lies around this day: the same records each time. */
export function startBackend(date = now): Backend {
  setDate(date);
  return createBackend();
}

export interface PhoneOptions {
  /** The moment in which the test begins. */
  date?: Date;
  /** A stand-in server that the test has prepared. */
  backend?: Backend;
  /** What the phone had stored when the app was opened. */
  stored?: { [Slice in keyof RootState]?: Partial<RootState[Slice]> };
}

/** Whatever an earlier phone still has under way must not reach the next one's server, which would refuse it. */
let lastStore: unknown;

/** An open absence is watched until the next day: Jest would wait for it. */
const endings: (() => void)[] = [];
afterAll(() => {
  for (const end of endings.splice(0)) end();
});

/**
 * A phone on which nobody has signed in, without a screen: the app's own store, workflows and client, and a stand-in
 * server that answers them.
 */
export function startPhone({ date = now, backend = startBackend(date), stored = {} }: PhoneOptions = {}) {
  setDate(date);
  const asked: Asked[] = [];
  global.fetch = ((address: string, init?: RequestInit) => {
    asked.push({ ...readOperation(address, init?.body), headers: new Headers(init?.headers) });
    return backend.fetch(address, init);
  }) as typeof fetch;

  const banners: Parameters<typeof DropDownHolder.alert>[] = [];
  DropDownHolder.setDropDown({ alert: (...banner) => banners.push(banner) });

  const appStateListeners = new Set<(state: AppStateStatus) => void>();
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    appStateListeners.add(listener);
    return { remove: () => appStateListeners.delete(listener) };
  });

  const actions: Action[] = [];
  const noteActions: StoreEnhancer = (createStore) => (reducer) => {
    const state = { ...(reducer(undefined, { type: '' } as never) as Record<string, unknown>) };
    for (const [name, part] of Object.entries(stored)) {
      state[name] = Array.isArray(part) ? part : Object.assign({}, state[name], part);
    }
    const noting: typeof reducer = (before, action) => {
      actions.push(action);
      return reducer(before, action);
    };
    return createStore(noting, state as never);
  };

  const bridge: TokenBridge = {
    getAccessToken: async () => undefined,
    getActingUserId: () => undefined,
    getSender: () => '',
  };
  const client = configureGraphqlClient(bridge);
  const store = createAppStore(client, (enhancer) => compose(enhancer, noteActions));
  lastStore = store;
  endings.push(() => store.dispatch(userChangedRole()));
  bridge.getAccessToken = (refused) =>
    store === lastStore ? getAccessToken(store.getState, store.dispatch, refused) : new Promise(() => {});
  bridge.getActingUserId = () => store.getState().user.impersonation.actingUserId;
  bridge.getSender = () => selectSender(store.getState());

  return {
    backend,
    client,
    store,
    /** The person goes to another app, or comes back. */
    changeAppState(state: AppStateStatus) {
      for (const listener of [...appStateListeners]) listener(state);
    },
    /** Everything that was dispatched, in its order. */
    actions,
    /** What the banners said, as `[type, title, message]`. */
    banners,
    /** Every request that was sent, in its order. */
    asked,
    /** With which variables an operation was sent, each time. */
    askedFor: (operation: string) =>
      asked.filter(({ operationName }) => operationName === operation).map(({ variables }) => variables),
  };
}

export type Phone = ReturnType<typeof startPhone>;

function readOperation(address: string, body: unknown) {
  const { pathname } = new URL(address);
  if (pathname !== '/graphql') return { operationName: pathname, variables: {} };
  const { query, operationName = /(?:query|mutation) (\w+)/.exec(query)?.[1], variables } = JSON.parse(String(body));
  return { operationName, variables };
}
