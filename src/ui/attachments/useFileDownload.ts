/*
 * Reduces a download to idle, downloading or failed.
 */
import { useState } from 'react';
import { download } from './download';

/** One file's way onto the phone. */
export function useFileDownload() {
  const [state, setState] = useState<'idle' | 'downloading' | 'failed'>('idle');
  return {
    isDownloading: state === 'downloading',
    hasFailed: state === 'failed',
    download: async (fileName: string, url: string) => {
      setState('downloading');
      // `download` catches its errors and answers false. Declined storage access answers true, so
      // that ends as idle. The percentages are dropped.
      const isFine = await download({ fileName, url, setDownloadingFile: () => {} });
      setState(isFine ? 'idle' : 'failed');
    },
  };
}
