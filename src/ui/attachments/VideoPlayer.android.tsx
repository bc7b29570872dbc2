/*
 * Plays the route's video below a header with its name, or a general title if the route brings
 * none. The player belongs to the component: `useVideoPlayer` creates it and releases it when the
 * screen goes.
 */
import { useVideoPlayer, VideoView } from 'expo-video';
import { StyleSheet, View } from 'react-native';
import { goBack } from '#/core/routes/navigationRef';
import { VIDEO_PLAYER_SCREEN } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { t } from '#/core/text';
import { HeaderBack } from '../android/HeaderBack';
import { colors } from '../theme/colors';

/** The screen behind `VIDEO_PLAYER_SCREEN`. */
export const VideoPlayer = () => {
  const params = useRouteParams(VIDEO_PLAYER_SCREEN);
  // The callback sets up a newly created player, so looping and sound mixing are in place before
  // `play`. A null source gives a player with nothing loaded.
  const player = useVideoPlayer(params.videoUrl ?? null, (created) => {
    created.loop = true;
    created.audioMixingMode = 'mixWithOthers';
    created.play();
  });
  return (
    <View style={styles.page}>
      <HeaderBack title={params.name ?? t('Video message')} onPress={goBack} />
      <VideoView player={player} contentFit="cover" surfaceType="surfaceView" style={styles.page} />
    </View>
  );
};

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });
