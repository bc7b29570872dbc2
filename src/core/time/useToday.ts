import { useSyncExternalStore } from 'react';
import { getToday, onNewDay } from './onNewDay';

/** Today as "yyyy-MM-dd", also for a page that stays open overnight. */
export const useToday = () => useSyncExternalStore(onNewDay, getToday);
