/*
 * Starts the session and hands all of its values to RootStack.
 */
import { RootStack } from './RootStack';
import { useStartUp } from './useStartUp';

export function AppRouter() {
  const session = useStartUp();
  return <RootStack {...session} />;
}
