import { usePreventRemove } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { isIos } from '#/core/platform';
import { usePagePlace } from '#/core/routes/usePagePlace';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { askBeforeLoss, guardPage, hasAgreedToLeave, leaveUnasked } from '#/core/session/unsavedWork';
import { t } from '#/core/text';

const unsavedText =
  'You have unsaved changes. Are you sure you want to leave this screen? Unsaved changes will be lost.';

/** The question before what was typed is lost. */
export function askToLeave(leave: () => void) {
  const [title, message] = isIos ? [t(unsavedText), ''] : ['', t(unsavedText)];
  askBeforeLoss({ title, message, goOn: { text: t('Leave') } }, leave);
}

/**
 * While something would be lost, asks before the page closes, whichever way it is left. Under another tab or page it
 * stays as it is, and nothing is asked.
 */
export function useAskToLeave(isUnsaved: boolean, ask = askToLeave) {
  const { dispatch } = useTypedNavigation();
  const { key, isInOpenTab } = usePagePlace();
  usePreventRemove(isUnsaved, async ({ data }) => {
    const leave = () => dispatch(data.action);
    if (hasAgreedToLeave()) return leave();
    // A tab or a menu row closes what lies in the others, and in its own, just before its page comes.
    const wasOpen = isInOpenTab();
    await Promise.resolve();
    if (wasOpen && isInOpenTab()) ask(() => leaveUnasked(leave));
  });
  const question = useEffectEvent(ask);
  useEffect(() => (isUnsaved ? guardPage(key, (leave) => question(leave)) : undefined), [isUnsaved, key]);
}
