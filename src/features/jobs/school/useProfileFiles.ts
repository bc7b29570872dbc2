import { useState } from 'react';
import { download, NO_DOWNLOAD } from '#/ui/attachments/download';
import type { ProfileFile } from './profiles';

/** The pictures and files of one page: a picture is looked at in place, a PDF is downloaded, one at a time. */
export function useProfileFiles() {
  const [downloading, setDownloading] = useState(NO_DOWNLOAD);
  const [currImgLink, setCurrImgLink] = useState('');
  const [isModalVisible, setIsModalVisible] = useState(false);

  const open = async ({ originalFileDownloadUrl: url, uploadedFileName }: ProfileFile) => {
    if (!url) return;
    if (!uploadedFileName?.toLowerCase().endsWith('pdf')) {
      setCurrImgLink(url);
      setIsModalVisible(true);
      return;
    }
    await download({ fileName: uploadedFileName, url, setDownloadingFile: setDownloading });
  };
  return { downloading, open, viewer: { currImgLink, isModalVisible, setIsModalVisible } };
}
