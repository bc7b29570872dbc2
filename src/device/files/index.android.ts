import { requireNativeModule } from 'expo';
import { PermissionsAndroid, Platform } from 'react-native';
import type { Download } from './Download';
import { safeFileName } from './safeFileName';

export type { FilePick } from './FilePick';
export { pickFiles } from './pickFiles';

/** Our own module in modules/system-files. */
type SystemFiles = {
  startDownload(url: string, fileName: string, mimeType: string): Promise<number>;
  readDownload(id: number): Promise<{ status: number; reason: number; received: number; expected: number } | null>;
};

// Of the system's DownloadManager.
const SUCCESSFUL = 8;
const FAILED = 16;

/** Until Android 10 an app must ask before it stores files where people find them. */
export const askToStoreFiles = async () => {
  if (Number(Platform.Version) >= 30) return true;
  try {
    return (await PermissionsAndroid.request('android.permission.WRITE_EXTERNAL_STORAGE')) === 'granted';
  } catch {
    // The app has left the screen meanwhile: nobody was asked.
    return false;
  }
};

/** Hands the transfer to the system, which stores the file among the downloads and tells the user. */
export const downloadFile = async ({ url, fileName, mimeType, onProgress }: Download) => {
  const system = requireNativeModule<SystemFiles>('SystemFiles');
  const id = await system.startDownload(url, safeFileName(fileName), mimeType);
  for (;;) {
    const state = await system.readDownload(id);
    // Nothing is left to read once the user has stopped it in the system's list.
    if (!state || state.status === SUCCESSFUL) return;
    if (state.status === FAILED) throw new Error(`The download manager gave up with reason ${state.reason}`);
    onProgress(state.received, state.expected);
    await new Promise((resolve) => setTimeout(resolve, 250));
  }
};
