/** A list of fixed length, where a plain one would forget how many there are. */
export const tuple = <Values extends unknown[]>(...values: Values): Values => values;

type KeyOfAny<Union> = Union extends unknown ? keyof Union : never;
type FieldOfAny<Union, Key> = Union extends unknown ? (Key extends keyof Union ? Union[Key] : undefined) : never;

/** Lets the fields of every member of a union be read; those that the present member lacks are undefined. */
export const flattenedUnion = <Union extends object>(value: Union) =>
  value as { [Key in KeyOfAny<Union>]: FieldOfAny<Union, Key> };

/** `filter(truthy)` leaves out what is absent, false, 0 or empty, and the type knows it. */
export const truthy = <Value>(value: Value): value is Exclude<Value, null | undefined | false | 0 | ''> =>
  Boolean(value);
