import { ask } from './ask';
import { createBackend } from './createBackend';
import { password, people } from './people';

const graphql = 'http://velmora.test/graphql';
const accept = 'mutation ($job: AcceptVacancyInput!) { vacancy { acceptVacancy(vacancyAccept: $job) { id } } }';
/**
 * The high limit matters where a test expects a job to be gone: on a short page it could be
 * missing merely because it came too late in the list.
 */
const search = `query ($id: ID!) { vacancy { subJobSearch(id: $id, limit: 2000) { results {
  isPartiallyAvailable vacancy { id orgId details { id } } } } } }`;

interface FoundJob {
  isPartiallyAvailable: boolean;
  vacancy: { id: string; orgId: string; details: { id: string }[] };
}

/**
 * Without a zone the time is local: seven in the morning of a Wednesday, wherever the tests run.
 * The dates written out below are chosen around this day.
 */
const backend = createBackend({ now: () => new Date('2026-03-04T07:00:00') });
/**
 * This holds the district of the start. A `reset` by the control would put another in its place,
 * and the lookups here would go on reading the old one.
 */
const { district } = backend;
/**
 * Taken by their order in `people`, with the fourth left out. These are the records themselves, so
 * a field read later shows what a mutation has changed since.
 */
const [admin, employee, substitute, , systemAdmin] = people.map(
  ({ email }) => district.where('User', { loginEmail: email })[0],
);
/**
 * A user has one `OrgUser` record for a district, with an id of its own. Taking a job asks for
 * that id as `employeeId`, while the job search asks for the id of the user.
 */
const memberOf = (user: { id: string }, { orgId }: { orgId: string }) =>
  district.where('OrgUser', { userId: user.id, orgId })[0];

const findJobs = async (): Promise<FoundJob[]> =>
  (await ask(backend, substitute, search, { id: substitute.id })).data.vacancy.subJobSearch.results;
/**
 * Throws when nothing fits, so that a test stops here with a clear reason and not later at a
 * missing field. Without a condition the first open job will do.
 */
async function findJob(isWanted = (_job: FoundJob) => true) {
  const job = (await findJobs()).find(isWanted);
  if (!job) throw new Error('No such job is open.');
  return job.vacancy;
}

test('a substitute takes some days of a job; the others stay open', async () => {
  // The job needs several days. Of days 1, 2 and 3 the first is taken, and 2 and 3 must still be
  // offered; a job of one day would vanish from the search and leave `left` undefined.
  const vacancy = await findJob(({ isPartiallyAvailable }) => isPartiallyAvailable);
  const chosen = vacancy.details.slice(0, 1);

  const { data } = await ask(backend, substitute, accept, {
    job: {
      vacancyId: vacancy.id,
      employeeId: memberOf(substitute, vacancy).id,
      vacancyDetailIds: chosen.map(({ id }) => id),
    },
  });

  const schedule = `query ($id: ID!, $assignmentId: ID!) {
    employee { employeeSpecificAssignment(id: $id, assignmentId: $assignmentId) { id } } }`;
  // `acceptVacancy` answers with the assignment, not with the vacancy, so its id leads to the days
  // that were taken.
  const assignmentId = data.vacancy.acceptVacancy.id;
  const assigned = await ask(backend, substitute, schedule, { id: substitute.id, assignmentId });
  // Both sides hold nothing but ids, so whole lists can be compared: a day too many fails as well
  // as a wrong one.
  expect(assigned.data.employee.employeeSpecificAssignment).toEqual(chosen);
  const left = (await findJobs()).find((result) => result.vacancy.id === vacancy.id);
  expect(left?.vacancy.details).toEqual(vacancy.details.slice(1));
});

test('of two substitutes only the first gets a job', async () => {
  const vacancy = await findJob();
  // The control assigns the open days directly to another substitute of the same district, between
  // the search and the request below, as when somebody else is quicker.
  backend.control({ takeJob: vacancy.id });

  const job = { vacancyId: vacancy.id, employeeId: memberOf(substitute, vacancy).id };
  // Coming too late is no error: the answer is null, and an `errors` key beside it would fail the
  // comparison.
  expect(await ask(backend, substitute, accept, { job })).toEqual({ data: { vacancy: { acceptVacancy: null } } });
  expect((await findJobs()).map((result) => result.vacancy.id)).not.toContain(vacancy.id);
});

// The first trouble makes `fetch` itself throw. The second brings a gateway's HTML page, on which
// `ask` fails because it reads every response as JSON without looking at the status.
test.each([
  ['on its way', {}, 'fetch failed'],
  ['in a gateway', { asPage: true }, 'not valid JSON'],
])('a job whose answer is lost %s is taken all the same', async (_, how, error) => {
  const { id, orgId } = backend.find.openJob(substitute.loginEmail);
  const job = { vacancyId: id, employeeId: memberOf(substitute, { orgId }).id };
  // `accept` has no name of its own. The control finds an operation by its name, so one is put in
  // here.
  const send = () => ask(backend, substitute, accept.replace('mutation', 'mutation AcceptVacancy'), { job });
  // The loss isn't lasting and is over after one operation: the first `send` loses its answer, the
  // second gets it.
  backend.control({ lose: { operation: 'AcceptVacancy', ...how } });
  await expect(send()).rejects.toThrow(error);
  // The app has learned nothing, so the records are asked. The list must have exactly one
  // assignment, which belongs to this substitute.
  expect(district.where('Assignment', { vacancyId: id })).toMatchObject([{ employeeId: job.employeeId }]);
  // Sending again finds the job taken, if only by oneself, and makes no second assignment.
  expect(await send()).toEqual({ data: { vacancy: { acceptVacancy: null } } });
});

test('each stand-in server has records of its own, which bear the same ids', () => {
  // Another hour of the same day: the ids still agree, which lets the test look up one job in both
  // districts.
  const other = createBackend({ now: () => new Date('2026-03-04T21:00:00') });
  const job = other.find.openJob(substitute.loginEmail);
  const [day] = job.details;
  other.district.change(day, { locationId: 'elsewhere' });
  expect(other.district.get('VacancyDetail', day.id).locationId).toBe('elsewhere');
  // Found by its id and not by a search, since a test above may have taken this job here. The list
  // of one entry also demands that the job has a single day.
  expect(district.get('Vacancy', job.id).details).toMatchObject([
    { id: day.id, locationId: expect.not.stringMatching('elsewhere') },
  ]);
});

test('what an employee leaves open, the administrator sees and a substitute takes, who is then free again', async () => {
  const [{ id: employeeId, orgId, positionIds }] = district.where('OrgUser', { userId: employee.id });
  // A Monday in June, months after the backend's today. Later tests take the two days that follow,
  // so that absences of the same employee don't overlap.
  const date = '2026-06-15';
  const [{ id: absenceReasonId }] = district.where('AbsenceReason', { orgId, name: 'Sick leave' });
  // `details` of the vacancy is empty on purpose: the wish says only that the day needs a
  // replacement, and leaves it to the server to work out the hours.
  const wish = {
    orgId,
    employeeId,
    details: [{ date, dayPartId: 'HALF_DAY_MORNING', plannedHoursPositionDetails: [], reasons: [{ absenceReasonId }] }],
    vacancies: [
      { positionId: positionIds[0], details: [], needsReplacementDetails: [{ date, needsReplacement: true }] },
    ],
    payWithPayPeriodIdOverride: false,
    ignoreWarnings: false,
  };
  const create = `mutation ($wish: AbsenceCreateInput!) { absence { create(absence: $wish) {
    id vacancies { id details { startTimeLocal endTimeLocal } } } } }`;
  const report = `query ($orgId: ID!, $date: Date!) { absence { summaryReportByDate(orgId: $orgId, date: $date) {
    details { id state assignment { id rowVersion substituteEmployee { lastName } } } } } }`;
  // The report lists the whole district's absences of that date; this picks the line of one. It
  // asks anew at each call, so the same line can be followed from open to filled and back.
  const lineOf = async (id: string) =>
    (await ask(backend, admin, report, { orgId, date })).data.absence.summaryReportByDate.details.find(
      (line: { id: string }) => line.id === id,
    );

  const { data } = await ask(backend, employee, create, { wish });
  const { id, vacancies } = data.absence.create;
  // Nobody has sent these hours. They follow from the half day in the morning: 08:00 to 11:15.
  expect(vacancies[0].details).toEqual([{ startTimeLocal: `${date}T08:00:00`, endTimeLocal: `${date}T11:15:00` }]);
  expect(await lineOf(id)).toMatchObject({ state: 'Unfilled', assignment: null });
  expect((await findJobs()).map((result) => result.vacancy.id)).toContain(vacancies[0].id);

  // The `orgId` is needed here: the substitute's record must be the one in the district of the
  // absence.
  const [{ id: substituteId }] = district.where('OrgUser', { userId: substitute.id, orgId });
  await ask(backend, substitute, accept, { job: { vacancyId: vacancies[0].id, employeeId: substituteId } });
  // Kept in a variable because cancelling needs the assignment's id and `rowVersion`, which this
  // line of the report brings.
  const filled = await lineOf(id);
  expect(filled).toMatchObject({ state: 'Filled', assignment: { substituteEmployee: { lastName: 'Lindgren' } } });

  const cancel = `mutation ($request: CancelVacancyAssignmentInput!) {
    assignment { cancelAssignment(cancelRequest: $request) { cancelledAtUtc } } }`;
  const { id: assignmentId, rowVersion } = filled.assignment;
  await ask(backend, substitute, cancel, { request: { assignmentId, rowVersion } });
  // The same line as before the job was taken: the absence stays, and only its assignment is gone.
  expect(await lineOf(id)).toMatchObject({ state: 'Unfilled', assignment: null });
});

test('whether a substitute fits a job depends on what it asks for and on its school', async () => {
  const { id: employeeId, orgId } = district.where('OrgUser', { userId: substitute.id })[0];
  // The draft names no school, just a kind of position, and the answer is narrowed to people who
  // are not qualified. The alias `found` gives this query and the one below the same shape.
  const forDraft = `query ($orgId: ID!, $job: VacancyCreateInput) { vacancy {
    found: replacementEmployeesForVacancy(orgId: $orgId, vacancy: $job, qualified: [NOT_QUALIFIED]) { totalCount } } }`;
  const countUnqualified = async (name: string) => {
    const [{ id: positionTypeId }] = district.where('PositionType', { orgId, name });
    const { data } = await ask(backend, admin, forDraft, { orgId, job: { orgId, positionTypeId } });
    return data.vacancy.found.totalCount;
  };
  expect(await countUnqualified('Elementary teacher')).toBe(0);
  // Guards the zero above: the same filter does find people when the position asks for more.
  expect(await countUnqualified('Music teacher')).toBeGreaterThan(0);

  // Here the job names a position, through which the server knows the school and with it the
  // substitute's preference.
  const forAbsence = `query ($orgId: ID!, $job: AbsenceVacancyInput) { absence {
    found: replacementEmployeesForVacancy(orgId: $orgId, vacancy: $job) {
      results { employeeId subLocationPreferenceId } } } }`;
  const preferenceAt = async (name: string) => {
    const [{ id: locationId }] = district.where('Location', { orgId, name });
    // Goes from the school's name to a position whose first location it is. A school without one
    // makes the test fail here.
    const { id: positionId } = district.where('Position', { orgId }).find((one) => one.locationIds[0] === locationId);
    const job = { positionId, details: [], needsReplacementDetails: [] };
    const { results } = (await ask(backend, admin, forAbsence, { orgId, job })).data.absence.found;
    // Reading the field of the found entry also proves that the substitute is in the list, even
    // for a school that is hidden.
    return results.find((one: { employeeId: string }) => one.employeeId === employeeId).subLocationPreferenceId;
  };
  expect(await preferenceAt('Oak Street School')).toBe('FAVORITE');
  expect(await preferenceAt('Maple Grove School')).toBe('HIDDEN');
  // INVALID is the value for a school about which the substitute has stated no preference.
  expect(await preferenceAt('Stone Bridge School')).toBe('INVALID');
});

test('a change to a record that somebody else has changed is refused, with a reason that the app can show', async () => {
  const update = 'mutation ($user: UserUpdateInput!) { user { update(user: $user) { rowVersion } } }';
  // The version is copied before the first update. Sent once more below, it is out of date, just
  // as if two people had opened the same form.
  const user = { id: admin.id, rowVersion: admin.rowVersion, firstName: 'Alicia' };
  expect((await ask(backend, admin, update, { user })).errors).toBeUndefined();

  const { errors } = await ask(backend, admin, update, { user: { ...user, firstName: 'Alina' } });
  expect(errors[0].extensions.data).toMatchObject({ code: 'RowVersionMismatch', severity: 'Error' });
  // `admin` is the live record: the first name went in, and the refused one left no trace.
  expect(admin.firstName).toBe('Alicia');
});

