/*
 * Keeps the tokens of the session in the store, and whether a sign-out is under way. Credentials
 * and refresh token come by separate actions, so a renewal replaces the first and leaves the
 * second, by which a late answer can tell whether its session still stands.
 */
import {
  SET_SIGNING_OUT,
  type setSigningOut,
  UPDATE_AUTH_CREDENTIALS_ACTION,
  UPDATE_AUTH_REFRESH_TOKEN_ACTION,
  type updateAuthCredentialsAction,
  type updateAuthRefreshTokenAction,
} from '#/core/store/actions';
import type { TokenSet } from './identity';

declare module '#/core/store/rootState' {
  interface RootState {
    auth: AuthState;
  }
}

export interface AuthState {
  credentials?: TokenSet;
  /** The refresh token of the last sign-in: every refresh presents this one. */
  refreshToken?: string;
  isSigningOut?: true;
}

type AuthAction = ReturnType<
  typeof updateAuthCredentialsAction | typeof updateAuthRefreshTokenAction | typeof setSigningOut
>;

const signedOut: AuthState = {};

export const authReducer = (state: AuthState = signedOut, action: AuthAction): AuthState => {
  switch (action.type) {
    case UPDATE_AUTH_CREDENTIALS_ACTION:
      return { ...state, credentials: action.payload };
    case UPDATE_AUTH_REFRESH_TOKEN_ACTION:
      // Whoever signs in wishes to stay.
      return { ...state, refreshToken: action.payload, isSigningOut: undefined };
    case SET_SIGNING_OUT:
      // False is kept as undefined, since the field knows only true or nothing.
      return { ...state, isSigningOut: action.payload || undefined };
    default:
      return state;
  }
};
