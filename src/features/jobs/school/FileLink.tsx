import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import type { ProfileFile } from './profiles';
import type { ProfileFiles } from './useProfileFiles';

type Props = { label: string; file?: ProfileFile | null; files: ProfileFiles };

/** Opens a picture or a file of a profile; behind its text it shows how much of a download is there. */
export const FileLink = ({ label, file, files: { downloading, open } }: Props) => {
  const url = file?.originalFileDownloadUrl;
  if (!url) return null;
  const isRunning = url === downloading.url;
  return (
    <TouchableOpacity
      accessibilityRole="button"
      aria-busy={isRunning}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={isRunning ? downloading.progress : undefined}
      disabled={downloading.url !== null}
      onPress={() => open(file)}
      style={styles.link}
    >
      {isRunning && <View style={[styles.progress, { width: `${downloading.progress}%` }]} />}
      <Text style={styles.label}>{label}</Text>
    </TouchableOpacity>
  );
};

const styles = StyleSheet.create({
  link: { alignSelf: 'flex-start', minHeight: 44, justifyContent: 'center' },
  progress: { position: 'absolute', left: 0, top: 8, bottom: 8, backgroundColor: colors.mischka },
  label: { fontSize: getResponsiveValue(14), textDecorationLine: 'underline', color: colors.red },
});
