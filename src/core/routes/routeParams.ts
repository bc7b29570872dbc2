import type * as routeNames from './routeNames';

/**
 * What each page takes. A page adds its own beside its code, in a file that both looks share:
 * `declare module '#/core/routes/routeParams' { interface RouteParams { [AVAIL_JOB_ROUTE]: { vacancyId: string } } }`.
 * One that takes nothing, or only leads to the screens inside it, needs no entry.
 */
// biome-ignore lint/suspicious/noEmptyInterface: the pages fill it
export interface RouteParams {}

type NamesIn<Routes> = Routes extends string ? Routes : { [Key in keyof Routes]: NamesIn<Routes[Key]> }[keyof Routes];

/** Every name that a page may stand under. */
export type RouteName = NamesIn<Omit<typeof routeNames, 'nestedRoutes' | `${string}NavigationAction`>>;

/** The names of the parameters that a page can't do without. */
type Needed<Name> = Name extends keyof RouteParams
  ? {
      [Key in keyof RouteParams[Name]]-?: object extends Pick<RouteParams[Name], Key> ? never : Key;
    }[keyof RouteParams[Name]]
  : never;

/** `params` may stay away from a page that needs nothing. */
type Given<Name extends RouteName> = [Needed<Name>] extends [never]
  ? { params?: ParamsOf<Name> }
  : { params: ParamsOf<Name> };

/** A page with what it takes, as rows of menus and states of navigators name it. */
export type Destination = { [Name in RouteName]: { name: Name } & Given<Name> }[RouteName];

/** The way to a screen inside a page. With `initial: false` the page's first screen lies below it. */
export type ScreenInside = { [Name in RouteName]: { screen: Name; initial?: boolean } & Given<Name> }[RouteName];

interface NoParams {
  screen?: undefined;
  params?: undefined;
}

/** Undefined stands for none, where a page can do without. */
export type ParamsOf<Name extends RouteName> = Name extends keyof RouteParams
  ? RouteParams[Name] | ([Needed<Name>] extends [never] ? undefined : never)
  : ScreenInside | NoParams | undefined;

/** The name of a page that needs nothing; any other reads as what is missing. */
type Alone<Name> = Name extends string
  ? [Needed<Name>] extends [never]
    ? Name
    : `${Name} needs its parameter "${Needed<Name> & string}"`
  : never;

/** Takes a page's name and what it needs. A page that needs nothing may be named alone. */
export interface To<Result> {
  <Name extends RouteName>(name: Alone<Name>): Result;
  <Name extends RouteName>(name: Name, params: ParamsOf<Name>): Result;
}
