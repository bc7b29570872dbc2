/*
 * Plays the video that the route's parameters name, below a header with a way back. The title
 * falls back to a general text when no name is given.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useVideoPlayer, VideoView } from 'expo-video';
import { StyleSheet, View } from 'react-native';
import { goBack } from '#/core/routes/navigationRef';
import { t } from '#/core/text';
import { colors } from '../theme/colors';
import { HeaderBack } from './HeaderBack';

type Params = { videoUrl?: string; name?: string };

/** The screen behind `VIDEO_PLAYER_SCREEN`. */
export const VideoPlayer = () => {
  const { params } = useRoute<RouteProp<{ player: Params | undefined }>>();
  // Without an address the source is null, and the page opens with nothing to play. The callback
  // sets the player up once it is created.
  const player = useVideoPlayer(params?.videoUrl ?? null, (created) => {
    created.loop = true;
    // Sound from other apps goes on beside the video.
    created.audioMixingMode = 'mixWithOthers';
    created.play();
  });
  return (
    <View style={styles.page}>
      <HeaderBack title={params?.name ?? t('Video message')} onPress={goBack} />
      <VideoView player={player} contentFit="cover" surfaceType="surfaceView" style={styles.page} />
    </View>
  );
};

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });
