import {
  DatadogProvider,
  DatadogProviderConfiguration,
  DdLogs,
  DdRum,
  DdSdkReactNative,
  TrackingConsent,
} from '@datadog/mobile-react-native';
import type { PropsWithChildren } from 'react';
import { setLogSink } from '#/core/log';
import { settings } from '#/core/settings';

/** What the monitoring service records of every build. */
export const datadogConfig = new DatadogProviderConfiguration(
  settings.DATADOG_CLIENT_TOKEN,
  'prod',
  TrackingConsent.GRANTED,
  {
    site: 'US3',
    logsConfiguration: {},
    rumConfiguration: {
      applicationId: settings.DATADOG_APPLICATION_ID,
      trackInteractions: true,
      // Buttons are named after people: "Remove Garcia, Mark".
      useAccessibilityLabel: false,
      trackResources: true,
      // All of the app's requests go by `fetch`: without this the service sees none of them.
      trackFetchResources: true,
      trackErrors: true,
      longTaskThresholdMs: 100,
      nativeCrashReportEnabled: true,
      sessionSampleRate: 1,
    },
  },
);

/**
 * An address may end in an e-mail address, a sign-in code or the key to a file. The SDK's own hook for what it sends of
 * a request doesn't see the address.
 */
const { startResource } = DdRum;
DdRum.startResource = (key, method, url, ...rest) => startResource(key, method, url.replace(/[?#].*/s, ''), ...rest);

/** A build without a client token has no monitoring: logs then stay on the phone. */
const enabled = settings.DATADOG_CLIENT_TOKEN !== '';

if (enabled) setLogSink((level, message, details) => void DdLogs[level](message, details ?? {}));

export function MonitoringProvider({ children }: PropsWithChildren) {
  return enabled ? <DatadogProvider configuration={datadogConfig}>{children}</DatadogProvider> : children;
}

export interface MonitoredUser {
  id: string;
  email?: string;
  name?: string;
  extraInfo?: Record<string, unknown>;
}

/** Whose logs and screens these are from now on; without a user, nobody's. */
export function setMonitoredUser(user?: MonitoredUser) {
  if (!enabled) return;
  void (user ? DdSdkReactNative.setUserInfo(user) : DdSdkReactNative.clearUserInfo());
}

export function trackScreen(key: string, name: string) {
  if (enabled) void DdRum.startView(key, name);
}
