/*
 * Chooses which videos to list and draws a `VideoRow` for each. The list's `handleDelete` takes an
 * id, while a row's takes nothing, so each row gets a callback already bound to its own video.
 */
import { StyleSheet, View } from 'react-native';
import { SIDE_PADDING_IOS } from '../theme/sizes';
import { isPlayable, type Video } from './VideoLine';
import { VideoRow } from './VideoRow';

type Props = {
  videos: readonly Video[];
  /** Leaves out what can't be played yet, and any way to delete. */
  playableOnly?: boolean;
  handleDelete?: (vacancyVideoAttachmentId: string) => void;
};

export const VideoAttachments = ({ videos, playableOnly = false, handleDelete }: Props) => {
  const shown = playableOnly ? videos.filter(isPlayable) : videos;
  // Counted after the filter: two videos that can't be played yet, with `playableOnly`, leave no
  // padded empty box behind.
  if (!shown.length) return null;
  return (
    <View style={styles.list}>
      {shown.map((video) => (
        <VideoRow
          key={video.vacancyVideoAttachmentId}
          video={video}
          handleDelete={handleDelete && !playableOnly ? () => handleDelete(video.vacancyVideoAttachmentId) : undefined}
        />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({ list: { padding: SIDE_PADDING_IOS } });