test('a warning can be overridden, an error can not', async () => {
  const [{ id: employeeId, orgId }] = district.where('OrgUser', { userId: employee.id });
  const [{ id: absenceReasonId }] = district.where('AbsenceReason', { orgId, name: 'Sick leave' });
  // Times are seconds since midnight: 6 * 3600 = 21600 is six o'clock, two hours before the
  // employee's day begins at eight.
  const early = { date: '2026-06-16', dayPartId: 'HOURLY', startTime: 6 * 3600, endTime: 9 * 3600 };
  const absence = {
    orgId,
    employeeId,
    details: [{ ...early, plannedHoursPositionDetails: [], reasons: [{ absenceReasonId }] }],
    vacancies: [],
    payWithPayPeriodIdOverride: false,
  };
  const create = 'mutation ($absence: AbsenceCreateInput!) { absence { create(absence: $absence) { id } } }';

  // Gives the absence that was created, or else the data of the errors. A refused mutation leaves
  // `create` null, which is what `??` turns on.
  const askFor = async (ignoreWarnings: boolean) => {
    const { data, errors = [] } = await ask(backend, employee, create, { absence: { ...absence, ignoreWarnings } });
    return data.absence.create ?? errors.map((error: { extensions: { data: object } }) => error.extensions.data);
  };

  expect(await askFor(false)).toMatchObject([{ code: 'AbsenceStartsBeforeWorkday', severity: 'Warning' }]);
  expect(await askFor(true)).toEqual({ id: expect.any(String) });
  // The order of the calls counts. The second one has created the absence, so the third, with the
  // same hours, overlaps it. The warning is told again beside the error, although warnings were to
  // be ignored: several faults come back as several errors.
  expect(await askFor(true)).toMatchObject([
    { code: 'OverlappingDetails', severity: 'Error' },
    { severity: 'Warning' },
  ]);
});

test('only a system administrator acts as somebody else, and is still known', async () => {
  const me = '{ userAccess { me { isSystemAdministrator user { id } actualUser { id } } } }';
  const acting = { vmActingUserId: substitute.id };

  // `user` is the one acted for, `actualUser` the owner of the token. The rights are those of the
  // first, so an administrator who acts as a substitute is none for that time.
  expect((await ask(backend, systemAdmin, me, {}, acting)).data.userAccess.me).toEqual({
    isSystemAdministrator: false,
    user: { id: substitute.id },
    actualUser: { id: systemAdmin.id },
  });
  // Refused before anything is executed, hence no `data` key at all.
  expect(await ask(backend, admin, me, {}, acting)).toEqual({ errors: [expect.anything()] });
});

test('nobody takes a job for somebody else', async () => {
  const vacancy = await findJob();
  // The id belongs to the substitute, but the request below carries the employee's token.
  const job = { vacancyId: vacancy.id, employeeId: memberOf(substitute, vacancy).id };
  expect((await ask(backend, employee, accept, { job })).errors[0].extensions.data.code).toBe('NotAllowed');
});

test('an expired or a forged token is told in the words on which the app signs out; a refresh brings a new one', async () => {
  // `ask` signs in anew for each request. Here the token itself is tried, so the request is put
  // together by hand.
  const askAs = async (token: string) => {
    const init = {
      method: 'POST',
      headers: { authorization: `Bearer ${token}` },
      body: '{"query":"{ userAccess { me { id } } }"}',
    };
    return (await backend.fetch(graphql, init)).json();
  };
  const strangers = {
    errors: [
      {
        message:
          'GraphQL.Validation.ValidationError: You are not authorized to run this query.\nCaller is not authenticated',
      },
    ],
  };
  // With a lifetime of minus one second a token has expired as soon as it is given out, and the
  // test needn't wait. The refresh token that comes with it still works.
  backend.control({ tokenSeconds: -1 });
  const { access_token: expired, refresh_token } = backend.signIn(admin.loginEmail);
  expect(await askAs(expired)).toEqual(strangers);

  // Has to come before the refresh, or the new access token would be expired as well. The lifetime
  // stays at 60 seconds for the tests below.
  backend.control({ tokenSeconds: 60 });
  const renewed = await backend.fetch('http://velmora.test/oauth2/token?', {
    method: 'POST',
    headers: { 'content-type': 'application/x-www-form-urlencoded' },
    body: new URLSearchParams({ grant_type: 'refresh_token', refresh_token }).toString(),
  });
  const { access_token: token } = await renewed.json();
  expect(await askAs(token)).toEqual({ data: { userAccess: { me: { id: admin.id } } } });
  const [head, , signature] = token.split('.');
  expect(await askAs(`${head}.${expired.split('.')[1]}.${signature}`)).toEqual(strangers);
});

