import { useEffect, useEffectEvent } from 'react';
import { markGone } from '#/core/api/gone';
import { t } from '#/core/text';
import { announce } from '#/ui/announce';
import { useLeaveFlow } from './useLeaveFlow';

/** There is nothing left to show, here and in the lists. */
export function Deleted({ absenceId }: { absenceId?: string }) {
  const leaveFlow = useLeaveFlow();
  const leave = useEffectEvent(() => {
    if (absenceId) markGone(`Absence ${absenceId}`);
    leaveFlow();
    announce(t('The absence has been deleted'));
  });
  useEffect(() => leave(), []);
  return null;
}
