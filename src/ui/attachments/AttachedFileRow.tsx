/*
 * Shows one attached file: a press on its name downloads it, and a link beside it deletes it.
 * Downloading is handled here through `useFileDownload`, while deleting is left to the caller, who
 * reports back through `isDeleting` and `error`. Each of the two blocks the other while it runs.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { RowMessage } from '../redesign/RowMessage';
import { Spinner } from '../Spinner';
import { Touchable } from '../Touchable';
import { colors } from '../theme/colors';
import { useLineLimit } from '../useLineLimit';
import { fileStyles } from './fileStyles';
import { RedLink } from './RedLink';
import { useFileDownload } from './useFileDownload';

export type AttachedFile = {
  /** Missing while the file belongs to nothing yet. */
  attachmentId?: string;
  uploadId: string;
  name: string;
  /** Where it can be downloaded from. */
  url?: string | null;
  /**
   * Set by the caller while the deletion runs; it shows a spinner and disables both actions.
   */
  isDeleting?: boolean;
  /** Why it could not be deleted. */
  error?: string;
};

/**
 * Without `onDelete` the row has no link for deleting.
 */
type Props = { file: AttachedFile; onDelete?: () => void };

export const AttachedFileRow = ({ file: { name, url, isDeleting = false, error }, onDelete }: Props) => {
  const { isDownloading, hasFailed, download } = useFileDownload();
  // A name that doesn't fit is cut in the middle, which keeps its ending, such as ".pdf", in
  // sight.
  const lines = useLineLimit(1);
  // A failed download comes before a failed deletion, as there is room for one message only.
  const message = hasFailed ? t('This file could not be downloaded. Please try again.') : error;
  return (
    <View style={fileStyles.row}>
      <View style={fileStyles.line}>
        <Touchable
          accessibilityRole="button"
          accessibilityLabel={name}
          aria-busy={isDownloading}
          disabled={!url || isDownloading || isDeleting}
          onPress={() => url && void download(name, url)}
          style={styles.file}
        >
          <Text numberOfLines={lines} ellipsizeMode="middle" style={[fileStyles.name, url ? styles.link : null]}>
            {name}
          </Text>
          {isDownloading && <Spinner size={16} color={colors.red} />}
        </Touchable>
        {isDeleting && <Spinner size={16} color={colors.red} />}
        {onDelete && (
          <RedLink
            text={t('Delete')}
            label={t('Delete {{name}}', { name })}
            disabled={isDeleting || isDownloading}
            onPress={onDelete}
          />
        )}
      </View>
      {message && <RowMessage message={message} />}
    </View>
  );
};

/**
 * The name takes the width that is left, and 44 keeps it high enough to press.
 */
const styles = StyleSheet.create({
  file: { flex: 1, minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 8 },
  link: { textDecorationLine: 'underline' },
});
