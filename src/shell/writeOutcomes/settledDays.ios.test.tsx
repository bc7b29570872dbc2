/*
 * Checks against the test backend that days which are over or verified survive what the office and
 * substitutes do to a job. In the first table a job is put on four fixed days, a write goes
 * through the real pages, and the fate of each day is read from the backend. In the second,
 * something else happens between opening an absence and saving it: the save has to be refused and
 * change nothing. The backend's records are changed in place, so they must be prepared before a
 * page opens and copied before the write.
 */
import '@shopify/flash-list/jestSetup';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { navigate } from '#/core/routes/navigationRef';
import { inside } from '#/core/routes/openInShell';
import {
  ABSENCE_CREATE_EDIT_FORM_ROUTE,
  ADMIN_ADD_ROUTE,
  ASSIGNMENTS_ROUTE,
  AVAIL_JOB_ROUTE,
  CREATE_ABSENCE_FORM_ROUTE,
  PREARRANGE_SUB_FOR_VACANCY_ROUTE,
  SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS,
  SCHEDULE_ROUTE,
} from '#/core/routes/routeNames';
import { openPageAs } from '#testing/openPageAs';
import { openVacancyForm } from '#testing/openVacancyForm';
import { alice, sara } from '#testing/people';
import { type Backend, startBackend } from '#testing/startPhone';
import { press, pressWhenOpen } from '#testing/testWrites';
import { assign } from '../../../backend/rules/jobs';

/** Today is the second of them. The third one's work is confirmed already. */
const dates = ['2026-03-03', '2026-03-04', '2026-03-05', '2026-03-06'];
/**
 * An index into `dates`: the third day, March 5.
 */
const verified = 2;

interface Day {
  id: string;
  startDate: string;
  /**
   * Date and time in one text: ten characters of date, a separator, then the hour at positions 11
   * and 12. `moveTo` and the comparisons below cut it there.
   */
  startTimeLocal: string;
  endTimeLocal: string;
  /**
   * Null while nobody has the day.
   */
  assignmentId: string | null;
  verifiedAtLocal: string | null;
}
interface Job {
  id: string;
  /**
   * Set if the job stands for an absence, whose days then have to move along with it.
   */
  absenceId?: string;
  details: Day[];
  needsReplacementDetails?: { date: string }[];
}

const moveTo = (startDate: string | undefined, day: Day) => {
  // Replaces the date and keeps the time: moved to 2026-03-03, 2026-02-10T08:00 becomes
  // 2026-03-03T08:00.
  const move = (time: string) => time.replace(/^.{10}/, `${startDate}`);
  const times = { startTimeLocal: move(day.startTimeLocal), endTimeLocal: move(day.endTimeLocal) };
  Object.assign(day, { startDate, ...times });
};

function moveDays({ district }: Backend, job: Job, to: readonly string[]) {
  // Without an absence this is falsy, and the loop below goes through an empty list in its place.
  const absence = job.absenceId && district.get('Absence', job.absenceId);
  for (const [index, startDate] of to.entries()) {
    // Job and absence are matched by position: the second date goes to the second day of both. A
    // day that one of them lacks is skipped.
    for (const { details } of [job, absence || { details: [] }]) if (details[index]) moveTo(startDate, details[index]);
    // If there is no such entry, the date goes into a throwaway object.
    Object.assign(job.needsReplacementDetails?.[index] ?? {}, { date: startDate });
  }
}

/** Gives a job, and the absence that it stands for, these days, and all of them to one substitute. */
function putUnderWay(backend: Backend, job: Job, email?: string) {
  const { district, find } = backend;
  const days = job.details.slice(0, dates.length);
  moveDays(backend, job, dates);
  // Earlier assignments are cleared first, so that all of these days go to the same substitute.
  for (const day of days) day.assignmentId = null;
  // Without an email it is the last substitute of Alice's organisation, whereas the writes below
  // pick the first one that a page offers.
  const substitute = email
    ? find.member(email)
    : district.where('OrgUser', { orgId: find.member(alice).orgId, isReplacementEmployee: true }).at(-1);
  assign(district, job, days, substitute);
  // Done after the assignment, so that the verified day is one that somebody has worked.
  Object.assign(days[verified] ?? {}, { verifiedAtLocal: district.now() });
}

const hasDays = ({ details }: Job) => details.length === dates.length;
/**
 * From position 11 on only the time remains; one distinct value means that all days end at the
 * same hour.
 */
const areAlike = ({ details }: Job) => new Set(details.map(({ endTimeLocal }) => endTimeLocal.slice(11))).size === 1;
/**
 * A vacancy of its own in Alice's organisation, with exactly as many days as `dates` and one
 * common end.
 */
const findVacancy = ({ district, find }: Backend): Job =>
  district
    .where('Vacancy', { orgId: find.member(alice).orgId, isNormalVacancy: true })
    .find((job: Job) => hasDays(job) && areAlike(job));
/**
 * A vacancy that stands for an absence, again with as many days as `dates`, so that the expected
 * lists fit day by day.
 */
const findCover = ({ district }: Backend): Job =>
  district.all('Vacancy').find((job: Job) => job.absenceId && hasDays(job));

/**
 * Alerts don't open in the test; their calls are recorded, and `answer` plays the person who
 * presses a button.
 */
const ask = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
const answer = async (name: string) => {
  // The third argument of `Alert.alert` is the list of buttons.
  const find = () => ask.mock.lastCall?.[2]?.find(({ text }) => text === name);
  // The question may come only after the page has asked the backend, so the button is awaited
  // before it is pressed.
  await waitFor(() => expect(find()).toBeDefined());
  act(() => find()?.onPress?.());
};

const openVacancy = async (backend: Backend, { id }: Job) => {
  await openVacancyForm(id, { backend });
  await screen.findByLabelText('Title');
};
/** On the page of the day that is over. */
const sayWhoWorked = async () => {
  // March 3 is the first of `dates` and lies before today.
  await press(/^Already over/);
  await press(/^Tue, Mar 3/);
  await press(/^Substitute/);
  const [first] = await screen.findAllByRole('button', { name: /Qualified/ });
  fireEvent.press(first as never);
};
const openAbsence = async (backend: Backend, { absenceId }: Job) => {
  const page = inside([CREATE_ABSENCE_FORM_ROUTE, ABSENCE_CREATE_EDIT_FORM_ROUTE], { editingAbsence: absenceId });
  await openPageAs(alice, ADMIN_ADD_ROUTE, page, { backend });
  // The button shows that the saved absence has loaded. This matters in the second table, where
  // the change by somebody else must come after it.
  await screen.findByRole('button', { name: 'Delete absence' });
};

/**
 * "kept" means the same assignment at the same hours; "changed" means the same assignment at other
 * hours.
 */
type Fate = 'kept' | 'open' | 'given to another' | 'changed' | 'gone';

const writes: Record<
  string,
  {
    find: (backend: Backend) => Job;
    /**
     * The email of the person who gets the days beforehand. It is needed where a substitute acts,
     * as she can only give back what is hers.
     */
    taker?: string;
    write: (backend: Backend, job: Job) => Promise<void>;
    /**
     * One for each of `dates`, in their order.
     */
    fates: Fate[];
  }
