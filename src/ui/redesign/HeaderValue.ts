/*
 * Describes a header's contents as a tagged union, with functions that build its members under the
 * same name, so one import gives both type and value.
 */
import type { ReactNode } from 'react';

/** What one of the three places in a sheet's header shows. */
export type HeaderValue =
  | { type: 'done'; onDone: () => void; disabled?: boolean }
  | { type: 'node'; render: (sheet: { closeModal: () => void }) => ReactNode }
  | { type: 'title'; text: string }
  | { type: 'exit' };

type Done = Omit<Extract<HeaderValue, { type: 'done' }>, 'type'>;
export type HeaderTitle = Extract<HeaderValue, { type: 'title' }>;
type Node = Extract<HeaderValue, { type: 'node' }>;

export const HeaderValue = {
  done: (done: Done): HeaderValue => ({ type: 'done', ...done }),
  node: (render: Node['render']): HeaderValue => ({ type: 'node', render }),
  // Typed as the title alone, so a caller can read `text` without checking the tag.
  title: (text: string): HeaderTitle => ({ type: 'title', text }),
  exit: (): HeaderValue => ({ type: 'exit' }),
};
