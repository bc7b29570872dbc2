/** Stands for a switch on the app's page of the iOS settings: on while the browser's storage holds "true" for it. */
export const isSettingOn = (name: string) => globalThis.localStorage?.getItem(name) === 'true';
