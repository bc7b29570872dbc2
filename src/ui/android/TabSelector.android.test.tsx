/*
 * Renders the tabs against a store whose user holds a single permission, and checks which tabs
 * appear, which is selected and what `onChange` receives.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { PermissionEnum } from '#/core/api/schema.generated';
import { startPhone } from '#testing/startPhone';
import { TabSelector } from './TabSelector';

/**
 * The first option asks for no permission, and its null value shows that null is reported like
 * other values.
 */
const options = [
  { value: null, label: 'All' },
  { value: 'admin', label: 'Admins', permission: PermissionEnum.AdminView },
  { value: 'employee', label: 'Employees', permission: PermissionEnum.EmployeeView },
];

/**
 * Whether each shown tab is selected, from left to right.
 */
const tabs = () => screen.getAllByRole('tab').map((tab) => tab.props.accessibilityState.selected);

test('shows the tabs that the person may use, and says which one was pressed', () => {
  const held = { orgId: '1', permissions: [PermissionEnum.EmployeeView], permissionsByRole: [] };
  const user = { userAccess: { permissionsByOrg: [held], isSysAdmin: false }, interfaceType: null };
  const onChange = jest.fn();
  render(
    <Provider store={startPhone({ stored: { user } }).store}>
      <TabSelector options={options} onChange={onChange} />
    </Provider>,
  );
  expect(screen.queryByText('Admins')).not.toBeOnTheScreen();
  // Two entries, as "Admins" was left out. The first tab starts selected without a call to
  // `onChange`.
  expect(tabs()).toEqual([true, false]);
  expect(onChange).not.toHaveBeenCalled();

  fireEvent.press(screen.getByText('Employees'));
  fireEvent.press(screen.getByText('All'));
  fireEvent.press(screen.getByText('Employees'));
  expect(tabs()).toEqual([false, true]);
  expect(onChange.mock.calls).toEqual([['employee'], [null], ['employee']]);
});
