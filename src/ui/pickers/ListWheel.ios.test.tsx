/*
 * Renders the wheel on its second option, turns it to the first with the native event, and checks
 * what is reported.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { ListWheel } from './ListWheel';

test('reports what it stands on, whatever kind of value that is', () => {
  const onChange = jest.fn();
  const options = [
    { value: undefined, label: 'All' },
    { value: true, label: 'Active' },
  ];
  render(<ListWheel label="Status" options={options} value={true} onChange={onChange} />);
  const wheel = screen.getByLabelText('Status');
  expect(wheel.props.selectedIndex).toBe(1);
  fireEvent(wheel, 'change', { nativeEvent: { newValue: 0, newIndex: 0 } });
  // The event brings only a place, 0. One call with `undefined`, the value there, is expected, not
  // silence.
  expect(onChange.mock.calls).toEqual([[undefined]]);
});
