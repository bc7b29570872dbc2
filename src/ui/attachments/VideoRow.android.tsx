/*
 * Adds a menu to the shared `VideoLine` and opens the player with the address and the name, which
 * becomes the header's title there. `handleDelete` goes two ways: through the spread props to the
 * swipe action, and into the menu's one option. Without it both are gone.
 */
import { StyleSheet } from 'react-native';
import { VIDEO_PLAYER_SCREEN } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { t } from '#/core/text';
import { PopupMenu } from '../modals/PopupMenu';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '../theme/MaterialIcon';
import { SIDE_PADDING_ANDROID } from '../theme/sizes';
import { VideoLine, type VideoRowProps } from './VideoLine';

export const VideoRow = (props: VideoRowProps) => {
  const { navigate } = useTypedNavigation();
  const { video, handleDelete } = props;
  return (
    <VideoLine
      {...props}
      onPress={() => navigate(VIDEO_PLAYER_SCREEN, { videoUrl: video.playbackUrl, name: video.name })}
      style={[styles.line, handleDelete && styles.besideMenu]}
    >
      {handleDelete && (
        <PopupMenu options={[{ text: t('Remove'), handler: handleDelete }]} style={styles.menu}>
          <MaterialIcon
            set={MATERIAL_ICON_SET}
            name="more-vert"
            color="rgba(0, 0, 0, 0.54)"
            size={getResponsiveValue(28)}
          />
        </PopupMenu>
      )}
    </VideoLine>
  );
};

/**
 * The menu lies over the line, so `besideMenu` has to keep the name out from under it. Before
 * scaling, the menu takes up 5 + 25 = 30 from the right edge, and the padding of 35 leaves 5
 * between them.
 */
const styles = StyleSheet.create({
  line: { paddingLeft: SIDE_PADDING_ANDROID },
  besideMenu: { paddingRight: getResponsiveValue(35) },
  menu: {
    position: 'absolute',
    top: getResponsiveValue(13),
    right: getResponsiveValue(5),
    width: getResponsiveValue(25),
    height: getResponsiveValue(30),
    alignItems: 'center',
  },
});