test('one signs in with a password, or with a code that the browser brings back', async () => {
  // The service takes its parameters in two ways: as a form in the body for a password, or in the
  // address with an empty JSON body for a code.
  const askToken = async (query: string, form?: Record<string, string>) => {
    const headers = { 'content-type': form ? 'application/x-www-form-urlencoded' : 'application/json' };
    const body = form ? new URLSearchParams(form).toString() : '{}';
    return (await backend.fetch(`http://velmora.test/oauth2/token?${query}`, { method: 'POST', headers, body })).json();
  };
  const username = admin.loginEmail;
  const form = { grant_type: 'password', username, password };
  expect(await askToken('', form)).toMatchObject({ userId: admin.id });
  expect(await askToken('', { ...form, password: 'wrong' })).toMatchObject({
    error_description: 'The user credentials are invalid.',
  });

  const target = 'redirect_uri=velmora%3A%2F%2Fsigned-in&state=7';
  const page = await backend.fetch(`http://velmora.test/oauth2/authorize?${target}&email=${username}`);
  // The answer redirects the browser to the app. If the header is missing, `new URL('')` throws,
  // and the test ends here.
  const back = new URL(page.headers.get('location') ?? '');
  // The scheme shows that the redirect leads into the app, and `state` has to come back unchanged,
  // since a client tells by it which sign-in is answered.
  expect([back.protocol, back.searchParams.get('state')]).toEqual(['velmora:', '7']);
  const exchange = `grant_type=authorization_code&code=${back.searchParams.get('code')}`;
  expect(await askToken(exchange)).toMatchObject({ userId: admin.id });
  // A code is good for one exchange. The second brings `generalErrors`, another shape than the
  // `error_description` of a wrong password.
  expect(await askToken(exchange)).toMatchObject({ generalErrors: [{ message: expect.anything() }] });
});

test('a picture that is uploaded is the one that is shown', async () => {
  const form = new FormData();
  form.append('userId', admin.id);
  form.append('file', new File(['picture'], 'me.png', { type: 'image/png' }));
  // No content type is given: for a `FormData` body the request sets it itself, with the boundary
  // between the parts. One written by hand would lack that boundary.
  const headers = { authorization: `Bearer ${backend.signIn(admin.loginEmail).access_token}` };
  await backend.fetch('http://velmora.test/api/AvatarUpload', { method: 'POST', headers, body: form });

  const query = 'query ($id: ID!) { user { byId(id: $id) { avatar { originalFileDownloadUrl } } } }';
  const { data } = await ask(backend, admin, query, { id: admin.id });
  // The address comes from the record, and is opened without a token: files are served before
  // anybody is identified.
  const picture = await backend.fetch(data.user.byId.avatar.originalFileDownloadUrl);
  expect(await picture.text()).toBe('picture');
});

