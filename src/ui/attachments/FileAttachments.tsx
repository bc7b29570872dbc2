import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { askToStoreFiles } from '#/device/files';
import { SIDE_PADDING_IOS } from '../theme/sizes';
import { download, NO_DOWNLOAD } from './download';
import { FileRow } from './FileRow';

type Attachment = {
  id: string;
  fileUpload?: { uploadedFileName?: string | null; originalFileDownloadUrl?: string | null } | null;
};

type Props = { attachments?: readonly (Attachment | null)[] | null };

/** Files that a press downloads, one at a time. */
export const FileAttachments = ({ attachments }: Props) => {
  const [downloading, setDownloading] = useState(NO_DOWNLOAD);
  if (!attachments?.length) return null;

  const onPress = async (fileName: string, url: string) => {
    setDownloading({ url, progress: 0 });
    if (await askToStoreFiles()) await download({ fileName, url, setDownloadingFile: setDownloading });
    else setDownloading(NO_DOWNLOAD);
  };

  return (
    <View style={styles.list}>
      {attachments.map((attachment) => {
        if (!attachment) return null;
        const { uploadedFileName, originalFileDownloadUrl: url } = attachment.fileUpload ?? {};
        const name = uploadedFileName ?? '';
        return (
          <FileRow
            key={attachment.id}
            name={name}
            progress={url && url === downloading.url ? downloading.progress : undefined}
            disabled={!url || downloading.url !== null}
            onPress={() => url && onPress(name, url)}
          />
        );
      })}
    </View>
  );
};

const styles = StyleSheet.create({ list: { padding: SIDE_PADDING_IOS } });
