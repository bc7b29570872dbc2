import { put } from 'redux-saga/effects';
import { errorText } from '#/core/api/errors';
import { formatLoginError } from './formatLoginError';
import { submissionEnded } from './signInForms';

/** Ends a form's submission with a text that is never empty. */
export const failSubmission = (form: string, error: unknown) =>
  put(submissionEnded(form, formatLoginError(errorText(error))));
