/*
 * Plays the route's video below a header that has just a back button. Playback begins as soon as
 * the player is created, and the hook releases the player when the screen goes.
 */
import { useVideoPlayer, VideoView } from 'expo-video';
import { StyleSheet, View } from 'react-native';
import { VIDEO_PLAYER_SCREEN } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { HeaderBackButton } from '../ios/HeaderBackButton';
import { ScreenWrapper } from '../page/ScreenWrapper';
import { colors } from '../theme/colors';
import { SIDE_PADDING_IOS } from '../theme/sizes';

/** The screen behind `VIDEO_PLAYER_SCREEN`. */
export const VideoPlayer = () => {
  const params = useRouteParams(VIDEO_PLAYER_SCREEN);
  // `??` passes over null and undefined alike: `{ videoUrl: null, path: 'a.mov' }` plays `a.mov`.
  // With neither, the player has no source.
  const player = useVideoPlayer(params.videoUrl ?? params.path ?? null, (created) => created.play());
  return (
    <ScreenWrapper>
      <View style={styles.header}>
        <HeaderBackButton />
      </View>
      <VideoView player={player} style={styles.video} />
    </ScreenWrapper>
  );
};

const styles = StyleSheet.create({
  header: { paddingHorizontal: SIDE_PADDING_IOS, backgroundColor: colors.deepBlue },
  video: { flex: 1, backgroundColor: colors.white },
});
