import { MainRoute } from './android/MainRoute';
import { RootStack, type RouterProps } from './RootStack';
import { useStartUp } from './useStartUp';

export function AppRouter(props: RouterProps) {
  const session = useStartUp();
  return <RootStack {...props} {...session} getMainRoute={() => MainRoute} />;
}
