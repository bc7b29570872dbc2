import { useEffect, useEffectEvent } from 'react';
import { useLeaveFlow } from './useLeaveFlow';

/** There is nothing left to show. */
export function Deleted() {
  const leave = useEffectEvent(useLeaveFlow());
  useEffect(() => leave(), []);
  return null;
}
