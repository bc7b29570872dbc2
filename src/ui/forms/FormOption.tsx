import { StyleSheet, Text, View } from 'react-native';
import { type Look, look as ownLook } from '#/core/platform';
import { t } from '#/core/text';
import { Touchable } from '../Touchable';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '../theme/MaterialIcon';
import { SIDE_PADDING_ANDROID, SIDE_PADDING_IOS } from '../theme/sizes';
import { useTextGrowth } from '../useTextGrowth';
import { formRow } from './formRow';

type Props = {
  label?: string;
  value?: string | null;
  /** How many lines the value may take; at 0 it is never cut. */
  valueLines?: number;
  onPress?: () => void;
  disabled?: boolean;
  visible?: boolean;
  /** Of a row that shows others below it: whether it does. */
  isExpanded?: boolean;
  /** Some pages have the other look's rows. */
  look?: Look;
};

/** A row of a form that opens a picker or a page. */
export const FormOption = ({
  label,
  value,
  valueLines = 1,
  onPress,
  disabled = false,
  visible = true,
  isExpanded,
  look = ownLook,
}: Props) => {
  const isEnlarged = useTextGrowth() > 1;
  if (!visible) return null;
  const { row, text, label: labelStyle, disabledValue, chevronSize, chevron } = looks[look];
  return (
    <Touchable
      accessibilityRole="button"
      aria-expanded={isExpanded}
      disabled={disabled}
      onPress={() => onPress?.()}
      style={[formRow.row, isEnlarged && formRow.enlarged, row]}
    >
      <Text numberOfLines={isEnlarged ? undefined : 1} style={[text, labelStyle]}>
        {label}
      </Text>
      {/* The label says what the row is for: a long value gives way to it. */}
      <View style={[formRow.right, formRow.enlargedRight]}>
        <Text
          numberOfLines={isEnlarged ? undefined : valueLines}
          style={[formRow.value, isEnlarged && formRow.enlargedValue, text, disabled && disabledValue]}
        >
          {value || (look === 'ios' && `${t('select')}...`)}
        </Text>
        <MaterialIcon
          set={MATERIAL_ICON_SET}
          name="chevron-right"
          color={colors.grey3}
          size={chevronSize}
          style={[chevron, isExpanded && down, disabled && hidden]}
        />
      </View>
    </Touchable>
  );
};

/** Keeps its room, so that the values of all rows end at the same place. */
const hidden = { opacity: 0 };
const down = { transform: [{ rotate: '90deg' }] };

const looks = {
  ios: {
    chevronSize: 28,
    ...StyleSheet.create({
      row: { paddingLeft: SIDE_PADDING_IOS, paddingRight: getResponsiveValue(10) },
      text: { fontSize: getResponsiveValue(17), lineHeight: getResponsiveValue(22), letterSpacing: -0.41 },
      label: { flexShrink: 0, maxWidth: '70%', marginRight: SIDE_PADDING_IOS, fontWeight: '600' },
      disabledValue: { opacity: 0.5 },
      chevron: { marginLeft: getResponsiveValue(5), marginBottom: getResponsiveValue(-2) },
    }),
  },
  android: {
    chevronSize: getResponsiveValue(24),
    ...StyleSheet.create({
      row: { paddingHorizontal: SIDE_PADDING_ANDROID },
      text: { fontSize: getResponsiveValue(16), lineHeight: getResponsiveValue(24) },
      label: { flexShrink: 0, maxWidth: '70%', marginRight: SIDE_PADDING_ANDROID, fontWeight: 'bold' },
      disabledValue: {},
      chevron: {
        marginLeft: getResponsiveValue(10),
        marginRight: getResponsiveValue(-4),
        marginBottom: getResponsiveValue(-2),
        transform: [{ rotate: '-90deg' }],
      },
    }),
  },
};
