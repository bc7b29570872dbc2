/*
 * Keeps one flag, whether the question is open: pressing the button sets it, and the dialog gets
 * both the flag and its setter, so that it can close itself.
 */
import { useState } from 'react';
import { t } from '#/core/text';
import { JobButtons } from '../job/JobButtons';
import { CancelAssignment } from './CancelAssignment';
import type { Cancellable } from './useCancellation';

/** Gives an assignment back, or days of it, after a question. */
export const CancelButton = (cancellable: Cancellable) => {
  const [isAsking, setIsAsking] = useState(false);
  return (
    <>
      <JobButtons giveUp={{ label: t('cancel'), onPress: () => setIsAsking(true) }} />
      <CancelAssignment {...cancellable} modalVisibility={isAsking} setModalVisibility={setIsAsking} />
    </>
  );
};
