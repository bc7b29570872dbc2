import { recordEntries, recordFromEntries } from './records';

interface Tagged {
  type: string;
}

/** Ways into a part of the form's state: each takes what changes the part, and gives what changes the whole. */
export const AbsenceFormLens = {
  /** Changes a value of this variant, and leaves every other as it is. */
  refineToType:
    <Type extends string>(type: Type) =>
    <Union extends Tagged>(update: (value: Extract<Union, { type: Type }>) => Union) =>
    (value: Union): Union =>
      value.type === type ? update(value as Extract<Union, { type: Type }>) : value,

  /** Changes a record as the list of its entries. */
  recordEntries:
    () =>
    <Key extends string, Value>(update: (entries: [Key, Value][]) => readonly (readonly [Key, Value])[]) =>
    (record: Readonly<Record<Key, Value>>): Record<Key, Value> =>
      recordFromEntries(update(recordEntries(record))),
};