test('an update keeps what it leaves out, and submits anew what was denied', async () => {
  const [{ id: employeeId, orgId, positionIds }] = district.where('OrgUser', { userId: employee.id });
  const [{ id: absenceReasonId }] = district.where('AbsenceReason', { orgId, name: 'Personal day' });
  const [payCode] = district.where('PayCode', { orgId, name: 'Long-term rate' });
  const date = '2026-06-17';
  const shift = { date, startTime: 8 * 3600, endTime: 15 * 3600 };
  // Both requests share everything but the days of the vacancy, so the day's fields are the only
  // content that differs between creating and updating.
  const wish = (details: object[]) => ({
    details: [{ date, dayPartId: 'FULL_DAY', plannedHoursPositionDetails: [], reasons: [{ absenceReasonId }] }],
    vacancies: [{ positionId: positionIds[0], details, needsReplacementDetails: [{ date, needsReplacement: true }] }],
    payWithPayPeriodIdOverride: false,
    ignoreWarnings: false,
  });
  const answer = '{ id rowVersion approvalStatus approvalState { id } vacancies { details { id payCodeId } } }';
  const create = `mutation ($wish: AbsenceCreateInput!) { absence { create(absence: $wish) ${answer} } }`;
  const update = `mutation ($wish: AbsenceUpdateInput!) { absence { update(absence: $wish) ${answer} } }`;
  const deny = 'mutation ($state: ApprovalStateUpdateInput!) { approval { deny(approvalState: $state) { id } } }';

  const first = { orgId, employeeId, ...wish([{ ...shift, payCodeId: payCode.id }]) };
  const { id, rowVersion, approvalState, vacancies } = (await ask(backend, employee, create, { wish: first })).data
    .absence.create;
  // The denial must lie between creating and updating: without it the status below would prove
  // nothing about submitting anew.
  await ask(backend, admin, deny, { state: { approvalStateId: approvalState.id } });

  const [{ id: dayId }] = vacancies[0].details;
  // Names the day by its id but leaves out `payCodeId`. The version is still that of the creation,
  // so the denial must not have raised it.
  const second = { id, rowVersion, ...wish([{ ...shift, id: dayId }]) };
  // The pay code of the first request is still there, and the absence waits for approval again
  // instead of staying denied.
  expect((await ask(backend, employee, update, { wish: second })).data.absence.update).toMatchObject({
    approvalStatus: 'APPROVAL_REQUIRED',
    vacancies: [{ details: [{ id: dayId, payCodeId: payCode.id }] }],
  });
});

test('what was planned for a snow day is closed; what is merely past is not', async () => {
  const [{ startDate: snowDay }] = district.where('CalendarChange', { calendarDayTypeId: 'CANCELLED_DAY' });
  const [{ orgId }] = district.where('OrgUser', { userId: admin.id });
  const report = `query ($orgId: ID!, $date: Date!) {
    absence { summaryReportByDate(orgId: $orgId, date: $date) { details { isClosed } } } }`;
  // Gives each state that occurs once. `[true]` thus means that the day has absences and that all
  // are closed; a day without any would give an empty list and fail.
  const states = async (date: string) => {
    const { data } = await ask(backend, admin, report, { orgId, date });
    return [...new Set(data.absence.summaryReportByDate.details.map((line: { isClosed: boolean }) => line.isClosed))];
  };
  // The third of March is the day before the backend's today, so it is past without being
  // cancelled.
  expect([await states(snowDay), await states('2026-03-03')]).toEqual([[true], [false]]);
});

test('a timesheet is kept from its first entry on, with the note that was written on it', async () => {
  const [{ id: employeeId, orgId, positionIds }] = district.where('OrgUser', { userId: employee.id });
  const [{ id: payPeriodId }] = district.where('PayPeriod', { orgId, startDate: '2026-03-29' });
  const selection = '{ primaryTimeSheet { id } weeks { days { timeEntries { timeEntry { notes { note } } } } } }';
  const place = { orgId, employeeId, payPeriodId };
  const read = `query ($orgId: ID!, $employeeId: ID!, $payPeriodId: ID!) { timeSheet { timeSheetViewForEmployee(
    orgId: $orgId, employeeId: $employeeId, payPeriodId: $payPeriodId) ${selection} } }`;
  const save = `mutation ($timeSheet: TimeSheetInput!) { timeSheet { saveTimeSheet(timeSheet: $timeSheet) ${selection} } }`;
  const entry = { positionId: positionIds[1], startDate: '2026-03-30', start: '2026-03-30T15:15:00', duration: 60 };

  // Read before anything is saved. The view exists even so, and the hyphen in its id marks a
  // timesheet that isn't kept yet; after the first entry the id has none.
  const before = (await ask(backend, employee, read, place)).data.timeSheet.timeSheetViewForEmployee;
  expect(before.primaryTimeSheet.id).toContain('-');
  const timeSheet = { ...place, timeEntries: [{ ...entry, withNotes: [{ note: 'Field trip' }] }] };
  const after = (await ask(backend, employee, save, { timeSheet })).data.timeSheet.saveTimeSheet;
  expect(after.primaryTimeSheet.id).not.toContain('-');
  // Searched as text, because it doesn't matter here in which week and on which day of the view
  // the entry lies.
  expect(JSON.stringify(after.weeks)).toContain('"notes":[{"note":"Field trip"}]');
});

