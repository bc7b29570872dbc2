import { StatusBar } from 'expo-status-bar';
import type { PropsWithChildren } from 'react';
import { NotificationsCountContext } from '#/core/session/contexts';
import { useUnreadNotificationCount } from '#/core/session/useUnreadNotificationCount';
import { MainRoute } from './ios/MainRoute';
import { RootStack, type RouterProps } from './RootStack';
import { useStartUp } from './useStartUp';

export function AppRouter(props: RouterProps) {
  const session = useStartUp();
  return (
    <NotificationsCount>
      <StatusBar style="dark" />
      <RootStack {...props} {...session} getMainRoute={() => MainRoute} />
    </NotificationsCount>
  );
}

const NotificationsCount = ({ children }: PropsWithChildren) => (
  <NotificationsCountContext value={useUnreadNotificationCount()}>{children}</NotificationsCountContext>
);
