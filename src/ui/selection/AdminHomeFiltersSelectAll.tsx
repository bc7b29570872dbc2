/*
 * Draws a row with a back button on one side and a text button on the other, which calls
 * `onSelectAllPress` without passing on the press event.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { t } from '#/core/text';
import { HeaderBackButton } from '../ios/HeaderBackButton';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '../theme/sizes';
import { touchSlop } from '../theme/touchSlop';

/**
 * An empty `label` counts as none, and the translated "Select All" takes its place.
 */
type Props = { label?: string; onSelectAllPress: () => void; onBackPress?: () => void };

/** The header of the iOS look's selection screens. */
export const AdminHomeFiltersSelectAll = ({ label, onSelectAllPress, onBackPress }: Props) => (
  <View style={styles.row}>
    <HeaderBackButton onPress={onBackPress} />
    <TouchableOpacity accessibilityRole="button" hitSlop={touchSlop(LINE_HEIGHT)} onPress={() => onSelectAllPress()}>
      <Text style={styles.label}>{label || t('Select All')}</Text>
    </TouchableOpacity>
  </View>
);

/**
 * The component above reads this only when it renders, after the module has loaded. The styles
 * below read it at once, so it must stay before them.
 */
const LINE_HEIGHT = getResponsiveValue(22);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(10),
  },
  label: { color: colors.red, fontSize: getResponsiveValue(17), lineHeight: LINE_HEIGHT },
});
