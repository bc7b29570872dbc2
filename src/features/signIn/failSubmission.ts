import { put } from 'redux-saga/effects';
import { t } from '#/core/text';
import { formatLoginError } from './formatLoginError';
import { submissionEnded } from './signInForms';

/** Ends a form's submission with a text that is never empty. */
export const failSubmission = (form: string, { message }: Error) =>
  put(submissionEnded(form, formatLoginError(message) || t('somethingWentWrong')));
