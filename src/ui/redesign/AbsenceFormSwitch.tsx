/*
 * Draws a label with a live toggle or a plain answer at the other end, and a message below when
 * there is an error text. The row keeps no state: `value` comes from the caller, and a change goes
 * back through `onChange`. The underline belongs to the outer view, so a message stands above it.
 */
import { StyleSheet, View } from 'react-native';
import { t } from '#/core/text';
import { FormToggle } from '../forms/FormToggle';
import { colorsV2 } from '../theme/colors';
import { SIDE_PADDING_IOS } from '../theme/sizes';
import { AbsenceTypography } from './AbsenceTypography';
import { RowMessage } from './RowMessage';

type Props = {
  label: string;
  value: boolean;
  onChange: (value: boolean) => void;
  visible?: boolean;
  /** The head of a group stands without a line under it. */
  header?: boolean;
  /**
   * Indents the line and takes the bold off the label; the message keeps the row's own padding.
   */
  subItem?: boolean;
  /**
   * Puts text in place of the toggle, so the row can no longer call `onChange`.
   */
  disabled?: boolean;
  /**
   * Null, undefined and an empty text all show no message.
   */
  errorMsg?: string | null;
};

/** A row of a form with a switch, or with "Yes" or "No" where nothing can be changed. */
export const AbsenceFormSwitch = ({
  label,
  value,
  onChange,
  visible = true,
  header = false,
  subItem = false,
  disabled = false,
  errorMsg,
}: Props) => {
  if (!visible) return null;
  return (
    <View style={[styles.row, !header && styles.underlined]}>
      <View style={[styles.line, subItem && styles.indented]}>
        <AbsenceTypography variant={subItem ? 'mainText' : 'bold'} style={styles.label}>
          {label}
        </AbsenceTypography>
        {disabled ? (
          <AbsenceTypography variant="mainText" numberOfLines={1} style={styles.answer}>
            {value ? t('Yes') : t('No')}
          </AbsenceTypography>
        ) : (
          <FormToggle
            label={label}
            value={value}
            onChange={onChange}
            onColor={colorsV2.blue100}
            offColor={colorsV2.deepBlue20}
            style={styles.switch}
          />
        )}
      </View>
      {errorMsg ? <RowMessage message={errorMsg} /> : null}
    </View>
  );
};

/**
 * The indent adds to the row's padding, so a sub-item's label starts three side paddings in.
 */
const styles = StyleSheet.create({
  row: { paddingHorizontal: SIDE_PADDING_IOS },
  underlined: { borderBottomWidth: 1.5, borderBottomColor: colorsV2.gray20 },
  line: {
    minHeight: 56,
    paddingVertical: 4,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  indented: { paddingLeft: 2 * SIDE_PADDING_IOS },
  label: { flexShrink: 1, marginRight: 10 },
  answer: { flexShrink: 0 },
  switch: { transform: [{ scaleX: 0.95 }, { scaleY: 0.87 }] },
});
