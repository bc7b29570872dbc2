/*
 * Hands a field to `renderField` with its input's focus and blur handlers, and blackens its text
 * while it is active.
 */
import { colors } from '../theme/colors';
import { type FieldProps, renderField } from './renderField';

export const renderEditProfileField = ({ style, ...field }: FieldProps) =>
  renderField({
    ...field,
    onFocus: field.input.onFocus,
    onBlur: field.input.onBlur,
    style: [style, field.meta?.active && { color: colors.black }],
  });
