import { StyleSheet, View } from 'react-native';
import { isIos } from '#/core/platform';
import { VideoRow as AndroidVideoRow } from '../android/VideoRow';
import { VideoRow as IosVideoRow } from '../ios/VideoRow';
import { SIDE_PADDING_IOS } from '../theme/sizes';
import { isPlayable, type Video } from './VideoLine';

type Props = {
  videos: readonly Video[];
  /** Leaves out what can't be played yet, and any way to delete. */
  playableOnly?: boolean;
  handleDelete?: (vacancyVideoAttachmentId: string) => void;
};

const VideoRow = isIos ? IosVideoRow : AndroidVideoRow;

export const VideoAttachments = ({ videos, playableOnly = false, handleDelete }: Props) => {
  const shown = playableOnly ? videos.filter(isPlayable) : videos;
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
