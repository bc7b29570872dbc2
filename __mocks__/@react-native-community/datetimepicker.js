// The native dialogs and wheels don't exist in tests. Answer them by the functions that they were given:
// the last call of `open`, or the props of the wheel.
export const DateTimePickerAndroid = { open: jest.fn(), dismiss: jest.fn(async () => true) };

export default 'DateTimePicker';
