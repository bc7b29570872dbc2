import { createContext, type PropsWithChildren, use, useState } from 'react';
import type { ClockEventAction } from '#/core/api/schema.generated';
import { UserContext } from '#/core/session/contexts';
import { toISODateString } from '#/core/time/dates';

interface Draft {
  /** For whom, when and what it was typed: anything else begins with an empty field. */
  purpose: string;
  text: string;
}

const DraftContext = createContext<[Draft | undefined, (draft?: Draft) => void]>([undefined, () => {}]);

/** Keeps what was typed for a clock event, also when the server refuses it, until it is recorded. */
export const CommentDraft = ({ children }: PropsWithChildren) => (
  <DraftContext value={useState<Draft>()}>{children}</DraftContext>
);

/** The comment on today's clock event; nothing as long as nobody has typed one. */
export function useCommentDraft(action: ClockEventAction) {
  const [draft, setDraft] = use(DraftContext);
  const purpose = [use(UserContext)?.id, toISODateString(new Date()), action].join();
  return {
    comment: draft?.purpose === purpose ? draft.text : undefined,
    setComment: (text: string) => setDraft({ purpose, text }),
  };
}

export function useForgetComment() {
  const [, setDraft] = use(DraftContext);
  return () => setDraft(undefined);
}
