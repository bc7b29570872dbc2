import { StyleSheet, View } from 'react-native';
import { t } from '#/core/text';
import { formRow } from '../forms/formRow';
import { Touchable } from '../Touchable';
import { colorsV2 } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { SIDE_PADDING_ANDROID } from '../theme/sizes';
import { useTextGrowth } from '../useTextGrowth';
import { AbsenceNextArrow } from './AbsenceNextArrow';
import { AbsenceTypography } from './AbsenceTypography';
import { RowMessage } from './RowMessage';

/** What marks a row as wrong: its colour, or also a message under it. */
export type RowError = { type: 'anonymous' } | { type: 'message'; message: string };

type Props = {
  label: string;
  value?: string | null;
  onPress?: () => void;
  disabled?: boolean;
  visible?: boolean;
  subItem?: boolean;
  withoutPadding?: boolean;
  error?: RowError | null;
};

/** A row of a form that opens a picker or a page. */
export const AbsenceFormOption = ({
  label,
  value,
  onPress,
  disabled = false,
  visible = true,
  subItem = false,
  withoutPadding = false,
  error,
}: Props) => {
  const isEnlarged = useTextGrowth() > 1;
  if (!visible) return null;
  const isWrong = Boolean(error);
  // A colour can't be heard, and not everybody sees it.
  const warning = error?.type === 'anonymous' ? t('Please check') : undefined;
  return (
    <Touchable
      accessibilityRole="button"
      accessibilityLabel={warning && [label, value, warning].filter(Boolean).join(', ')}
      disabled={disabled}
      onPress={() => onPress?.()}
      style={[styles.row, !withoutPadding && styles.padded, subItem && styles.indented]}
    >
      {/* Neither the label nor a short value is ever cut: what doesn't fit beside the label stands below it. */}
      <View style={[styles.line, formRow.enlarged]}>
        <AbsenceTypography variant={subItem ? 'mainText' : 'bold'} error={isWrong} style={styles.label}>
          {label}
        </AbsenceTypography>
        <View style={[formRow.right, formRow.enlargedRight]}>
          <AbsenceTypography
            variant="mainText"
            error={isWrong}
            numberOfLines={3}
            style={[formRow.value, isEnlarged && formRow.enlargedValue]}
          >
            {value || warning}
          </AbsenceTypography>
          <AbsenceNextArrow disabled={disabled} error={isWrong} />
        </View>
      </View>
      {error?.type === 'message' && <RowMessage message={error.message} />}
    </Touchable>
  );
};

const styles = StyleSheet.create({
  row: { borderBottomWidth: 1.5, borderBottomColor: colorsV2.gray20 },
  padded: { paddingHorizontal: SIDE_PADDING_ANDROID },
  indented: { paddingLeft: 2 * SIDE_PADDING_ANDROID },
  line: {
    minHeight: getResponsiveValue(56),
    paddingVertical: 4,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  label: { flexShrink: 1, marginRight: 8 },
});
