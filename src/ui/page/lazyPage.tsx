import { type ComponentType, type ReactNode, useEffect, useState } from 'react';
import { PageLoading } from './PageLoading';

interface Code<Props> {
  load: () => Promise<ComponentType<Props>>;
  loaded?: ComponentType<Props>;
}

/** What the role tables take: a page imported as it is would load with the app, and hold up every start. */
export type LazyPage<Props extends object = object> = ((props: Props) => ReactNode) & {
  /** Fetches the code before somebody opens the page. */
  readonly prepare: () => Promise<void>;
};

/** A page whose code is fetched and run when somebody first opens it. */
export function lazyPage<Props extends object>(load: Code<Props>['load']): LazyPage<Props> {
  const code: Code<Props> = { load };
  const prepare = async () => {
    code.loaded = await load();
  };
  return Object.assign((props: Props) => <Page code={code} props={props} />, { prepare });
}

/** `Suspense` would show its indicator for 300 ms at least, with the page waiting behind it. */
const Page = <Props extends object>({ code, props }: { code: Code<Props>; props: Props }) => {
  const [Loaded, setLoaded] = useState(() => code.loaded);
  const [error, setError] = useState<unknown>();
  useEffect(() => {
    // Not `code.loaded`: another copy of the page may have fetched it since this one was drawn.
    if (Loaded) return;
    code.load().then((page) => {
      code.loaded = page;
      setLoaded(() => page);
    }, setError);
  }, [code, Loaded]);
  if (error) throw error;
  return Loaded ? <Loaded {...props} /> : <PageLoading />;
};
