import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { formRow } from '#/ui/forms/formRow';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { rowText } from './rowText';

type Props = {
  position?: string | null;
  location?: string;
  noValueLabel: string;
  disabled: boolean;
  onPress: () => void;
};

/** Where somebody worked, and as what. */
export const PositionSection = ({ position, location, noValueLabel, disabled, onPress }: Props) => (
  <Touchable
    accessibilityRole="button"
    disabled={disabled}
    onPress={() => onPress()}
    style={[formRow.row, rowText.row]}
  >
    <Text style={rowText.label}>{t('Position')}</Text>
    <View style={styles.right}>
      <View style={styles.names}>
        {position || location ? (
          <>
            <Text style={[rowText.value, styles.position, disabled && rowText.disabled]}>{position}</Text>
            <Text style={[rowText.value, styles.location, disabled && rowText.disabled]}>{location}</Text>
          </>
        ) : (
          <Text style={rowText.value}>{noValueLabel}</Text>
        )}
      </View>
      <MaterialIcon
        set={MATERIAL_ICON_SET}
        name="chevron-right"
        color={colors.grey3}
        size={rowText.chevronSize}
        style={rowText.chevron}
      />
    </View>
  </Touchable>
);

const styles = StyleSheet.create({
  right: { flexShrink: 1, flexDirection: 'row', alignItems: 'center' },
  names: { flexShrink: 1 },
  position: { fontWeight: 'bold' },
  location: { fontSize: getResponsiveValue(13), lineHeight: getResponsiveValue(18) },
});
