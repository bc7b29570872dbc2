/*
 * Draws an underlined label that hands its file to the given `open`, or nothing when the file has
 * no URL. The links of a page share one download state, so a link compares URLs to find out
 * whether the running download is its own.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { DownloadState } from '#/ui/attachments/download';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import type { ProfileFile } from './profiles';

type Props = {
  label: string;
  file?: ProfileFile | null;
  files: { downloading: DownloadState; open: (file: ProfileFile) => void };
};

/** Opens a picture or a file of a profile; behind its text it shows how much of a download is there. */
export const FileLink = ({ label, file, files: { downloading, open } }: Props) => {
  const url = file?.originalFileDownloadUrl;
  if (!url) return null;
  const isRunning = url === downloading.url;
  // While a download runs, all links that share the state are disabled, but only the one with the
  // matching URL is marked busy: at progress 40 the bar behind its label is 40% wide.
  return (
    <Touchable
      accessibilityRole="button"
      aria-busy={isRunning}
      accessibilityValue={isRunning ? { min: 0, max: 100, now: downloading.progress } : undefined}
      disabled={downloading.url !== null}
      onPress={() => open(file)}
      style={styles.link}
    >
      {isRunning && <View style={[styles.progress, { width: `${downloading.progress}%` }]} />}
      <Text style={styles.label}>{label}</Text>
    </Touchable>
  );
};

/**
 * The bar is placed absolutely, so its growth does not move the label.
 */
const styles = StyleSheet.create({
  link: { alignSelf: 'flex-start', minHeight: 44, justifyContent: 'center' },
  progress: { position: 'absolute', left: 0, top: 8, bottom: 8, backgroundColor: colors.mischka },
  label: { fontSize: getResponsiveValue(14), textDecorationLine: 'underline', color: colors.red },
});