test('an absence takes from a timesheet the hours that it keeps, and a denied one takes nothing', async () => {
  const read = `query ($orgId: ID!, $employeeId: ID!, $payPeriodId: ID!) { timeSheet { timeSheetViewForEmployee(
    orgId: $orgId, employeeId: $employeeId, payPeriodId: $payPeriodId) {
      weeks { days { timeEntries { timeEntry { absenceId effectiveStart adjustedDuration } } } } } } }`;
  // Starts from the absence, takes the timesheet of the period in which its first day lies,
  // flattens weeks and days into one list, and keeps the entries that name this absence.
  const findEntries = async (isDenied: boolean) => {
    const { id, details } = backend.find.absence(employee.loginEmail, { isDenied });
    const { orgId, employeeId, payPeriodId } = backend.find.timesheet(employee.loginEmail, details[0].startDate);
    const { data } = await ask(backend, employee, read, { orgId, employeeId, payPeriodId });
    type Day = { timeEntries: { timeEntry: { absenceId: string | null } }[] };
    return data.timeSheet.timeSheetViewForEmployee.weeks
      .flatMap(({ days }: { days: Day[] }) => days.flatMap(({ timeEntries }) => timeEntries))
      .map(({ timeEntry }: Day['timeEntries'][number]) => timeEntry)
      .filter(({ absenceId }: { absenceId: string | null }) => absenceId === id);
  };
  // He teaches until three, which his contract pays, and is a tutor after that.
  expect(await findEntries(false)).toMatchObject([{ effectiveStart: '2026-03-17T15:15:00', adjustedDuration: 90 }]);
  // The helper has to find a denied absence before it can read its days, so the empty list means
  // no entries, not a missing absence.
  expect(await findEntries(true)).toEqual([]);
});

test('a forgotten clock in is corrected, as a clock in', async () => {
  // The answer mixes two types, and each fragment asks for what its own type has: only a missed
  // clock in brings the `clockOut` against which a correction is checked.
  const open = `query ($id: ID!) { timeEntry { userCorrectableTimeEntries(userId: $id) {
    ... on MissedClockIn { timeEntryId employeeId exceptionReason expectedClockIn clockOut }
    ... on MissedClockOut { timeEntryId exceptionReason } } } }`;
  const correct = `mutation ($employeeId: ID!, $timeEntryId: ID!, $reason: TimeSheetExceptionReasonEnum!, $time: DateTime!) {
    timeSheet { missingClockEventCorrection(employeeId: $employeeId, timeEntryId: $timeEntryId,
      exceptionReason: $reason, correctedValue: $time, note: "Forgotten") } }`;
  const find = async () =>
    (await ask(backend, employee, open, { id: employee.id })).data.timeEntry.userCorrectableTimeEntries;

  // Relies on exactly one of each, the clock in first. The last comparison would fail if there
  // were more.
  const [clockIn, clockOut] = await find();
  const { timeEntryId, employeeId, exceptionReason: reason } = clockIn;
  const send = (time: string) => ask(backend, employee, correct, { employeeId, timeEntryId, reason, time });
  // The time of the clock out is refused as a clock in, so the start may not even equal the end.
  // This also shows that the value is taken for the start of the entry. Nothing is changed, and
  // the next attempt can succeed.
  expect((await send(clockIn.clockOut)).errors[0].extensions.data.code).toBe('TimeEntryStartTimeAfterEndTime');
  expect((await send(clockIn.expectedClockIn)).data.timeSheet.missingClockEventCorrection).toBe(true);
  // Only the corrected one leaves the list; the missed clock out still waits.
  expect(await find()).toEqual([clockOut]);
  // The note travels with the correction and is kept on the entry, which the query above doesn't
  // show.
  expect(district.get('TimeSheetEntry', timeEntryId).notes).toMatchObject([{ note: 'Forgotten' }]);
});
