/*
 * Plays one video, named by the route's params, below a header whose back button uses the default
 * navigation.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useVideoPlayer, VideoView } from 'expo-video';
import { StyleSheet, View } from 'react-native';
import { ScreenWrapper } from '../ScreenWrapper';
import { colors } from '../theme/colors';
import { SIDE_PADDING_IOS } from '../theme/sizes';
import { HeaderBackButton } from './HeaderBackButton';

/**
 * Both are optional, and the params as a whole may be missing.
 */
type Params = { videoUrl?: string; path?: string };

/** The screen behind `VIDEO_PLAYER_SCREEN`. */
export const VideoPlayer = () => {
  const { params } = useRoute<RouteProp<{ player: Params | undefined }>>();
  // videoUrl wins over path, and null creates a player with no source. The callback starts
  // playback as soon as the player is set up. The hook owns the player and releases it when the
  // screen unmounts.
  const player = useVideoPlayer(params?.videoUrl ?? params?.path ?? null, (created) => created.play());
  return (
    <ScreenWrapper>
      <View style={styles.header}>
        <HeaderBackButton />
      </View>
      <VideoView player={player} style={styles.video} />
    </ScreenWrapper>
  );
};

/**
 * The video takes the height left under the header.
 */
const styles = StyleSheet.create({
  header: { paddingHorizontal: SIDE_PADDING_IOS, backgroundColor: colors.deepBlue },
  video: { flex: 1, backgroundColor: colors.white },
});
