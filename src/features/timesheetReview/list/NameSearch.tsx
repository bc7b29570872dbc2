import { useEffect, useEffectEvent, useState } from 'react';
import { PageSearch } from '#/ui/forms/PageSearch';
import { usePausedText } from '#/ui/forms/usePausedText';

type Props = {
  /** What the list was searched for last. */
  name?: string;
  setName: (text: string) => void;
  /** Hears each letter, for whoever leaves before the typing has paused. */
  onType: (text: string) => void;
};

/** Searches for employees when the typing pauses. */
export const NameSearch = ({ name = '', setName, onType }: Props) => {
  const [text, setText] = useState(name);
  const paused = usePausedText(text);
  const search = useEffectEvent(setName);
  useEffect(() => search(paused), [paused]);
  return (
    <PageSearch
      value={text}
      onSearchChange={(next) => {
        onType(next);
        setText(next);
      }}
    />
  );
};
