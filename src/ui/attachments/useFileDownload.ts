import { useState } from 'react';
import { log } from '#/core/log';
import { askToStoreFiles, downloadFile } from '#/device/files';
import { getFileMimeType } from './getFileMimeType';

/** One file's way onto the phone. */
export function useFileDownload() {
  const [state, setState] = useState<'idle' | 'downloading' | 'failed'>('idle');

  const download = async (fileName: string, url: string) => {
    setState('downloading');
    try {
      if (await askToStoreFiles()) {
        const mimeType = getFileMimeType(fileName.split('.').at(-1));
        await downloadFile({ url, fileName, mimeType, onProgress: () => {} });
      }
      setState('idle');
    } catch (error) {
      log.error('File downloading error: ', { message: String(error) });
      setState('failed');
    }
  };

  return { isDownloading: state === 'downloading', hasFailed: state === 'failed', download };
}
