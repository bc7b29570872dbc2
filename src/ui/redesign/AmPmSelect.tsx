/*
 * Shows two radio options, one above the other, of which exactly one is checked, as both follow
 * from the one flag `isPm`. No state is kept: a press reports the wanted half, and the look
 * changes once the owner passes the new flag in. A press on the checked option reports its value
 * again.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { Touchable } from '../Touchable';
import { colorsV2 } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';

type Props = { isPm: boolean; setIsPm: (isPm: boolean) => void };

export const AmPmSelect = ({ isPm, setIsPm }: Props) => (
  <View accessibilityRole="radiogroup" style={styles.group}>
    <Option selected={!isPm} onPress={() => setIsPm(false)}>
      {t('AM')}
    </Option>
    <Option selected={isPm} onPress={() => setIsPm(true)}>
      {t('PM')}
    </Option>
  </View>
);

const Option = ({ selected, onPress, children }: { selected: boolean; onPress: () => void; children: string }) => (
  <Touchable
    accessibilityRole="radio"
    aria-checked={selected}
    onPress={onPress}
    style={[styles.option, selected && styles.selectedOption]}
  >
    <Text style={[styles.label, selected && styles.selectedLabel]}>{children}</Text>
  </Touchable>
);

/**
 * The options share the group's height equally, and `overflow` cuts the selected one's background
 * to the rounded corners.
 */
const styles = StyleSheet.create({
  group: {
    width: 80,
    minHeight: 110,
    marginLeft: 20,
    borderRadius: 4,
    backgroundColor: colorsV2.gray10,
    overflow: 'hidden',
  },
  option: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  selectedOption: { backgroundColor: colorsV2.red100 },
  label: { fontSize: getResponsiveValue(17), color: colorsV2.black },
  selectedLabel: { color: colorsV2.white },
});
