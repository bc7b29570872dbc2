declare module '#/core/store/rootState' {
  interface RootState {
    form: SignInForms;
  }
}

// The forms' names.
export const SSO_CHECK_FORM_NAME = 'SSO_CHECK_FORM_NAME';
export const LOGIN_EMAIL_FORM_NAME = 'LOGIN_EMAIL_FORM';
export const RESET_PASSWORD_FORM = 'RESET_PASSWORD_FORM';

/** How far the workflow has got that carries out what a form asked for. */
export interface Submission {
  isSubmitting: boolean;
  /** What the person is told. It stays until the next end. */
  error?: string;
}

/** By the form's name. */
export type SignInForms = { readonly [form: string]: Submission | undefined };

const STARTED = '@sign-in-forms/started' as const;
export const submissionStarted = (form: string) => ({ type: STARTED, form });

const ENDED = '@sign-in-forms/ended' as const;
export const submissionEnded = (form: string, error?: string) => ({ type: ENDED, form, error });

const LEFT = '@sign-in-forms/left' as const;
/** The form is no longer shown: its error is history, but a run that is under way goes on. */
export const formLeft = (form: string) => ({ type: LEFT, form });

type FormAction = ReturnType<typeof submissionStarted | typeof submissionEnded | typeof formLeft>;

const untouched: SignInForms = {};

export const signInFormsReducer = (state: SignInForms = untouched, action: FormAction): SignInForms => {
  switch (action.type) {
    case STARTED:
      return { ...state, [action.form]: { ...state[action.form], isSubmitting: true } };
    case ENDED:
      return { ...state, [action.form]: { isSubmitting: false, error: action.error } };
    case LEFT:
      return { ...state, [action.form]: { isSubmitting: state[action.form]?.isSubmitting ?? false } };
    default:
      return state;
  }
};
