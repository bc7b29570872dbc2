/*
 * Holds who the person is and where they work: the role, the chosen membership, and the lists to
 * choose from. Changes come as actions, and the reducer answers a known one with a copy of the
 * slice. `takeMemberships` refreshes the lists and keeps the choice, while
 * `populateImpersonatedUserData` replaces both through `choicesOf`. `workAs.ts` reads the slice
 * back right after dispatching, so whatever it needs has to be complete after that one action.
 */
import { type PickerSelectorType, UserInterfaceType } from '#/core/constants/interface';
import {
  POPULATE_IMPERSONATED_USER_DATA,
  type populateImpersonatedUserData,
  SELECT_ORG_USER_ACTION,
  SELECT_ORG_USER_EXTERNAL_ID_ACTION,
  SET_ACTING_USER_ID,
  SET_USER_ID,
  type selectOrgUserAction,
  type selectOrgUserExternalIdAction,
  type setActingUserId,
  type setUserId,
  TAKE_MEMBERSHIPS,
  TOGGLE_UI_TYPE_PICKER_ACTION,
  type takeMemberships,
  type toggleUiTypePickerAction,
  UPDATE_ADMIN_ORG_USERS_LIST,
  UPDATE_AVAILABLE_ITERFACE_TYPES_ACTION,
  UPDATE_USER_ACCESS_ACTION,
  UPDATE_USER_ACTION,
  UPDATE_USER_APP_RATING,
  UPDATE_USER_INTERFACE_TYPE_ACTION,
  type updateAdminOrgUsersList,
  type updateAvailableInterfaceTypesAction,
  type updateUserAccessAction,
  type updateUserAction,
  type updateUserAppRating,
  type updateUserInterfaceTypeAction,
} from '#/core/store/actions';
import { interfaceTypesOf } from './interfaceTypesOf';
import type { OrgUser, UserAccess, UserProfile, UserRecord } from './person';

/**
 * Merges the slice into the root state's type, so that selectors elsewhere read `state.user`
 * typed.
 */
declare module '#/core/store/rootState' {
  interface RootState {
    user: UserState;
  }
}

export interface UserState {
  /**
   * Null until there is a role; `followServer` then picks one only on the main route.
   */
  interfaceType: UserInterfaceType | null;
  /**
   * The order counts: `followServer` falls back on the first entry when the current role is gone.
   */
  availableInterfaceTypes: UserInterfaceType[];
  uiTypePickerOpened: boolean;
  uiTypePickerSelector: PickerSelectorType | null;
  /**
   * Null has two meanings: an administrator of several organisations has yet to choose, and
   * anybody else works in all memberships.
   */
  selectedOrgUser: OrgUser | null;
  /**
   * Kept apart from `selectedOrgUser`: selecting a membership leaves it as it was.
   */
  externalId: string | null;
  userId: string;
  availableAdminOrgUsers: OrgUser[];
  hasRatedApp: boolean;
  user: UserProfile | null;
  userAccess: UserAccess | null;
  /** Whom a system administrator acts as. */
  impersonation: { actingUserId: number | null };
}

/**
 * A new action creator has to join this union, or the switch below can't narrow its payload.
 */
type UserAction = ReturnType<
  | typeof populateImpersonatedUserData
  | typeof selectOrgUserAction
  | typeof selectOrgUserExternalIdAction
  | typeof setActingUserId
  | typeof setUserId
  | typeof takeMemberships
  | typeof toggleUiTypePickerAction
  | typeof updateAdminOrgUsersList
  | typeof updateAvailableInterfaceTypesAction
  | typeof updateUserAccessAction
  | typeof updateUserAction
  | typeof updateUserAppRating
  | typeof updateUserInterfaceTypeAction
>;

