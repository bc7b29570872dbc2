/*
 * Runs the same three tests in both looks by passing `look` to each component, so neither depends
 * on the platform under test. The table supplies the look and the text by which an option without
 * a value is found.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { Button } from '../Button';
import { FormOption } from './FormOption';
import { FormSwitch } from './FormSwitch';

// `as const` keeps the looks as literal types; as plain strings they wouldn't fit the `look` prop.
describe.each([
  ['ios', 'Select...'],
  ['android', 'School'],
] as const)('in the %s look', (look, emptyOption) => {
  test('a busy button still answers, a disabled one does not', () => {
    const onPress = jest.fn();
    // `loading` must only mark the button as busy, not block it.
    const { rerender } = render(<Button look={look} label="Save" loading onPress={onPress} />);
    fireEvent.press(screen.getByRole('button', { name: 'Save', busy: true }));
    expect(onPress).toHaveBeenCalledTimes(1);
    rerender(<Button look={look} label="Save" disabled onPress={onPress} />);
    fireEvent.press(screen.getByRole('button', { name: 'Save', disabled: true }));
    expect(onPress).toHaveBeenCalledTimes(1);
  });

  test('a button has the height that a screen gives it, and grows with its text', () => {
    render(<Button look={look} label="Save" style={{ height: 30 }} />);
    // Styles may come as nested lists, and flattening shows what finally applies.
    const { height, minHeight } = StyleSheet.flatten(screen.getByRole('button').props.style);
    expect([height, minHeight]).toEqual([undefined, 30]);
  });

  test('an option shows unless it is hidden, a switch only when it is wanted', () => {
    render(
      <>
        <FormOption look={look} label="School" />
        <FormOption look={look} label="Hidden" visible={false} />
        <FormSwitch look={look} label="Unwanted" />
        <FormSwitch look={look} label="Replace me" visible />
      </>,
    );
    expect(screen.getAllByRole('button').length).toBe(1);
    // Without a value, the iOS row shows "Select..." beside its label, while the Android row has
    // only the label to go by.
    screen.getByRole('button', { name: emptyOption });
    screen.getByLabelText('Replace me');
    // The `query` form returns null for a missing element, where `get` would throw before the
    // assertion.
    expect(screen.queryByLabelText('Unwanted')).not.toBeOnTheScreen();
  });
});
