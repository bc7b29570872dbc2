interface Tagged {
  type: string;
}

type Handlers<Union extends Tagged, Result> = {
  [Type in Union['type']]: (value: Extract<Union, { type: Type }>) => Result;
};

/** A function of a tagged union, made of one function for each variant. */
export const matchC =
  <Union extends Tagged, Result>(handlers: Handlers<Union, Result>) =>
  (value: Union): Result =>
    handlers[value.type as Union['type']](value as never);

type Alike<Union extends Tagged> = {
  [Type in Union['type']]: {
    type: Type;
    value1: Extract<Union, { type: Type }>;
    value2: Extract<Union, { type: Type }>;
  };
}[Union['type']];

/** Two values of the same variant, to be handled by it together. */
export const combineWhenAlike = <Union extends Tagged>(value1: Union, value2: Union) =>
  value1.type === value2.type ? ({ type: value1.type, value1, value2 } as Alike<Union>) : undefined;
