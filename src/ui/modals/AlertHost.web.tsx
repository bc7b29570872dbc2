/*
 * Replaces `Alert.alert` on mount with a function that keeps the call's arguments in state, and
 * shows them in a dialog whose code is loaded with the first alert.
 */
import { lazy, Suspense, useEffect, useState } from 'react';
import { Alert } from 'react-native';
import type { Shown } from './AlertDialog.web';

const AlertDialog = lazy(async () => ({ default: (await import('./AlertDialog.web')).AlertDialog }));

export const AlertHost = () => {
  const [alert, setAlert] = useState<Shown>();
  useEffect(() => {
    Alert.alert = (...next: Shown) => setAlert(next);
  }, []);
  if (!alert) return null;
  const close = (answer?: () => void) => {
    // Cleared before the answer runs: an answer that raises another alert sets the state last, so
    // the new one stays.
    setAlert(undefined);
    answer?.();
  };
  return (
    <Suspense>
      <AlertDialog alert={alert} close={close} />
    </Suspense>
  );
};
