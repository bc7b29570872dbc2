import { createContext, type PropsWithChildren, use, useState } from 'react';
import type { ClockEventAction } from '#/core/api/schema.generated';
import { useClockSelector } from '../clockContext';

interface Draft {
  action: ClockEventAction;
  text: string;
}

const DraftContext = createContext<[Draft | undefined, (draft: Draft) => void]>([undefined, () => {}]);

/** Keeps what was typed for a clock event, also when the server refuses it, until it is recorded. */
export const CommentDraft = ({ children }: PropsWithChildren) => {
  const [draft, setDraft] = useState<Draft>();
  const state = useClockSelector((clock) =>
    clock.type === 'loading' && clock.serverData.type === 'loading' ? 'new' : clock.type,
  );
  const [last, setLast] = useState(state);
  if (state !== last) {
    setLast(state);
    const isRecorded = last === 'submitting' && state !== 'error';
    if (isRecorded || state === 'new') setDraft(undefined);
  }
  return <DraftContext value={[draft, setDraft]}>{children}</DraftContext>;
};

/** The comment on the action under way; nothing as long as nobody has typed one. */
export function useCommentDraft(action: ClockEventAction) {
  const [draft, setDraft] = use(DraftContext);
  return {
    comment: draft?.action === action ? draft.text : undefined,
    setComment: (text: string) => setDraft({ action, text }),
  };
}
