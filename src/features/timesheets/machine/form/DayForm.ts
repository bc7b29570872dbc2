import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';

// The edits of one day that aren't saved yet. Times of day are minutes after midnight; an end before its start lies on
// the next day.

/** The time of an entry or a break while it is edited. */
export type PartialDurationOrSpan = VariantOf<typeof PartialDurationOrSpan>;
export const PartialDurationOrSpan = variant({
  duration: (given: { minutes?: number } = {}) => given,
  span: (given: { start?: number; end?: number } = {}) => given,
});

export type Span = Extract<PartialDurationOrSpan, { type: 'span' }>;

/** The complete time of a saved break. */
export type DurationOrSpan = { type: 'duration'; minutes: number } | { type: 'span'; start: number; end: number };

const existing = fields<{ id: string }>();
const added = fields<{ uuid: string }>();

/** A saved entry, a scheduled shift that may become one, or an entry made on the phone. */
export type EntryId = VariantOf<typeof EntryId>;
export const EntryId = variant({ existing, projected: fields<{ shiftId: string }>(), new: added });

/** Something saved, or made on the phone: an entry, a break, a comment. */
export type LocalId = VariantOf<typeof LocalId>;
export const LocalId = variant({ existing, new: added });

type Id = string | null | undefined;

export interface PositionInformation {
  positionId?: Id;
  locationId?: Id;
  jobId?: Id;
}

export type ProjectedPositionInformation = VariantOf<typeof ProjectedPositionInformation>;
export const ProjectedPositionInformation = variant({
  editable: fields<PositionInformation>(),
  /** A substitute's assignment: its shift says where the work is. */
  nonEditable: {},
});

/** What an entry belongs to. */
export type Connection = VariantOf<typeof Connection>;
export const Connection = variant({
  assignment: fields<{ id: string; detailId: string }>(),
  absence: fields<{ id: string; reasons: string[] }>(),
});

export type Table<Value> = { readonly [id: string]: Value };

export interface NewComment {
  isAdminOnly: boolean;
  contents: string;
}

export interface BreakEntry {
  id: LocalId;
  time: PartialDurationOrSpan;
}

export interface BreakChanges {
  deletedIds: readonly string[];
  changed: Table<BreakEntry>;
  added: Table<BreakEntry>;
}

/** Each field is there only once it was edited. */
export interface EntryChanges {
  time?: PartialDurationOrSpan;
  positionInformation?: PositionInformation;
  breaks?: BreakChanges;
}

export interface ProjectedEntry {
  time?: PartialDurationOrSpan;
  positionInformation: ProjectedPositionInformation;
  breaks: Table<PartialDurationOrSpan>;
  comments?: Table<NewComment>;
}

export interface NewEntry {
  time?: PartialDurationOrSpan;
  positionInformation?: PositionInformation;
  breaks: Table<PartialDurationOrSpan>;
  comments?: Table<NewComment>;
}

export interface DayForm {
  deletedIds: readonly string[];
  /** By the saved entry's id. */
  changed: Table<EntryChanges>;
  /** By the shift's id. */
  projected: Table<ProjectedEntry>;
  /** By local id. */
  added: Table<NewEntry>;
}

export const emptyDayForm: DayForm = { deletedIds: [], changed: {}, projected: {}, added: {} };

/** Whether the day holds anything that would get lost. */
export const hasChanges = ({ deletedIds, ...tables }: DayForm) =>
  deletedIds.length > 0 || Object.values(tables).some((table) => Object.keys(table).length > 0);

// A day that isn't saved outlives the app's end: its ids are never given again.
let lastLocalId = Math.floor(Date.now() / 1000);

/** The id of something made on the phone. Being a whole number, it keeps tables in the order of creation. */
export function newLocalId() {
  lastLocalId += 1;
  return String(lastLocalId);
}
