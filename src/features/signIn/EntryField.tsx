/*
 * Gives the sign-in fields their common look and behaviour on top of renderField.
 */
import { StyleSheet } from 'react-native';
import { type FieldProps, renderField } from '#/ui/forms/renderField';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';

type Props = Omit<FieldProps, 'input'> & {
  value?: string;
  onChange: (text: string) => void;
  /** What was typed is on its way and can't be changed. */
  isBusy: boolean;
};

/**
 * The order matters: a caller's props replace the defaults above them, but can't replace editable
 * or input below. The caller's style comes last in its list and so wins over the busy and basic
 * looks.
 */
export const EntryField = ({ value = '', onChange, isBusy, style, ...field }: Props) =>
  renderField({
    autoCapitalize: 'none',
    autoCorrect: false,
    placeholderTextColor: colors.doveGray,
    ...field,
    editable: !isBusy,
    input: { value, onChange },
    style: [styles.field, isBusy && styles.busy, style],
  });

const styles = StyleSheet.create({
  field: {
    minHeight: getResponsiveValue(52),
    marginBottom: getResponsiveValue(16),
    paddingHorizontal: getResponsiveValue(16),
    borderWidth: 1,
    borderColor: colors.grey1,
    borderRadius: getResponsiveValue(4),
    color: colors.black,
    fontSize: getResponsiveValue(17),
  },
  busy: { opacity: 0.6 },
});
