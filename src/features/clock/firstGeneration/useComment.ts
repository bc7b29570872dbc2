import { useState } from 'react';
import { CLOCK_COMMENT, CLOCK_MAIN } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';

/** Begins with what was typed for an event that the server has refused. */
export function useComment() {
  const navigation = useTypedNavigation();
  const params = useRouteParams(CLOCK_COMMENT);
  const [comment, updateComment] = useState(params.comment ?? '');
  return { comment, updateComment, onSubmit: () => navigation.navigate(CLOCK_MAIN, { ...params, comment }) };
}
