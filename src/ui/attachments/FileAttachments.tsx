/*
 * Lists attachments as rows and downloads the pressed one. A single state for the whole list holds
 * the address and the progress of the running download, so one download disables every row until
 * that state is reset.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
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

  return (
    <View style={styles.list}>
      {attachments.map((attachment) => {
        // Leaves out the gaps that the list may hold.
        if (!attachment) return null;
        const { uploadedFileName, originalFileDownloadUrl: url } = attachment.fileUpload ?? {};
        const name = uploadedFileName ?? '';
        // The address tells which row is downloading. It is checked for being there first, as a
        // missing one would otherwise equal the null of an idle list.
        return (
          <FileRow
            key={attachment.id}
            name={name}
            progress={url && url === downloading.url ? downloading.progress : undefined}
            disabled={!url || downloading.url !== null}
            onPress={() => url && download({ fileName: name, url, setDownloadingFile: setDownloading })}
          />
        );
      })}
    </View>
  );
};

const styles = StyleSheet.create({ list: { padding: SIDE_PADDING_IOS } });
