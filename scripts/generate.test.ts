/*
 * Runs scripts/generate.mjs as a process of its own on small projects in a temporary folder, and
 * checks what it writes or prints. The helper fills one folder for each case, starts the script
 * there and returns its status, its error lines and a loader for generated modules. One test loads
 * the modules made from sound documents; the table holds faulty ones with the exact lines
 * expected. The name of a case is also its folder, so two cases must not share one.
 */
import { spawnSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { print } from 'graphql';

// Generated modules import the query layer but call it only inside their hooks, so an empty object
// is enough to load them.
jest.mock('#/core/api/queryLayer', () => ({}));

const root = mkdtempSync(join(tmpdir(), 'generate-'));
// Modules are looked up in the node_modules of parent folders, so each project below root finds
// the repository's packages here. The clean-up removes the link, not what it points to.
symlinkSync(join(__dirname, '../node_modules'), join(root, 'node_modules'));
afterAll(() => rmSync(root, { recursive: true }));

const contract = `
type Query { job: Job }
type Job { id: ID! day: DayPart school: School room: Room }
type School { id: ID! name: String }
type Room { number: String floor: Int }
enum DayPart { HALF_DAY_MORNING V_2 HHMM LEVEL_10_UP }
`;

const withoutId = JSON.stringify({
  sameOfItsRecord: ['Job.room'],
  sameInTheirOrder: [],
  replacedAsWhole: [],
  idsOfOtherRecords: [],
});

function generate(name: string, documents: Record<string, string>) {
  const cwd = join(root, name);
  // The documents come last, so a case can replace the contract or either JSON file by naming its
  // path.
  const files = {
    'schema/job.graphql': contract,
    'schema/possibleTypes.json': '{}',
    'schema/withoutId.json': withoutId,
    ...documents,
  };
  for (const [file, text] of Object.entries(files)) {
    mkdirSync(dirname(join(cwd, file)), { recursive: true });
    writeFileSync(join(cwd, file), text);
  }
  // The script reads and writes relative to cwd, while its own imports resolve from the
  // repository. It needs its own process because it calls process.exit at a fault.
  const { status, stderr } = spawnSync(process.execPath, [join(__dirname, 'generate.mjs')], { cwd, encoding: 'utf8' });
  return { status, faults: stderr.trim().split('\n'), load: (file: string) => require(join(cwd, file)) };
}

test('an operation carries each fragment once, and members are named as the contract says', () => {
  const { load } = generate('sound', {
    'src/jobs/operations.graphql': `
      query GetJob { job { ...JobCard school { ...SchoolName } } }
      fragment JobCard on Job { id school { ...SchoolName } }
      fragment SchoolName on School { name }`,
  });

  const { GetJob, GetJobText } = load('src/jobs/operations.generated.ts');
  // The query reaches SchoolName twice, directly and through JobCard, yet its text may hold it
  // once: a server rejects a fragment defined twice.
  expect(GetJobText.match(/^(query|fragment) \w+/gm)).toEqual([
    'query GetJob',
    'fragment JobCard',
    'fragment SchoolName',
  ]);
  // The text is printed from the syntax tree, while Document is put together from literals and the
  // fragments' own documents. This shows that both say the same.
  expect(GetJobText).toBe(`${print(GetJob.Document)}\n`);
  // In these names an underscore stays before a digit and goes before a letter: LEVEL_10_UP
  // becomes Level_10Up.
  expect(load('src/core/api/schema.generated.ts').DayPart).toEqual({
    HalfDayMorning: 'HALF_DAY_MORNING',
    V_2: 'V_2',
    Hhmm: 'HHMM',
    Level_10Up: 'LEVEL_10_UP',
  });
});

test.each([
  [
    'what the contract lacks',
    {
      'src/jobs/operations.graphql': `query GetJob($id: ID) {
  job { id colour }
}
query GetSchool($id: ID) {
  job { school { ...SchoolCard } }
}`,
    },
    [
      'src/jobs/operations.graphql:2 query GetJob: Cannot query field "colour" on type "Job". Add the field to schema/job.graphql or take it out of the document.',
      'src/jobs/operations.graphql:5 query GetSchool: Unknown fragment "SchoolCard". Define the fragment or correct its name.',
    ],
  ],
  [
    'a fragment name used twice',
    {
      'src/jobs/operations.graphql': 'fragment Card on Job { id }',
      'src/schools/operations.graphql': '\nfragment Card on School { id }',
    },
    [
      'src/schools/operations.graphql:2 fragment Card: src/jobs/operations.graphql:1 fragment Card has the same name. Rename one of them.',
    ],
  ],
  [
    'an object without an id that the cache would lose',
    {
      'src/jobs/operations.graphql': `query GetJob {
  job { id school { name } room { number } }
}
query GetSchool {
  job { id school { id } room { floor } }
}`,
    },
    [
      'src/jobs/operations.graphql:1 query GetJob: It selects Job.school without an id, and src/jobs/operations.graphql:4 query GetSchool selects other fields of it. Select the id in both, or say in schema/withoutId.json what the cache does with it.',
    ],
  ],
  [
    'a syntax error',
    { 'src/jobs/operations.graphql': 'query GetJob {\n  job { id }' },
    ['src/jobs/operations.graphql:2: Syntax Error: Expected Name, found <EOF>.'],
  ],
])('stops at %s with one line for each fault', (name, documents, faults) => {
  // toMatchObject passes over load, but compares arrays by length too, so a surplus fault fails
  // the case.
  expect(generate(name, documents)).toMatchObject({ status: 1, faults });
});
