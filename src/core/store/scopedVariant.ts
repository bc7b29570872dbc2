type Tagged = { readonly type: string };

/** Makes the records of one type; `type` stands on the maker, too. */
type Creator<Type extends string, Body> = { readonly type: Type } & (Body extends (...args: infer Args) => infer Fields
  ? (...args: Args) => { type: Type } & (Fields extends Tagged ? Omit<Fields, 'type'> : Fields)
  : () => { type: Type });

type Creators<Prefix extends string, Bodies> = {
  readonly [Name in keyof Bodies & string]: Creator<`${Prefix}${Name}`, Bodies[Name]>;
};

export type Variants = { readonly [name: string]: Tagged & ((...args: never) => Tagged) };

/** The tagged union that a set of creators makes. */
export type VariantOf<Module extends Variants> = ReturnType<Module[keyof Module]>;

/** The body of a creator that takes its fields as one record: `{ edit: fields<{ absenceId: string }>() }`. */
export const fields =
  <Fields extends object>() =>
  (given: Fields) =>
    given;

const makeCreators = <Prefix extends string, Bodies extends object>(prefix: Prefix, bodies: Bodies) =>
  Object.fromEntries(
    Object.entries(bodies).map(([name, body]) => {
      const type = `${prefix}${name}`;
      const create =
        typeof body === 'function' ? (...args: unknown[]) => ({ ...body(...args), type }) : () => ({ type });
      return [name, Object.assign(create, { type })];
    }),
  ) as unknown as Creators<Prefix, Bodies>;

/**
 * Creators of a tagged union, one for each name. A function makes the record's fields from the creator's arguments;
 * an empty record stands for a variant without fields.
 */
export const variant = <const Bodies extends object>(bodies: Bodies) => makeCreators('', bodies);

/** The same for the actions of one state machine: their types are the scope, a slash and the name. */
export const scopedVariant = <const Scope extends string, const Bodies extends object>(scope: Scope, bodies: Bodies) =>
  makeCreators(`${scope}/`, bodies);

/** The creators of a union that has no scope, for the machine that it is a part of. */
export const wrapVariantInScope = <const Scope extends string, Module extends Variants>(scope: Scope, module: Module) =>
  makeCreators(`${scope}/`, module);

/** Whether a record was made by one of the creators. Reducers ask this of every action, so it is one look-up. */
export const isVariantOf = <Module extends Variants>(module: Module) => {
  const types = new Set(Object.values(module).map((creator) => creator.type));
  return (record: Tagged): record is VariantOf<Module> => types.has(record.type);
};

export type Descoped<Action extends Tagged> = Action extends unknown
  ? Omit<Action, 'type'> & { type: Action['type'] extends `${string}/${infer Name}` ? Name : '' }
  : never;

/** The action without its scope: "@modal/close" becomes "close". */
export const descope = <Action extends Tagged>(action: Action) => {
  const slash = action.type.indexOf('/');
  return { ...action, type: slash < 0 ? '' : action.type.slice(slash + 1) } as unknown as Descoped<Action>;
};

/** The records of each type that occurs, in list order. */
export const groupByVariants = <Record extends Tagged>(list: readonly Record[]) => {
  const groups: { [type: string]: Record[] } = {};
  for (const record of list) {
    const group = groups[record.type];
    if (group) group.push(record);
    else groups[record.type] = [record];
  }
  return groups as { [Type in Record['type']]?: Extract<Record, { type: Type }>[] };
};
