import type { Dispatch } from 'redux';
import type { CanDo } from '#/core/access/useCanDo';
import type { PermissionEnum } from '#/core/api/schema.generated';
import type { RouteName } from '#/core/routes/routeParams';
import type { LazyPage } from '#/ui/page/lazyPage';
import type { NavigationFeature } from './useEnabledFeatures';

/** What a row of a role's tables asks of a person. Without a condition it is for everybody in the role. */
export interface Conditions {
  /** Any one of them is enough. */
  permission?: readonly PermissionEnum[];
  predicate?: NavigationPredicate;
}

type Press = (dispatch: Dispatch) => void;

export type NavigationPredicate =
  | { type: 'show'; when: NavigationFeature }
  /** Without the feature the row stays, but does this instead of opening its page. */
  | { type: 'showOrAction'; when: NavigationFeature; action: Press };

export const showWhen = (when: NavigationFeature): NavigationPredicate => ({ type: 'show', when });

/** A page of a role, under its route's name. */
export interface PageRow extends Conditions {
  name: RouteName;
  Component: LazyPage;
  /** Whoever leaves the page begins at its first step again. */
  startsOver?: boolean;
}

/** What a tab or a menu's row does beside opening its page. */
export interface MenuRow extends Conditions {
  /** A page that was left deep in its stack starts afresh, instead of going back to its first screen. */
  resetOnNavigate?: boolean;
  /** Runs before the page opens: here a feature is told to forget what it showed last. */
  onPress?: Press;
}

export type FilteredNavigationItem<Row> =
  { type: 'enabled'; value: Row } | { type: 'actionOnly'; value: Row; action: Press };

export type NavigationFilter = <Row extends Conditions>(rows: readonly Row[]) => FilteredNavigationItem<Row>[];

/** Keeps the rows that are for a person with these features, in their order. Who draws them asks for the permissions. */
export const makeNavigationFilter =
  (features: readonly NavigationFeature[]): NavigationFilter =>
  (rows) =>
    rows.flatMap((value) => {
      const { predicate } = value;
      if (!predicate || features.includes(predicate.when)) return { type: 'enabled', value };
      return predicate.type === 'showOrAction' ? { type: 'actionOnly', value, action: predicate.action } : [];
    });

/** The rows that the person may see. */
export const permittedRows = <Row extends Conditions>(rows: FilteredNavigationItem<Row>[], canDo: CanDo) =>
  rows.filter(({ value: { permission = [] } }) => permission.length === 0 || canDo(permission));

/** The pages that exist for the person. */
export const permittedPages = (pages: FilteredNavigationItem<PageRow>[], canDo: CanDo) =>
  permittedRows(pages, canDo)
    .filter(({ type }) => type === 'enabled')
    .map(({ value }) => value);

/** Until the server has said what the person may do, a role begins where it does for most. */
export const withFirstPage = ([first, ...others]: FilteredNavigationItem<PageRow>[]) =>
  first ? [{ ...first, value: { ...first.value, permission: undefined } }, ...others] : [];
