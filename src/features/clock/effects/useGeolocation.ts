import { useIsFocused } from '@react-navigation/native';
import { useSyncExternalStore } from 'react';
import { FeatureFlag } from '#/core/api/schema.generated';
import { useAppSelector } from '#/core/store/rootState';
import { selectOrgId } from '../machine';
import { getFreshPosition, getPosition, type Position, requestPermission, watchPosition } from './position';
import { useOrgFlags } from './useOrgFlags';

const nowhere: Position = { permissionCheckFailed: false };
const getNowhere = () => nowhere;
const watchNothing = () => () => {};

/**
 * Where the phone is, while the page is in front and the district wants to know: the one given, or the one that is being
 * clocked.
 */
export function useGeolocation(orgId?: string) {
  const clockOrgId = useAppSelector(({ clock }) => selectOrgId(clock));
  const isRequired = useOrgFlags(orgId ?? clockOrgId)?.includes(FeatureFlag.RequireMobileClockGeolocation);
  const isWatching = useIsFocused() && isRequired;
  const { permissionCheckFailed, coordinates } = useSyncExternalStore(
    isWatching ? watchPosition : watchNothing,
    isWatching ? getPosition : getNowhere,
  );
  /** For what is sent now. */
  const locate = async () => (isRequired ? getFreshPosition() : undefined);
  return { permissionCheckFailed, coordinates, requestPermission, locate };
}