> = {
  'the office gives a vacancy to another substitute': {
    find: findVacancy,
    write: async (backend, job) => {
      await openVacancy(backend, job);
      // Today's assignment opens the page, yet the day to come is expected to change hands with
      // it, while the past day and the verified one stay.
      const { assignmentId } = job.details[1] as Day;
      act(() => navigate(PREARRANGE_SUB_FOR_VACANCY_ROUTE, { vacancyId: job.id, assignmentId: `${assignmentId}` }));
      const [first] = await screen.findAllByRole('button', { name: /Qualified/ });
      fireEvent.press(first as never);
      await answer('Assign');
    },
    fates: ['kept', 'given to another', 'kept', 'given to another'],
  },
  'the office says that another substitute worked on a day that is over': {
    find: findVacancy,
    write: async (backend, job) => {
      await openVacancy(backend, job);
      await sayWhoWorked();
      await answer('Assign');
    },
    fates: ['given to another', 'kept', 'kept', 'kept'],
  },
  'the office says who worked on a day that nobody had': {
    find: findVacancy,
    write: async (backend, job) => {
      // `putUnderWay` has given out all days, so the past one is opened again before the page
      // loads. Nobody is replaced then, and no "Assign" has to be answered.
      Object.assign(job.details[0] ?? {}, { assignmentId: null });
      await openVacancy(backend, job);
      await sayWhoWorked();
    },
    fates: ['given to another', 'kept', 'kept', 'kept'],
  },
  'the office takes the substitute off a vacancy': {
    find: findVacancy,
    write: async (backend, job) => {
      await openVacancy(backend, job);
      await press('Show actions');
      await press('Remove');
      await press('Yes, cancel');
    },
    fates: ['kept', 'open', 'kept', 'open'],
  },
  'the office gives all days of a vacancy other hours': {
    find: findVacancy,
    write: async (backend, job) => {
      await openVacancy(backend, job);
      await press(/^Time/);
      // Picks other hours through the picker's own event, for all days at once. Only today and the
      // day to come may take them.
      fireEvent(screen.getByLabelText('Time', { hidden: true }), 'valueChange', 2);
      fireEvent.press(screen.getByText('Done', { hidden: true }));
      await pressWhenOpen('Save');
    },
    fates: ['kept', 'changed', 'kept', 'changed'],
  },
  'the office deletes a vacancy from today on': {
    find: findVacancy,
    write: async (backend, job) => {
      await openVacancy(backend, job);
      await press('Delete');
      // The question about a vacancy is an alert and goes through `answer`; the one about an
      // absence, further down, is on the page and is pressed there.
      await answer('Yes, from today on');
    },
    fates: ['kept', 'gone', 'kept', 'gone'],
  },
  'the office deletes an absence from today on': {
    find: findCover,
    write: async (backend, job) => {
      await openAbsence(backend, job);
      await press('Delete absence');
      await press('Yes, from today on');
    },
    fates: ['kept', 'gone', 'kept', 'gone'],
  },
  'a substitute gives back a job on its page': {
    find: findVacancy,
    taker: sara,
    write: async (backend, { id: vacancyId }) => {
      const params = { vacancyId, isPartiallyAvailable: true };
      await openPageAs(sara, ASSIGNMENTS_ROUTE, { screen: AVAIL_JOB_ROUTE, initial: false, params }, { backend });
      await press('Cancel');
      await press('Yes, cancel');
    },
    fates: ['kept', 'open', 'kept', 'open'],
  },
  'a substitute gives back a job where single days can’t be': {
    find: findVacancy,
    taker: sara,
    write: async (backend, { details: [day] }) => {
      const params = { assignmentId: `${day?.assignmentId}` };
      const page = { screen: SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS, initial: false, params } as const;
      // Opened with an empty list of permissions, unlike the case before. The first day's
      // assignment leads to the page, though that day is over and has to stay.
      await openPageAs(sara, SCHEDULE_ROUTE, page, { backend, permissions: [] });
      await press('Cancel');
      await press('Yes, cancel');
    },
    fates: ['kept', 'open', 'kept', 'open'],
  },
};

