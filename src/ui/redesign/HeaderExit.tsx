/*
 * Draws a cross in a circle of fixed size and calls `onExit` on a press, without the press event.
 */
import { StyleSheet } from 'react-native';
import { t } from '#/core/text';
import { Touchable } from '../Touchable';
import { colorsV2 } from '../theme/colors';
import { MATERIAL_ICON_SET, MaterialIcon } from '../theme/MaterialIcon';
import { touchSlop } from '../theme/touchSlop';

/** The round button that closes a sheet. */
export const HeaderExit = ({ onExit }: { onExit: () => void }) => (
  <Touchable
    accessibilityLabel={t('Close')}
    accessibilityRole="button"
    hitSlop={touchSlop(SIDE, SIDE)}
    onPress={() => onExit()}
    style={styles.circle}
  >
    <MaterialIcon set={MATERIAL_ICON_SET} name="close" color={colorsV2.deepBlue60} size={15} />
  </Touchable>
);

/**
 * Width, height and touch area share this value, so they change together. The icon of 15 leaves 10
 * on each side.
 */
const SIDE = 35;

const styles = StyleSheet.create({
  circle: {
    width: SIDE,
    height: SIDE,
    borderRadius: 100,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colorsV2.gray10,
  },
});
