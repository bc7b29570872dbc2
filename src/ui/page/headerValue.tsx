import {
  createContext,
  type Dispatch,
  type PropsWithChildren,
  type SetStateAction,
  useContext,
  useEffect,
  useEffectEvent,
  useState,
} from 'react';

interface HeaderValue {
  title: string;
  goBack?: () => void;
}

// Two contexts: with one, each screen that sets its value would be drawn again by it.
const ValuesContext = createContext<HeaderValue[]>([]);
const SetValuesContext = createContext<Dispatch<SetStateAction<HeaderValue[]>>>(() => {});

/** Holds what the screens inside tell the page header above them. */
export function HeaderContextProvider({ children }: PropsWithChildren) {
  const [values, setValues] = useState<HeaderValue[]>([]);
  return (
    <SetValuesContext value={setValues}>
      <ValuesContext value={values}>{children}</ValuesContext>
    </SetValuesContext>
  );
}

/** The page header shows what was set last. When that screen closes, the header returns to the one before. */
export function useSetHeaderValue(title: string, goBack?: () => void) {
  const setValues = useContext(SetValuesContext);
  const onGoBack = useEffectEvent(() => goBack?.());
  const canGoBack = goBack !== undefined;
  useEffect(() => {
    const value: HeaderValue = { title, goBack: canGoBack ? () => onGoBack() : undefined };
    setValues((values) => [...values, value]);
    return () => setValues((values) => values.filter((other) => other !== value));
  }, [title, canGoBack, setValues]);
}

export const useHeaderValue = () => useContext(ValuesContext).at(-1);
