/*
 * Draws the red chevron and "back" label that leave a page. Without a handler of its own the
 * button goes back through the app's navigation, so it can be placed on a screen with no props at
 * all.
 */
import { type StyleProp, StyleSheet, Text, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { goBack } from '#/core/routes/navigationRef';
import { t } from '#/core/text';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '../theme/MaterialIcon';
import { touchSlop } from '../theme/touchSlop';

type Props = { style?: StyleProp<ViewStyle>; onPress?: () => void };

/**
 * The handler is wrapped so that neither goBack nor a caller's function receives the press event
 * as an argument.
 */
export const HeaderBackButton = ({ style, onPress = goBack }: Props) => (
  <TouchableOpacity
    accessibilityRole="button"
    hitSlop={touchSlop(HEIGHT, WIDTH)}
    onPress={() => onPress()}
    style={[styles.wrapper, style]}
  >
    <View style={styles.chevron}>
      <MaterialIcon
        set={MATERIAL_ICON_SET}
        name="chevron-left"
        color={colors.red}
        size={getResponsiveValue(40)}
        style={styles.glyph}
      />
    </View>
    <Text style={styles.label}>{t('back')}</Text>
  </TouchableOpacity>
);

/**
 * Used for the least size of the button and for its touch margin, so the two stay in step.
 */
const WIDTH = getResponsiveValue(60);
/**
 * Also the height of the window that the chevron is seen through.
 */
const HEIGHT = getResponsiveValue(25);

/**
 * Before scaling, the glyph is 40 square and is moved 13 left and 7 up behind a window of 13 by
 * 25, so its columns 13 to 26 and rows 7 to 32 remain visible. A new icon size needs new offsets.
 */
const styles = StyleSheet.create({
  wrapper: {
    alignSelf: 'flex-start',
    minWidth: WIDTH,
    minHeight: HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: getResponsiveValue(8),
  },
  // The glyph has wide margins of its own, which are cut off.
  chevron: { width: getResponsiveValue(13), height: HEIGHT, overflow: 'hidden' },
  glyph: { position: 'absolute', left: getResponsiveValue(-13), top: getResponsiveValue(-7) },
  label: { color: colors.red, fontSize: getResponsiveValue(17) },
});
