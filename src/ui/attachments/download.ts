import { log } from '#/core/log';
import { askToStoreFiles, downloadFile } from '#/device/files';
import { getFileMimeType } from './getFileMimeType';

/** The one download of a list, by its address, and how much of it is there in whole percent. */
export type DownloadState = { url: string | null; progress: number };

export const NO_DOWNLOAD: DownloadState = { url: null, progress: 0 };

type Props = { fileName: string; url: string; setDownloadingFile: (state: DownloadState) => void };

/** Tells whether nothing went wrong. */
export const download = async ({ fileName, url, setDownloadingFile }: Props) => {
  // At once, so that a second press finds the list closed.
  setDownloadingFile({ url, progress: 0 });
  try {
    if (!(await askToStoreFiles())) return true;
    await downloadFile({
      url,
      fileName,
      mimeType: getFileMimeType(fileName.split('.').at(-1)),
      onProgress: (received, expected) =>
        setDownloadingFile({ url, progress: expected > 0 ? Math.round((received / expected) * 100) : 0 }),
    });
    return true;
  } catch (error) {
    log.error('File downloading error: ', { message: String(error) });
    return false;
  } finally {
    setDownloadingFile(NO_DOWNLOAD);
  }
};
