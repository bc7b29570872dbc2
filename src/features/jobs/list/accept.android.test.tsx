import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { AVAIL_JOB_LIST_ROUTE } from '#/core/routes/routeNames';
import { openList } from './openList';

jest.setTimeout(20_000);
// The list draws more rows by itself.
beforeEach(() => jest.spyOn(console, 'error').mockImplementation(() => {}));

const chooseForFirst = (action: string) => {
  fireEvent.press(screen.getAllByRole('button', { name: 'More options' })[0] as never);
  fireEvent.press(screen.getByText(action));
};

test('a whole job is accepted from its menu, once; when somebody else was first, the list says so', async () => {
  const { backend, askedFor, route } = openList();
  await screen.findByText('No filters applied');
  const menus = () => screen.getAllByRole('button', { name: 'More options' }).length;
  const allMenus = menus();
  chooseForFirst('Accept');
  expect(menus()).toBe(allMenus - 1);
  await screen.findByText('It’s all yours!');
  const [accepted, ...others] = askedFor('AcceptVacancy') as { vacancyAccept: { vacancyId: string } }[];
  expect(others).toHaveLength(0);
  const [assignment] = backend.district.where('Assignment', { vacancyId: accepted?.vacancyAccept.vacancyId });
  // For the phone's calendar.
  await waitFor(() => expect(askedFor('GetSpecificAssignment')).toMatchObject([{ assignmentId: assignment.id }]));
  fireEvent.press(screen.getByText('Ok'));
  await waitFor(() => expect(screen.queryByText('It’s all yours!')).toBeNull());

  for (const { id } of backend.district.all('Vacancy')) backend.control({ takeJob: id });
  chooseForFirst('Accept');
  await screen.findByText('We’re sorry, this assignment is no longer available');
  fireEvent.press(screen.getByText('Ok'));
  await waitFor(() => expect(screen.queryByText(/We’re sorry/)).toBeNull());
  expect(route()?.name).toBe(AVAIL_JOB_LIST_ROUTE);
});
