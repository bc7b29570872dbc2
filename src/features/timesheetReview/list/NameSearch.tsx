import { type RefObject, useEffect, useEffectEvent, useState } from 'react';
import { PageSearch } from '#/ui/forms/PageSearch';
import { usePausedText } from '#/ui/forms/usePausedText';

type Props = {
  /** What the list was searched for last. */
  name: string;
  setName: (text: string) => void;
  /** Holds what stands in the field, for whoever leaves before the typing has paused. */
  typed: RefObject<string>;
};

/** Searches for employees when the typing pauses. */
export const NameSearch = ({ name, setName, typed }: Props) => {
  const [text, setText] = useState(name);
  const paused = usePausedText(text);
  const search = useEffectEvent(setName);
  useEffect(() => search(paused), [paused]);
  return (
    <PageSearch
      value={text}
      onSearchChange={(next) => {
        typed.current = next;
        setText(next);
      }}
    />
  );
};
