import type { Ref } from 'react';
import { TextInput, type TextInputProps } from 'react-native';

/** What a form hands to the function that draws one of its fields; the rest is what the screen gave the field. */
export type FieldProps = Omit<TextInputProps, 'value' | 'onChange' | 'onChangeText'> & {
  input: { value: string; onChange: (text: string) => void; onFocus?: () => void; onBlur?: () => void };
  meta?: { active?: boolean };
  inputRef?: Ref<TextInput>;
};

export const renderField = ({ input, meta, inputRef, ...rest }: FieldProps) => (
  <TextInput
    ref={inputRef}
    accessibilityLabel={rest.placeholder}
    {...rest}
    value={input.value}
    onChangeText={input.onChange}
  />
);
