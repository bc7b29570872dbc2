import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { toISODateString } from './dates';

const getToday = () => toISODateString(new Date());

/** Today as "yyyy-MM-dd", also for a page that was open overnight. */
export function useToday() {
  const [today, setToday] = useState(getToday);
  useEffect(() => {
    const subscription = AppState.addEventListener('change', () => setToday(getToday()));
    return () => subscription.remove();
  }, []);
  return today;
}