/** What has become of the day that is over, today's, the one that is verified and the one that is to come. */
test.each(Object.entries(writes))('%s', async (_, { find, taker, write, fates }) => {
  const backend = startBackend();
  const job = find(backend);
  putUnderWay(backend, job, taker);
  // Copies, because the backend may change the job's own days in place; compared with themselves,
  // they would all seem kept.
  const before = job.details.map((day) => ({ ...day }));
  await write(backend, job);

  const fateOf = (day: Day): Fate => {
    // Looked up anew by id. The checks go from the strongest change to the weakest: a day that is
    // gone has no assignment to compare, and hours matter only if the assignment is still the
    // same.
    const now: Day | undefined = backend.district.get('VacancyDetail', day.id);
    if (!now) return 'gone';
    if (!now.assignmentId) return 'open';
    if (now.assignmentId !== day.assignmentId) return 'given to another';
    return now.endTimeLocal === day.endTimeLocal && now.startTimeLocal === day.startTimeLocal ? 'kept' : 'changed';
  };
  // A write ends with a press, not with the backend's answer, so the fates are awaited.
  await waitFor(() => expect(before.map(fateOf)).toEqual(fates));
});

/**
 * Starts with today, so no day is over; March 9 is the Monday after the weekend.
 */
const comingDates = ['2026-03-04', '2026-03-05', '2026-03-06', '2026-03-09'];
const verify = ({ district }: Backend, { details }: Job) => {
  // Searched by date, since today is the first of `comingDates` but the second of `dates`.
  const day = details.find(({ startDate }) => startDate === district.today);
  Object.assign(day as Day, { verifiedAtLocal: district.now() });
};
const accept = ({ district, find }: Backend, job: Job) => assign(district, job, job.details, find.member(sara));
const halve = async () => {
  await press(/^Time/);
  fireEvent.press(await screen.findByRole('radio', { name: /^Half Day AM/ }));
  await pressWhenOpen('Save changes');
};
/**
 * Returns the write for one of the possible answers, so that the table can name the answer.
 */
const remove = (answerTo: string) => async () => {
  await press('Delete absence');
  await screen.findByText(/^Are you sure/);
  // The row behind the question may read "Yes" as well.
  fireEvent.press(screen.getAllByRole('button', { name: answerTo }).at(-1) as never);
};

/** None of it gives the absence another version. Looked at again, what is meant goes through for the other days. */
test.each([
  ['today’s work is verified while the office halves the absence', comingDates, verify, halve, [15, 11, 11, 11]],
  ['today’s work is verified while the office deletes the absence', comingDates, verify, remove('Yes'), []],
  ['it is verified while the days from today on are deleted', dates, verify, remove('Yes, from today on'), []],
  ['a substitute accepts it while the office deletes the absence', comingDates, accept, remove('Yes'), []],
])('%s', async (_, on, meanwhile, write, hours) => {
  const backend = startBackend();
  const job = findCover(backend);
  moveDays(backend, job, on);
  for (const day of job.details) day.assignmentId = null;
  // Where a substitute accepts the job meanwhile, it must still be open when the page loads. In
  // the other cases Sara has it from the start.
  if (meanwhile !== accept) accept(backend, job);
  await openAbsence(backend, job);
  // Comes after the page has loaded, so the page still shows the absence as it was before.
  meanwhile(backend, job);
  // Copied after the other person's change and before the office's: the refused write must leave
  // that change alone and add nothing.
  const before = structuredClone(job.details);
  await write();
  await screen.findByText(/^Somebody else has changed this absence/);
  expect(job.details).toEqual(before);
  // An empty list stands for the deletions, which end with the refusal.
  if (hours.length === 0) return;
  await press('Close');
  // Saved a second time after the message is closed, the half day goes through. Today's verified
  // work still ends in hour 15, the other three days in hour 11.
  await pressWhenOpen('Save changes');
  // Characters 11 and 12 are the hour: 2026-03-05T11:30 gives 11.
  await waitFor(() => expect(job.details.map(({ endTimeLocal }) => Number(endTimeLocal.slice(11, 13)))).toEqual(hours));
});
