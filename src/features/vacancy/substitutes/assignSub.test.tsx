/*
 * Opens the filter page as an administrator and as an employee, to check what each may choose and
 * how a choice reaches the store. The two tests share nothing but the route parameters.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { ADMIN_ADD_ROUTE, ASSIGN_SUB_FILTERS_ROUTE, EMPLOYEE_ABSENCE_ROUTE } from '#/core/routes/routeNames';
import { openPageAs } from '#testing/openPageAs';
import { alice, tom } from '#testing/people';

const filters = { screen: ASSIGN_SUB_FILTERS_ROUTE } as const;

test('an administrator’s choices are kept beside each other', async () => {
  const { store } = await openPageAs(alice, ADMIN_ADD_ROUTE, filters);
  await screen.findByText('Yes (incl. conflicts)');
  fireEvent(screen.getByLabelText('Favorites only'), 'valueChange', true);
  // The reducer replaces the filters whole, so this would fail if the switch sent only its own
  // key. The other two values are the initial ones.
  expect(store.getState().assignSub.filters).toEqual({
    AVAILABLE: { id: 'MINOR_CONFLICT', name: 'Yes (incl. conflicts)' },
    QUALIFIED: { id: 'NOT_QUALIFIED', name: 'Show All' },
    FAVORITES: true,
  });
});

test('an employee can only choose favorites', async () => {
  await openPageAs(tom, EMPLOYEE_ABSENCE_ROUTE, filters);
  await screen.findByLabelText('Favorites only');
  expect(screen.queryByText('Available')).not.toBeOnTheScreen();
});
