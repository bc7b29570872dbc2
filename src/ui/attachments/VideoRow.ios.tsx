/*
 * Gives the shared `VideoLine` its iOS inset and its press. The name isn't sent along, as the iOS
 * player shows no title; removal is by swipe.
 */
import { VIDEO_PLAYER_SCREEN } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { SIDE_PADDING_IOS } from '../theme/sizes';
import { VideoLine, type VideoRowProps } from './VideoLine';

export const VideoRow = (props: VideoRowProps) => {
  const { navigate } = useTypedNavigation();
  return (
    <VideoLine
      {...props}
      onPress={() => navigate(VIDEO_PLAYER_SCREEN, { videoUrl: props.video.playbackUrl })}
      style={{ paddingLeft: SIDE_PADDING_IOS }}
    />
  );
};
