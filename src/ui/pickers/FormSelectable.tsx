import { StyleSheet, Text, View } from 'react-native';
import { formRow } from '../forms/formRow';
import { Touchable } from '../Touchable';
import { colors, colorsV2 } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { type IconDefinition, MATERIAL_ICON_SET, MaterialIcon } from '../theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '../theme/sizes';

type Props = {
  label: string;
  /** Says why this can't be chosen: a row with a second line takes no presses. */
  subLabel?: string | null;
  /** A second line that says more about what can be chosen. */
  detail?: string;
  /** Not given where a press leads on rather than chooses. */
  selected?: boolean;
  onPress?: () => void;
  showArrow?: boolean;
  icon?: IconDefinition;
};

/** One entry of a list to choose from. */
export const FormSelectable = ({ label, subLabel, detail, selected, onPress, showArrow = false, icon }: Props) => (
  <Touchable
    accessibilityRole={selected === undefined ? 'button' : 'checkbox'}
    aria-checked={selected}
    disabled={Boolean(subLabel)}
    onPress={() => onPress?.()}
    style={[formRow.row, styles.row]}
  >
    <View style={styles.texts}>
      <Text style={[styles.label, Boolean(subLabel) && styles.muted]}>{label}</Text>
      {Boolean(subLabel || detail) && <Text style={styles.muted}>{subLabel || detail}</Text>}
    </View>
    <Mark selected={selected} showArrow={showArrow} icon={icon} />
  </Touchable>
);

const Mark = ({ icon, selected, showArrow }: Pick<Props, 'icon' | 'selected' | 'showArrow'>) => {
  if (icon) return <MaterialIcon {...icon} color={colorsV2.deepBlue60} size={25} />;
  if (selected) return <MaterialIcon set={MATERIAL_ICON_SET} name="done" color={colors.black} size={25} />;
  if (showArrow) {
    return <MaterialIcon set={MATERIAL_ICON_SET} name="chevron-right" color={colorsV2.deepBlue20} size={25} />;
  }
  return null;
};

const styles = StyleSheet.create({
  row: { paddingHorizontal: SIDE_PADDING_IOS },
  texts: { flexShrink: 1, marginRight: 8 },
  label: { fontSize: getResponsiveValue(17) },
  muted: { color: colorsV2.deepBlue60 },
});
