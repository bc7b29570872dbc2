/*
 * Tests the way from a job's details to the page of a school, and the choice of a school and the
 * opening of its files in InfoProfile. The first test runs with a real navigator, the second
 * renders the component alone. The device's file functions are replaced, so nothing is downloaded
 * and the second test decides how a download behaves.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Image } from 'react-native';
import { isIos } from '#/core/platform';
import { navigationRef } from '#/core/routes/navigationRef';
import { AVAIL_JOB_ROUTE, AVAIL_JOB_SCHOOL_INFO } from '#/core/routes/routeNames';
import { downloadFile } from '#/device/files';
import type { JobDay } from '../job/details/JobDay';
import { JobDetails } from '../job/details/JobDetails';
import { InfoProfile } from './InfoProfile';
import type { LocationInfoProfile } from './profiles';
import { SchoolInfo } from './SchoolInfo';

// Jest lifts these calls above the imports, so the components load with the replacements already
// in place.
jest.mock('#/device/files', () => ({ askToStoreFiles: async () => true, downloadFile: jest.fn() }));
jest.mock('#/ui/android/PageHeader', () => ({ PageHeader: () => null }));

/**
 * Everything is empty here, and the helpers below fill in only what their test looks at.
 */
const profile = {
  welcomeMessage: null,
  policies: null,
  schoolImageFileUpload: null,
  mapFileUpload: null,
  infoProfileFaqs: null,
  infoProfileContacts: null,
};

/**
 * The rule names its school, so the text on the opened page proves which school it belongs to.
 */
const dayAt = (id: string, locationId: string) =>
  ({
    id,
    location: {
      id: locationId,
      name: `School ${locationId}`,
      infoProfile: { ...profile, policies: `<p>Rule ${locationId}</p>` },
    },
  }) as JobDay;
/**
 * B comes twice and before A: the links must drop the repeat and keep the order of first
 * appearance.
 */
const days = [dayAt('1', 'B'), dayAt('2', 'A'), dayAt('3', 'B')];

const Stack = createNativeStackNavigator();
const Job = () => <JobDetails locationDetails={days} />;

test('a job at two schools has one link to each, which opens what there is to know', () => {
  render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        <Stack.Screen name={AVAIL_JOB_ROUTE} component={Job} />
        <Stack.Screen name={AVAIL_JOB_SCHOOL_INFO} component={SchoolInfo} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  const links = screen.getAllByText(/^School/);
  expect(links.map((link) => link.props.children)).toEqual(['School B', 'School A']);
  // The second link is A, the school of the second day only.
  fireEvent.press(links[1] as never);
  expect(screen.getByText('Rule A')).toBeOnTheScreen();
  expect(screen.getByText('No contacts listed')).toBeOnTheScreen();
});

/**
 * The URL carries the school's id, and the ending of the file name decides between viewer and
 * download.
 */
const school = (locationId: string, fileName: string): LocationInfoProfile => ({
  ...profile,
  locationId,
  locationName: `School ${locationId}`,
  mapFileUpload: { originalFileDownloadUrl: `https://files.test/${locationId}`, uploadedFileName: fileName },
});

test('another school is chosen; its map is downloaded or looked at, whichever it can be', async () => {
  // A promise that never settles keeps the download running, so that the second press below meets
  // a busy link.
  jest.mocked(downloadFile).mockReturnValue(new Promise(() => {}));
  // The null between the schools has to be passed over.
  render(<InfoProfile locationInfoProfiles={[school('A', 'Map.png'), null, school('B', 'MAP.PDF')]} />);
  fireEvent.press(screen.getByText('Campus map'));
  // 'Map.png' does not end in pdf, so it goes to the viewer.
  expect(downloadFile).not.toHaveBeenCalled();
  // The failure is fired by hand; the retry must then mount an image with the same URL.
  fireEvent(screen.UNSAFE_getByType(Image), 'error');
  fireEvent.press(screen.getByText('Try again'));
  expect(screen.UNSAFE_getByType(Image).props.source).toEqual({ uri: 'https://files.test/A' });
  fireEvent.press(screen.getByRole('button', { name: 'Close' }));

  fireEvent.press(screen.getByText('Welcome to School A'));
  // The wheel has an empty option at index 0 and A at 1, so B is 2.
  if (isIos)
    fireEvent(await screen.findByLabelText('Select a school'), 'change', { nativeEvent: { newIndex: 2, newValue: 2 } });
  else fireEvent.press(screen.getByText('School B'));
  expect(screen.getByText('Welcome to School B')).toBeOnTheScreen();
  // The async act lets the awaited steps before the download finish.
  await act(async () => void fireEvent.press(screen.getByText('Campus map')));
  await act(async () => void fireEvent.press(screen.getByText('Campus map')));
  // Two presses, one call. The capital ending still counts as a PDF, and the name is passed on
  // unchanged.
  expect(jest.mocked(downloadFile).mock.calls).toEqual([
    [expect.objectContaining({ url: 'https://files.test/B', fileName: 'MAP.PDF' })],
  ]);
});
