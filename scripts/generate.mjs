// Makes what the app knows of the server: from the contract in schema/ the enumerations, the input
// types and the table of abstract types, and beside each operations.graphql its typed operations. Also the fonts of
// those icons that the app shows.
import './checkNode.mjs';
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { basename, dirname, join } from 'node:path';
import { plugin as schemaTypes } from '@graphql-codegen/typescript';
import { buildASTSchema, concatAST, Kind, parse, Source, validateSchema } from 'graphql';
import { cacheFaults } from './cacheFaults.mjs';
import { contractFaults, describeFault, nameFaults } from './documentFaults.mjs';
import { iconFont } from './iconFonts.mjs';
import { operationUnits } from './operationUnits.mjs';

const memberName = createRequire(import.meta.url)('../schema/memberName.cjs');

/**
 * Shared by writeSchema and operationUnits, so that both spell scalars and enum members alike.
 * With strictScalars, a custom scalar that has no entry here stops the generation instead of
 * becoming any.
 */
const typeOptions = {
  scalars: { ID: 'string', Date: 'string', DateTime: 'string' },
  strictScalars: true,
  namingConvention: { typeNames: 'keep', enumValues: memberName },
};

const schema = readSchema();
const documents = parseAll('src', (name) => name === 'operations.graphql');
// Each check ends the run at its faults, so the next may build on it, and nothing is written until
// all have passed. Names come first because contractFaults leaves out the rule for operation
// names, and writeUnits looks fragments up by name alone.
stopAt(nameFaults(documents));
stopAt(contractFaults(schema, documents));
const withoutId = JSON.parse(readFileSync('schema/withoutId.json', 'utf8'));
stopAt(cacheFaults(schema, documents, withoutId));

await writeSchema();
writeQueryNames();
await writeUnits();
await writeIcons();

function parseAll(folder, isWanted) {
  const faults = [];
  // Sorted by path, so that faults and generated code come in the same order whatever order the
  // file system lists. It also settles which of two namesakes is reported: the one in the later
  // path.
  const parsed = readdirSync(folder, { recursive: true })
    .filter((path) => isWanted(basename(path)))
    .sort()
    .flatMap((path) => {
      const file = join(folder, path);
      try {
        return parse(new Source(readFileSync(file, 'utf8'), file));
      } catch (fault) {
        // A file that can't be parsed adds its fault and no document, and the loop goes on, so one
        // run reports the syntax errors of several files.
        faults.push(describeFault(fault));
        return [];
      }
    });
  stopAt(faults);
  return parsed;
}

function readSchema() {
  const contract = concatAST(parseAll('schema', (name) => name.endsWith('.graphql')));
  // buildASTSchema throws at a contract that it can't build, while validateSchema returns a list
  // of what is wrong with a built one. Both end as lines from describeFault.
  try {
    const built = buildASTSchema(contract);
    stopAt(validateSchema(built).map(describeFault));
    return built;
  } catch (fault) {
    return stopAt([describeFault(fault)]);
  }
}

function stopAt(faults) {
  if (faults.length === 0) return;
  console.error(faults.join('\n'));
  process.exit(1);
}

async function writeSchema() {
  // With onlyOperationTypes the module keeps to enums and input types and leaves out the object
  // types. enumsAsConst makes each enum a plain object that exists at run time, such as
  // DayPart.HalfDayMorning with the value 'HALF_DAY_MORNING'.
  const layout = { enumsAsConst: true, onlyOperationTypes: true, inputMaybeValue: 'T | null' };
  const { prepend, content } = await schemaTypes(schema, [], { ...typeOptions, ...layout });
  // The plugin returns its helper types apart from the content. These two are kept and the rest
  // dropped, so a type that needs another helper needs it added to this pattern.
  const helpers = prepend.filter((line) => /type (InputMaybe|Exact)</.test(line));
  write('src/core/api/schema.generated.ts', 'schema/', [...helpers, content].join('\n'));

  const possibleTypes = readFileSync('schema/possibleTypes.json', 'utf8').trim();
  write(
    'src/core/api/possibleTypes.generated.ts',
    'schema/',
    `export const schemaPossibleTypes: Record<string, string[]> = ${possibleTypes};
export const queryGroups = ${JSON.stringify(Object.keys(schema.getQueryType().getFields()))};
export const sameOfItsRecord = ${JSON.stringify(withoutId.sameOfItsRecord)};
export const sameInTheirOrder = ${JSON.stringify(withoutId.sameInTheirOrder)};
export const idsOfOtherRecords = ${JSON.stringify(withoutId.idsOfOtherRecords)};`,
  );
}

function writeQueryNames() {
  const queries = documents
    .flatMap(({ definitions }) => definitions)
    .filter(({ operation }) => operation === 'query')
    .map(({ name }) => `'${name.value}'`);
  // Two folders may each have a query of one name, since nameFaults objects to that only within
  // one file. The set keeps such a name from standing twice in the union and the list.
  const names = [...new Set(queries)].sort();
  write(
    'src/core/api/queryNames.generated.ts',
    'the operations',
    `/** The name of a query of the app. */
export type QueryName =
  ${names.map((name) => `| ${name}`).join('\n  ')};
/** Empty in the built app, which has no use for it. */
export const queryNames: readonly string[] = __DEV__ ? [${names.join(', ')}] : [];`,
  );
}

async function writeUnits() {
  const unitFile = (document) => document.loc.source.name.replace(/\.graphql$/, '.generated.ts');
  // Filled from all documents before any unit is written, because a document may spread a fragment
  // of another folder and must then import it. A fragment in src/jobs/operations.graphql gets the
  // module '#/jobs/operations.generated'.
  const fragments = new Map(
    documents.flatMap((document) => {
      const module = unitFile(document).replace(/^src\/(.*)\.ts$/, '#/$1');
      return document.definitions
        .filter(({ kind }) => kind === Kind.FRAGMENT_DEFINITION)
        .map((definition) => [definition.name.value, { definition, module }]);
    }),
  );
  for (const document of documents) {
    write(unitFile(document), 'operations.graphql', await operationUnits(schema, document, fragments, typeOptions));
  }
  // Removes generated modules whose operations.graphql is gone, which the loop above no longer
  // visits.
  for (const path of readdirSync('src', { recursive: true })) {
    const isUnit = basename(path) === 'operations.generated.ts';
    if (isUnit && !existsSync(join('src', dirname(path), 'operations.graphql'))) rmSync(join('src', path));
  }

  // Fragment names are unique by now, so the map's size is the number of fragment definitions. One
  // query with two fragments gives 3 - 2 = 1 operation.
  const count = documents.flatMap(({ definitions }) => definitions).length - fragments.size;
  console.log(`${count} operations in ${documents.length} folders`);
}

async function writeIcons() {
  const sets = ['MaterialIcons', 'MaterialCommunityIcons'];
  const lines = [];
  for (const set of sets) {
    const { glyphs, font } = await iconFont(set);
    // The font is binary, so it goes past write, which would put a line of text before it and
    // spoil it.
    writeChange(`src/assets/icons/${set}.generated.ttf`, font);
    lines.push(`export const glyphsOf${set} = ${JSON.stringify(glyphs)};`);
  }
  write('src/ui/theme/glyphs.generated.ts', 'the icons that the source names', lines.join('\n'));
}

function write(file, origin, content) {
  writeChange(file, Buffer.from(`// Made from ${origin} by scripts/generate.mjs.\n${content.trim()}\n`));
}

/** Leaves a file alone that would not change, so that bundlers and compilers that watch it rest. */
function writeChange(file, content) {
  // Compares bytes, so content must be a Buffer.
  if (existsSync(file) && readFileSync(file).equals(content)) return;
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, content);
}
