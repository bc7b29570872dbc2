/*
 * Holds what the rows of both platforms build on: the shape of a video, the test for whether it
 * can be played, the parameters of the player's route and the line itself. The line draws an icon
 * and the name inside a `SwipeRow`, while the platform's row supplies the press, the style and
 * whatever stands beside it. Without `handleDelete` there are no swipe actions.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { VideoStatus } from '#/core/api/schema.generated';
import type { VIDEO_PLAYER_SCREEN } from '#/core/routes/routeNames';
import { t } from '#/core/text';
import { SwipeableRightSection } from '../lists/SwipeableRightSection';
import { closeSwipedRow, SwipeRow } from '../lists/SwipeRow';
import { Touchable } from '../Touchable';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '../theme/MaterialIcon';
import { useLineLimit } from '../useLineLimit';

/**
 * Merges the player's entry into the shared `RouteParams` interface, so this adds to the other
 * routes and doesn't replace them. `path` is a second source that the iOS player falls back on
 * when `videoUrl` is missing.
 */
declare module '#/core/routes/routeParams' {
  interface RouteParams {
    [VIDEO_PLAYER_SCREEN]: { videoUrl?: string | null; path?: string; name?: string };
  }
}

export type Video = {
  name: string;
  /** Comes once the video is ready to be played. */
  playbackUrl?: string | null;
  videoStatus?: VideoStatus | null;
  vacancyVideoAttachmentId: string;
  videoUploadId: string;
};

export type VideoRowProps = { video: Video; handleDelete?: () => void };

/**
 * Both halves are needed: an address with the status `Created` isn't playable, nor is
 * `ReadyForPlay` with a null address. The list filters by this and the line disables itself by it,
 * so the two agree.
 */
export const isPlayable = ({ playbackUrl, videoStatus }: Video) =>
  Boolean(playbackUrl) && videoStatus === VideoStatus.ReadyForPlay;

type Props = VideoRowProps & { onPress: () => void; style: StyleProp<ViewStyle>; children?: ReactNode };

/** What the rows of both looks share. */
export const VideoLine = ({ video, handleDelete, onPress, style, children }: Props) => {
  const lines = useLineLimit(1);
  // `children` stand outside the `Touchable`, so they are neither dimmed nor disabled with it: a
  // video that can't be played can still be removed. `closeSwipedRow` hangs on `onPressIn`, which
  // comes before `onPress`, so it runs ahead of the player opening.
  return (
    <SwipeRow
      renderActions={
        handleDelete &&
        ((progress, close) => (
          <SwipeableRightSection
            progress={progress}
            onPressButton={handleDelete}
            onClose={close}
            buttonColor={colors.deepBlue}
            buttonLabel={t('Remove')}
          />
        ))
      }
    >
      <View style={styles.row}>
        <Touchable
          accessibilityRole="button"
          disabled={!isPlayable(video)}
          onPress={onPress}
          onPressIn={closeSwipedRow}
          style={[styles.line, style, !isPlayable(video) && styles.disabled]}
        >
          <MaterialIcon
            set={MATERIAL_ICON_SET}
            name="ondemand-video"
            color={colors.red}
            size={20}
            style={styles.icon}
          />
          <Text numberOfLines={lines} style={styles.name}>
            {video.name}
          </Text>
        </Touchable>
        {children}
      </View>
    </SwipeRow>
  );
};

const styles = StyleSheet.create({
  row: { backgroundColor: colors.white },
  line: {
    minHeight: getResponsiveValue(56),
    paddingRight: getResponsiveValue(10),
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 0.5,
    borderColor: 'rgba(0, 0, 0, 0.2)',
  },
  disabled: { opacity: 0.5 },
  icon: { marginRight: 10 },
  name: { flexShrink: 1, fontSize: getResponsiveValue(14), lineHeight: getResponsiveValue(20) },
});
