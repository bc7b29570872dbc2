/*
 * Starts the session for RootStack, with dark status bar content, and provides the count of unread
 * notifications to everything below.
 */
import { StatusBar } from 'expo-status-bar';
import type { PropsWithChildren } from 'react';
import { NotificationsCountContext } from '#/core/unread/contexts';
import { useUnreadNotificationCount } from '#/core/unread/useUnreadNotificationCount';
import { RootStack } from './RootStack';
import { useStartUp } from './useStartUp';

export function AppRouter() {
  const session = useStartUp();
  return (
    <NotificationsCount>
      <StatusBar style="dark" />
      <RootStack {...session} />
    </NotificationsCount>
  );
}

/**
 * The count is read here and not in AppRouter, so a new count renders only this provider and its
 * readers, not the whole RootStack.
 */
const NotificationsCount = ({ children }: PropsWithChildren) => (
  <NotificationsCountContext value={useUnreadNotificationCount()}>{children}</NotificationsCountContext>
);
