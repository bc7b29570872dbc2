import { useEffect } from 'react';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { formLeft, type Submission } from './signInForms';

const untouched: Submission = { isSubmitting: false };

/** How the form's submission stands, for the screen that shows the form. */
export function useSubmission(form: string) {
  const dispatch = useAppDispatch();
  useEffect(() => () => void dispatch(formLeft(form)), [dispatch, form]);
  return useAppSelector((state) => state.form[form]) ?? untouched;
}
