import type { PropsWithChildren } from 'react';

/** The browser preview has no monitoring service: its logs stand in the console. */
export const MonitoringProvider = ({ children }: PropsWithChildren) => children;
export const setMonitoredUser = () => {};
export const trackScreen = () => {};
