/*
 * Draws one upload as a block with a line for each file name, and a spinner at the end of each
 * line as long as `error` is unset. An error takes the spinners away and puts one message with two
 * links below the names, since the files of an upload succeed or fail together. The row keeps no
 * state of its own: `onRetry` and `onDrop` hand the choice to the owner, and the row follows the
 * `upload` it is given next.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { RowMessage } from '../redesign/RowMessage';
import { Spinner } from '../Spinner';
import { colors } from '../theme/colors';
import { useLineLimit } from '../useLineLimit';
import { fileStyles } from './fileStyles';
import { RedLink } from './RedLink';

/** Files that are sent together. */
export type FileUpload = {
  id: string;
  names: readonly string[];
  /** Why they didn't get there; without it they are on their way. */
  error?: string;
};

type Props = { upload: FileUpload; onRetry: () => void; onDrop: () => void };

export const FileUploadRow = ({ upload: { names, error }, onRetry, onDrop }: Props) => {
  // Taken once for the whole row: a hook can't be called inside the `map` below, where the number
  // of calls would change with the number of names.
  const lines = useLineLimit(1);
  return (
    <View style={fileStyles.row}>
      {names.map((name, index) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: two files may bear the same name, and they never move
          key={index}
          accessible
          accessibilityLabel={error ? name : t('Uploading {{name}}', { name })}
          style={[fileStyles.line, styles.line]}
        >
          <Text numberOfLines={lines} ellipsizeMode="middle" style={[fileStyles.name, styles.waiting]}>
            {name}
          </Text>
          {!error && <Spinner size={16} color={colors.red} />}
        </View>
      ))}
      {error && (
        <>
          <RowMessage message={error} />
          <View style={styles.ways}>
            <RedLink text={t('Try again')} onPress={onRetry} />
            <RedLink text={t('Remove')} onPress={onDrop} />
          </View>
        </>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  line: { justifyContent: 'space-between' },
  waiting: { color: colors.doveGray },
  ways: { flexDirection: 'row', gap: 24 },
});