const initialState: UserState = {
  interfaceType: null,
  availableInterfaceTypes: [],
  uiTypePickerOpened: false,
  uiTypePickerSelector: null,
  selectedOrgUser: null,
  externalId: null,
  userId: '',
  availableAdminOrgUsers: [],
  hasRatedApp: false,
  user: null,
  userAccess: null,
  impersonation: { actingUserId: null },
};

/** Substitute stands before employee here, unlike at sign-in. */
const rolesOf = (orgUser: OrgUser): UserInterfaceType[] => [
  ...(orgUser.isAdmin ? [UserInterfaceType.ADMIN_TYPE] : []),
  ...(orgUser.isReplacementEmployee ? [UserInterfaceType.SUBSTITUTE_TYPE] : []),
  ...(orgUser.isEmployee ? [UserInterfaceType.EMPLOYEE_TYPE] : []),
];

/**
 * Works out a whole starting choice from one user record. Memberships of an administrator who is
 * also an employee, then of a substitute, give the administrator role and the choices
 * administrator, employee, substitute. The `Set` drops repeated roles but keeps their order, and
 * `||` also turns an empty external ID into null.
 */
const choicesOf = (user: UserRecord) => {
  const orgUsers = (user.orgUsers ?? []).filter((orgUser) => orgUser !== null);
  // Undefined without memberships, which the fallbacks below turn into null.
  const [first] = orgUsers;
  return {
    userId: user.id ?? '',
    selectedOrgUser: first ?? null,
    externalId: first?.externalId || null,
    interfaceType: (first && rolesOf(first)[0]) ?? null,
    availableInterfaceTypes: [...new Set(orgUsers.flatMap(rolesOf))],
    availableAdminOrgUsers: orgUsers.filter((orgUser) => orgUser.isAdmin),
  };
};

export const userReducer = (state: UserState = initialState, action: UserAction): UserState => {
  switch (action.type) {
    case UPDATE_USER_INTERFACE_TYPE_ACTION:
      return { ...state, interfaceType: action.payload };
    case UPDATE_AVAILABLE_ITERFACE_TYPES_ACTION:
      return { ...state, availableInterfaceTypes: action.payload };
    case TOGGLE_UI_TYPE_PICKER_ACTION:
      return { ...state, uiTypePickerOpened: action.payload.isOpen, uiTypePickerSelector: action.payload.type };
    case SELECT_ORG_USER_ACTION:
      return { ...state, selectedOrgUser: action.payload };
    case SELECT_ORG_USER_EXTERNAL_ID_ACTION:
      return { ...state, externalId: action.payload ?? null };
    case SET_USER_ID:
      return { ...state, userId: action.payload };
    case UPDATE_ADMIN_ORG_USERS_LIST:
      return { ...state, availableAdminOrgUsers: action.payload };
    // The selected membership is swapped for its fresh record. With 7 selected and only 9 sent,
    // the old record of 7 stays, so that `followServer` can see the loss and move the person to
    // what is left. The role isn't touched here either.
    case TAKE_MEMBERSHIPS:
      return {
        ...state,
        availableInterfaceTypes: interfaceTypesOf(action.payload),
        availableAdminOrgUsers: action.payload.filter((orgUser) => orgUser.isAdmin),
        selectedOrgUser: action.payload.find(({ id }) => id === state.selectedOrgUser?.id) ?? state.selectedOrgUser,
      };
    // No case here sets it back to false.
    case UPDATE_USER_APP_RATING:
      return { ...state, hasRatedApp: true };
    case UPDATE_USER_ACCESS_ACTION:
      return { ...state, userAccess: action.payload };
    case UPDATE_USER_ACTION:
      return { ...state, user: action.payload };
    case SET_ACTING_USER_ID:
      return { ...state, impersonation: { ...state.impersonation, actingUserId: action.payload } };
    // The spread comes last, so the new choice wins; `user`, `userAccess` and `impersonation` stay
    // as they were.
    case POPULATE_IMPERSONATED_USER_DATA:
      return { ...state, ...choicesOf(action.payload) };
    default:
      return state;
  }
};
