import { startOfTomorrow } from 'date-fns';
import { AppState } from 'react-native';
import { toISODateString } from './dates';

/** The phone's own calendar day as "yyyy-MM-dd". */
export const getToday = () => toISODateString(new Date());

/** Calls back whenever another day has begun. Ends with the returned function. */
export function onNewDay(callBack: () => void) {
  let today = getToday();
  let timer: ReturnType<typeof setTimeout>;
  // Timers rest with the phone.
  const look = () => {
    clearTimeout(timer);
    timer = setTimeout(look, startOfTomorrow().getTime() - Date.now());
    if (getToday() === today) return;
    today = getToday();
    callBack();
  };
  look();
  const subscription = AppState.addEventListener('change', look);
  return () => {
    clearTimeout(timer);
    subscription.remove();
  };
}
