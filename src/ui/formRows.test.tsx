/*
 * Runs the same three tests against the iOS and the Android components, which are separate modules
 * with the same props. Each pass of the table hands one set of three to the tests under shared
 * names, so both looks must keep the same behaviour. The one difference allowed for is the text by
 * which an option without a value is found.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { Button as AndroidButton } from './android/Button';
import { FormOption as AndroidFormOption } from './android/FormOption';
import { FormSwitch as AndroidFormSwitch } from './android/FormSwitch';
import { Button } from './ios/Button';
import { FormOption } from './ios/FormOption';
import { FormSwitch } from './ios/FormSwitch';

describe.each([
  ['iOS', { Button, FormOption, FormSwitch }, 'Select...'],
  ['Android', { Button: AndroidButton, FormOption: AndroidFormOption, FormSwitch: AndroidFormSwitch }, 'School'],
])('in the %s look', (_, { Button, FormOption, FormSwitch }, emptyOption) => {
  test('a busy button still answers, a disabled one does not', () => {
    const onPress = jest.fn();
    const { rerender } = render(<Button label="Save" loading onPress={onPress} />);
    fireEvent.press(screen.getByRole('button', { name: 'Save', busy: true }));
    expect(onPress).toHaveBeenCalledTimes(1);
    // The same mock stays in use after the rerender, so a count still at 1 shows that the second
    // press did nothing.
    rerender(<Button label="Save" disabled onPress={onPress} />);
    fireEvent.press(screen.getByRole('button', { name: 'Save', disabled: true }));
    expect(onPress).toHaveBeenCalledTimes(1);
  });

  test('a button has the height that a screen gives it, and grows with its text', () => {
    render(<Button label="Save" style={{ height: 30 }} />);
    // Flattening merges nested styles into one object, where a height of 30 must have become a
    // minimum and no fixed height may be left.
    const { height, minHeight } = StyleSheet.flatten(screen.getByRole('button').props.style);
    expect([height, minHeight]).toEqual([undefined, 30]);
  });

  test('an option shows unless it is hidden, a switch only when it is wanted', () => {
    render(
      <>
        <FormOption label="School" />
        <FormOption label="Hidden" visible={false} />
        <FormSwitch label="Unwanted" />
        <FormSwitch label="Replace me" visible />
      </>,
    );
    // Two options are rendered, so exactly one button means that the hidden one is gone.
    expect(screen.getAllByRole('button')).toHaveLength(1);
    screen.getByRole('button', { name: emptyOption });
    screen.getByLabelText('Replace me');
    expect(screen.queryByLabelText('Unwanted')).toBeNull();
  });
});
