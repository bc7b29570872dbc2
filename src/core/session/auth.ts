import {
  UPDATE_AUTH_CREDENTIALS_ACTION,
  UPDATE_AUTH_REFRESH_TOKEN_ACTION,
  type updateAuthCredentialsAction,
  type updateAuthRefreshTokenAction,
} from '#/core/store/actions';

declare module '#/core/store/rootState' {
  interface RootState {
    auth: AuthState;
  }
}

/** The identity service's answer to a token request, kept as it came. */
export interface TokenSet {
  access_token: string;
  refresh_token?: string;
  /** When the person signed in; a refreshed set has none. */
  iat?: Date | string;
  [field: string]: unknown;
}

export interface AuthState {
  credentials?: TokenSet;
  /** The refresh token of the last sign-in: every refresh presents this one. */
  refreshToken?: string;
}

type AuthAction = ReturnType<typeof updateAuthCredentialsAction | typeof updateAuthRefreshTokenAction>;

const signedOut: AuthState = {};

export const authReducer = (state: AuthState = signedOut, action: AuthAction): AuthState => {
  switch (action.type) {
    case UPDATE_AUTH_CREDENTIALS_ACTION:
      return { ...state, credentials: action.payload };
    case UPDATE_AUTH_REFRESH_TOKEN_ACTION:
      return { ...state, refreshToken: action.payload };
    default:
      return state;
  }
};
