import { type ComponentType, lazy, Suspense } from 'react';
import { PageLoading } from './PageLoading';

/** A page whose code is fetched and run when somebody first opens it. */
export function lazyPage<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  const Page = lazy(async () => ({ default: await load() }));
  return (props: Props) => (
    <Suspense fallback={<PageLoading />}>
      <Page {...props} />
    </Suspense>
  );
}
