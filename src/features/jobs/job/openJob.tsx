/*
 * Opens the job page for a test, with real navigators and a backend of its own. It searches for a
 * job as the substitute would, prepares the records, and then starts navigation with the job
 * already lying above the list. The other routes show nothing but their names, which is enough to
 * see where a press has led.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { Text } from 'react-native';
import {
  ASSIGNMENTS_ROUTE,
  AVAIL_JOB_LIST_ROUTE,
  AVAIL_JOB_ROUTE,
  AVAIL_JOB_SCHOOL_INFO,
  SCHEDULE_ROUTE,
} from '#/core/routes/routeNames';
import { ask } from '../../../../backend/ask';
import { createBackend } from '../../../../backend/createBackend';
import { loginEmail, now, openPages } from '../openPages';
import { SubJobSearchText } from '../operations.generated';
import { SpecificJob } from './SpecificJob';

type SubJob = { isPartiallyAvailable: boolean; vacancy: { id: string; details: { id: string }[] } };

const Stack = createNativeStackNavigator();
const Page = ({ route }: { route: { name: string } }) => <Text>{route.name}</Text>;

const Jobs = () => (
  <Stack.Navigator screenOptions={{ headerShown: false }}>
    <Stack.Screen name={AVAIL_JOB_LIST_ROUTE} component={Page} />
    <Stack.Screen name={AVAIL_JOB_ROUTE} component={SpecificJob} />
    <Stack.Screen name={AVAIL_JOB_SCHOOL_INFO} component={Page} />
  </Stack.Navigator>
);

const pages = (
  <Stack.Navigator screenOptions={{ headerShown: false }}>
    <Stack.Screen name={ASSIGNMENTS_ROUTE} component={Jobs} />
    <Stack.Screen name={SCHEDULE_ROUTE} component={Page} />
  </Stack.Navigator>
);

/**
 * `control` is handed on to `openPages` unchanged.
 */
interface Options extends Pick<NonNullable<Parameters<typeof openPages>[1]>, 'control'> {
  days: number;
  isPartiallyAvailable?: boolean;
  /** Somebody else has taken it, and this is what the person has said of it. */
  isTaken?: boolean;
  interest?: object;
}

/** For tests: a substitute opens a job of so many days above the list. */
export async function openJob({ days, isPartiallyAvailable = false, isTaken, interest, control }: Options) {
  const backend = createBackend({ now: () => now });
  const { id } = backend.district.where('User', { loginEmail })[0];
  const { data } = await ask(backend, { loginEmail }, SubJobSearchText, { id });
  const results: SubJob[] = data.vacancy.subJobSearch.results;
  // Both must match exactly: a job of 3 days that can't be divided won't do for 3 days with
  // `isPartiallyAvailable`.
  const job = results.find(
    (one) => one.vacancy.details.length === days && one.isPartiallyAvailable === isPartiallyAvailable,
  );
  if (!job) throw new Error('The district has no such job');

  // The search result has no `orgId` in its type, so it is read from the backend's record.
  const { id: vacancyId, orgId } = backend.district.get('Vacancy', job.vacancy.id);
  // Comes after the search, which has to find the job while it is still open, and before the page
  // loads it.
  if (isTaken) backend.control({ takeJob: vacancyId });
  const [member] = backend.district.where('OrgUser', { userId: id, orgId });
  if (interest)
    backend.district.get('Vacancy', vacancyId).interests.push({ id: '1', employeeId: member.id, ...interest });

  const params = { vacancyId, isPartiallyAvailable };
  // The last route is the one in front, so the job is shown and going back leads to the list.
  const state = { routes: [{ name: AVAIL_JOB_LIST_ROUTE }, { name: AVAIL_JOB_ROUTE, params }] };
  const routes = [{ name: ASSIGNMENTS_ROUTE, state }];
  return { job: job.vacancy, ...openPages(pages, { backend, control, routes }) };
}
