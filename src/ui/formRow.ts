import { StyleSheet } from 'react-native';
import { getResponsiveValue } from './theme/getResponsiveValue';

/** Of both looks of `FormOption`, a row of a form that opens a picker. */
export type FormOptionProps = {
  label?: string;
  value?: string | null;
  onPress?: () => void;
  disabled?: boolean;
  visible?: boolean;
};

/** Of both looks of `FormSwitch`. */
export type FormSwitchProps = {
  /** The row is drawn only when this is said. */
  visible?: boolean;
  label?: string;
  value?: boolean;
  onChange?: (value: boolean) => void;
  disabled?: boolean;
};

/** The frame of the rows of a form. */
export const formRow = StyleSheet.create({
  row: {
    minHeight: getResponsiveValue(56),
    paddingVertical: getResponsiveValue(8),
    borderBottomWidth: 0.5,
    borderBottomColor: 'rgba(0, 0, 0, 0.2)',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  /** What stands at the right of an option: the label gives way to it. */
  right: { flexDirection: 'row', alignItems: 'center' },
  /** Enlarged, both take as many lines as they need. */
  enlarged: { flexShrink: 1 },
  value: { flexShrink: 1, maxWidth: 200, textAlign: 'right' },
});
