/*
 * Keeps the text of the comment while it is typed and hands it to the main page together with the
 * choices made so far, among them the flag that makes that page send.
 */
import { useState } from 'react';
import { CLOCK_COMMENT, CLOCK_MAIN } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { leaveUnasked } from '#/core/session/unsavedWork';
import { useAskToLeave } from '#/ui/page/useAskToLeave';

/** Begins with what was typed for an event that the server has refused. */
export function useComment() {
  const navigation = useTypedNavigation();
  const params = useRouteParams(CLOCK_COMMENT);
  const [comment, updateComment] = useState(params.comment ?? '');
  useAskToLeave(comment !== (params.comment ?? ''));
  // Submitting loses no text, so the question armed above is held back here.
  const onSubmit = () => leaveUnasked(() => navigation.navigate(CLOCK_MAIN, { ...params, comment }));
  return { comment, updateComment, onSubmit };
}
