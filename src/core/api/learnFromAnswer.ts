import { type DocumentNode, visit } from 'graphql';
import { learnSchoolTime } from '../time/schoolTime';

interface Answered {
  query: DocumentNode;
  variables: Record<string, unknown>;
}

/** The answers that have a moment in both forms, such as `startTimeUtc` and `startTimeLocal`, tell the school's time zone. */
export function learnFromAnswer({ query, variables: { orgId } }: Answered, data: unknown) {
  if (asksForBothForms(query)) look(data, typeof orgId === 'string' ? orgId : undefined);
}

const known = new WeakMap<DocumentNode, boolean>();

/** Most answers don't, and some are large. */
function asksForBothForms(query: DocumentNode) {
  let hasBoth = known.get(query);
  if (hasBoth === undefined) {
    const names = new Set<string>();
    visit(query, { Field: ({ name }) => void names.add(name.value) });
    hasBoth = [...names].some((name) => name.endsWith('Utc') && names.has(toLocal(name)));
    known.set(query, hasBoth);
  }
  return hasBoth;
}

const toLocal = (name: string) => name.replace(/Utc$/, 'Local');

/** What lies in a record is of its organisation, unless it names another. */
function look(value: unknown, outerOrgId?: string) {
  if (typeof value !== 'object' || value === null) return;
  const record = value as Record<string, unknown>;
  const { orgId: ownOrgId = (record.organization as { id?: unknown } | null | undefined)?.id } = record;
  const orgId = typeof ownOrgId === 'string' ? ownOrgId : outerOrgId;
  for (const [name, field] of Object.entries(record)) {
    const local = name.endsWith('Utc') ? record[toLocal(name)] : undefined;
    // Without its zone a time in UTC would be read as the phone's.
    if (
      orgId &&
      typeof field === 'string' &&
      field.endsWith('Z') &&
      typeof local === 'string' &&
      !local.endsWith('Z')
    ) {
      learnSchoolTime(orgId, field, local);
    } else look(field, orgId);
  }
}
