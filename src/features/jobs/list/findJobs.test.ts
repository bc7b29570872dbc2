/*
 * Checks which jobs findJobs returns and in which order. Small made-up jobs go through prepareJobs
 * and then findJobs, as a real answer would, and the result is compared as one string of ids.
 */
import { PersonalPreference } from '#/core/api/schema.generated';
import { AVAIL_JOB_PREFERENCES_FILTERS } from './availJobFilters';
import { findJobs, type Job, prepareJobs } from './findJobs';

interface Facts {
  start?: string;
  employee?: [string, string];
  title?: string;
  type?: string;
  schools?: string[];
  preference?: PersonalPreference;
  isRejected?: boolean;
}

/**
 * Fills only the fields that the search reads, hence the cast. Without a preference a job gets
 * Invalid, which is neither Favorite nor Hidden, so the default filter shows it.
 */
const job = (id: string, { start = '08:00', employee, title, type, schools = [], preference, isRejected }: Facts) =>
  ({
    isRejected: Boolean(isRejected),
    locationPreferenceId: preference ?? PersonalPreference.Invalid,
    vacancy: {
      id,
      startTimeLocal: `2026-03-04T${start}:00`,
      position: { title: title ?? null, positionType: type ? { name: type } : null },
      absence: employee ? { employee: { firstName: employee[0], lastName: employee[1] } } : null,
      details: schools.map((name) => ({ location: { name } })),
    },
  }) as Job;

/**
 * Wishes that a test overrides in part. Null preferences still leave out schools marked Hidden.
 */
const everything = { preferences: null, showRejectedJobs: false, hidden: [], text: '' };
const find = (jobs: (Job | null)[], wishes: Partial<Parameters<typeof findJobs>[1]>) =>
  findJobs(prepareJobs(jobs), { ...everything, ...wishes })
    .map(({ vacancy }) => vacancy.id)
    .join(' ');

const { SHOW_ALL, SHOW_FAVORITES } = AVAIL_JOB_PREFERENCES_FILTERS;

// For 'ROSE' the ranks are 0 for the first name, 1 for the last name, 2 for the title, 3 for
// 'Primrose' and 4 for the school. 'rose h' is looked for as a whole, so 'Rosedale' and 'Rose
// gardener' do not match.
test.each([
  ['each field in its turn, without repeats', 'ROSE', 'first last title type school'],
  ['a school of a later day', 'hill', 'school'],
  ['blanks as they were typed', 'rose h', 'school'],
  ['nothing while there are only blanks', '  ', 'early school type title last first'],
])('the search looks for %s', (_, text, found) => {
  // Listed in the reverse of the expected order, so that only the ranking can put them right.
  // 'first' and 'last' match in more than one field but may appear only once; null has to be
  // dropped.
  const jobs = [
    job('school', { schools: ['Oak Park', 'Rose Hill'] }),
    job('type', { type: 'Primrose' }),
    job('title', { title: 'Rose gardener' }),
    job('last', { employee: ['Ann', 'Rosenberg'], schools: ['Rosedale'] }),
    job('first', { employee: ['Rose', 'Ambrose'], title: 'Rose gardener' }),
    job('early', { start: '07:30', title: 'Cook' }),
    null,
  ];
  expect(find(jobs, { text })).toBe(found);
});

// The late job matches in the first name (rank 0) and the early one in the school (rank 4), yet
// 07:30 comes before 08:00: rank decides only between equal starts.
test('what begins earlier stands first, whatever the text was found in', () => {
  const jobs = [job('late', { employee: ['Rose', 'Lee'] }), job('early', { start: '07:30', schools: ['Rose Hill'] })];
  expect(find(jobs, { text: 'rose' })).toBe('early late');
});

test.each([
  ['favourites and schools without a preference', null, 'favourite plain'],
  ['favourites only', SHOW_FAVORITES, 'favourite'],
  ['everything', SHOW_ALL, 'favourite plain hidden'],
])('shows %s', (_, preferences, shown) => {
  const jobs = [
    job('favourite', { preference: PersonalPreference.Favorite }),
    job('plain', {}),
    job('hidden', { preference: PersonalPreference.Hidden }),
  ];
  expect(find(jobs, { preferences })).toBe(shown);
});

test('dismissed jobs stand in their own list, and nothing else does', () => {
  // 'just dismissed' has no isRejected yet, as before a new answer of the server. The first search
  // drops both because hidden names them; the second hides nothing and lets through only what is
  // marked as rejected.
  const jobs = [job('open', {}), job('dismissed', { isRejected: true }), job('just dismissed', {})];
  expect(find(jobs, { hidden: ['dismissed', 'just dismissed'] })).toBe('open');
  expect(find(jobs, { showRejectedJobs: true })).toBe('dismissed');
});
