import { type ComponentProps, type ReactNode, use } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { isColor } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { isIos } from '#/core/platform';
import type { UrgentPost } from '#/core/unread/contexts';
import { useTopBand } from '#/ui/banners/useTopBand';
import { IsBelowBandContext } from '#/ui/page/useIsTopmost';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_ANDROID, SIDE_PADDING_IOS, URGENT_POSTS_SECTION_HEIGHT } from '#/ui/theme/sizes';

/** Colours are typed in the web app. One that can't be read would bring the app down with the strip. */
export const colorOf = ({ color }: Pick<UrgentPost, 'color'>) => (isColor(color) ? color : colors.red);

const SPACE_ABOVE = isIos ? 30 : 0;

type Props = { style: ComponentProps<typeof Animated.View>['style']; children: ReactNode };

/** Stands at the top of the screen, so it keeps its texts clear of the status bar. */
export const UrgentStrip = ({ style, children }: Props) => {
  const { top } = useSafeAreaInsets();
  const paddingTop = use(IsBelowBandContext) ? 0 : Math.max(SPACE_ABOVE, top);
  return (
    <Animated.View testID="urgent_strip" onLayout={useTopBand()} style={[{ paddingTop }, style]}>
      <View style={styles.row}>
        <MaterialIcon
          set={MATERIAL_ICON_SET}
          name="error-outline"
          color={colors.white}
          size={getResponsiveValue(22)}
          style={styles.icon}
        />
        <View style={styles.posts}>{children}</View>
      </View>
    </Animated.View>
  );
};

const styles = StyleSheet.create({
  row: { height: URGENT_POSTS_SECTION_HEIGHT - SPACE_ABOVE, flexDirection: 'row', alignItems: 'center' },
  posts: { flex: 1, height: '100%' },
  icon: { marginHorizontal: isIos ? SIDE_PADDING_IOS : SIDE_PADDING_ANDROID },
});
