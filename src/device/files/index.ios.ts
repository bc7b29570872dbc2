import { requireNativeModule } from 'expo';
import { File, Paths } from 'expo-file-system';
import type { Download } from './Download';
import { safeFileName } from './safeFileName';

export type { FilePick } from './FilePick';
export { pickFiles } from './pickFiles';

/** Our own module in modules/system-files. */
type SystemFiles = { preview(file: string): Promise<void> };

export const askToStoreFiles = async () => true;

/** Stores the file among the app's documents and shows it. */
export const downloadFile = async ({ url, fileName, onProgress }: Download) => {
  const file = findFreePlace(safeFileName(fileName));
  const task = File.createDownloadTask(url, file, {
    // A session in the background never fails without a network: it waits for days.
    sessionType: 'foreground',
    onProgress: ({ bytesWritten, totalBytes }) => onProgress(bytesWritten, totalBytes),
  });
  await task.downloadAsync();
  await requireNativeModule<SystemFiles>('SystemFiles').preview(file.uri);
};

/** A second "Plan.pdf" stands beside the first, as "Plan (1).pdf". */
function findFreePlace(name: string) {
  const dot = name.lastIndexOf('.');
  const [stem, end] = dot > 0 ? [name.slice(0, dot), name.slice(dot)] : [name, ''];
  let file = new File(Paths.document, name);
  for (let copy = 1; Paths.info(file.uri).exists; copy++) {
    file = new File(Paths.document, `${stem} (${copy})${end}`);
  }
  return file;
}
