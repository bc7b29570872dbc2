/*
 * Makes the device settings page the single screen of a stack under its root route.
 */
import { DEVICE_SETTINGS_ROUTE_ROOT } from '#/core/routes/routeNames';
import { createSingleScreenStack } from '#/ui/page/createSingleScreenStack';
import { DeviceSettings } from './DeviceSettings';

export const DeviceSettingsStack = createSingleScreenStack(DEVICE_SETTINGS_ROUTE_ROOT, DeviceSettings);
