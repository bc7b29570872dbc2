import { createContext, type PropsWithChildren, use, useState } from 'react';
import type { ClockEventAction } from '#/core/api/schema.generated';
import { UserContext } from '#/core/session/contexts';
import { getToday } from '#/core/time/onNewDay';

interface Draft {
  /** For whom, when and what it was typed: anything else begins with an empty field. */
  purpose: string;
  text: string;
}

const DraftContext = createContext<Draft | undefined>(undefined);
// Apart from it, since the clock that forgets a comment need not be drawn anew for each letter.
const SetDraftContext = createContext<(draft?: Draft) => void>(() => {});

/** Keeps what was typed for a clock event, also when the server refuses it, until it is recorded. */
export const CommentDraft = ({ children }: PropsWithChildren) => {
  const [draft, setDraft] = useState<Draft>();
  return (
    <SetDraftContext value={setDraft}>
      <DraftContext value={draft}>{children}</DraftContext>
    </SetDraftContext>
  );
};

/** The comment on the clock event of an open page; nothing as long as nobody has typed one. */
export function useCommentDraft(action: ClockEventAction) {
  const draft = use(DraftContext);
  const setDraft = use(SetDraftContext);
  // Midnight may pass while somebody types.
  const [day] = useState(getToday);
  const purpose = [use(UserContext)?.id, day, action].join();
  return {
    comment: draft?.purpose === purpose ? draft.text : undefined,
    setComment: (text: string) => setDraft({ purpose, text }),
  };
}

export function useForgetComment() {
  const setDraft = use(SetDraftContext);
  return () => setDraft(undefined);
}
