import { requireNativeModule } from 'expo';
import { File, Paths } from 'expo-file-system';
import type { Download } from './Download';
import { safeFileName } from './safeFileName';

/** Our own module in modules/system-files. */
type SystemFiles = { preview(file: string): Promise<void> };

export const askToStoreFiles = async () => true;

/** Stores the file among the app's documents and shows it. */
export const downloadFile = async ({ url, fileName, onProgress }: Download) => {
  const file = new File(Paths.document, safeFileName(fileName));
  const task = File.createDownloadTask(url, file, {
    // A session in the background never fails without a network: it waits for days.
    sessionType: 'foreground',
    onProgress: ({ bytesWritten, totalBytes }) => onProgress(bytesWritten, totalBytes),
  });
  await task.downloadAsync();
  await requireNativeModule<SystemFiles>('SystemFiles').preview(file.uri);
};
