/*
 * Draws a file as a bordered button that fills from the left while it downloads. It holds no state
 * of its own: `progress` decides on the bar and on what the screen reader hears.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Touchable } from '../Touchable';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '../theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '../theme/sizes';
import { useLineLimit } from '../useLineLimit';

type Props = {
  name: string;
  /** In percent, while the file is downloaded. */
  progress?: number;
  /**
   * Dims the row only while `progress` is missing, so the file being downloaded keeps its full
   * colour though it can't be pressed either.
   */
  disabled?: boolean;
  onPress: () => void;
};

/**
 * A progress of 0 is a download that has begun, hence the comparisons with undefined.
 * `useLineLimit` is a hook, so it must not move into a condition.
 */
export const FileRow = ({ name, progress, disabled, onPress }: Props) => (
  <Touchable
    accessibilityRole="button"
    accessibilityLabel={name}
    aria-busy={progress !== undefined}
    accessibilityValue={progress === undefined ? undefined : { min: 0, max: 100, now: progress }}
    disabled={disabled}
    hitSlop={2}
    onPress={onPress}
    style={[styles.file, disabled && progress === undefined && styles.disabled]}
  >
    {progress !== undefined && <View style={[styles.progress, { width: `${progress}%` }]} />}
    <MaterialIcon set={MATERIAL_ICON_SET} name="attach-file" color={colors.red} size={20} style={styles.icon} />
    <Text numberOfLines={useLineLimit(1)} style={styles.name}>
      {name}
    </Text>
  </Touchable>
);

/**
 * The bar lies behind icon and name because it is drawn first, and `overflow` cuts it off at the
 * rounded corners.
 */
const styles = StyleSheet.create({
  file: {
    width: '100%',
    minHeight: 40,
    marginBottom: 8,
    paddingHorizontal: 2 * SIDE_PADDING_IOS,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: colors.mischka,
    borderRadius: 4,
  },
  disabled: { opacity: 0.5 },
  progress: { position: 'absolute', left: 0, top: 0, bottom: 0, backgroundColor: colors.mischka },
  icon: { marginRight: 10 },
  name: { flexShrink: 1, fontSize: getResponsiveValue(14), lineHeight: getResponsiveValue(20) },
});
