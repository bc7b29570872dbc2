import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useEmployment } from '#/core/session/useEmployment';
import { useAppSelector } from '#/core/store/rootState';
import { useSchoolLead } from '#/core/time/schoolTime';
import { selectOrgId } from './machine';

/**
 * The time at the school, read anew at each full step since `start`, as long as the page is in front: the seconds of a
 * stay at work begin with it, the minutes of a clock on the wall with the hour.
 */
export function useNow(stepMs: number, start = 0) {
  const isFocused = useIsFocused();
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    if (!isFocused) return;
    let timer: ReturnType<typeof setTimeout>;
    const tell = () => {
      const time = Date.now();
      setNow(time);
      // A start that can't be read is no reason to hurry.
      timer = setTimeout(tell, stepMs - ((time - start) % stepMs || 0));
    };
    tell();
    return () => clearTimeout(timer);
  }, [isFocused, stepMs, start]);
  const clockedOrgId = useAppSelector(({ clock }) => selectOrgId(clock));
  const employedOrgId = useEmployment()?.orgId;
  return now + useSchoolLead(clockedOrgId ?? employedOrgId);
}

/** For what shows hours and minutes. */
export const useClockTime = () => useNow(60_000);
