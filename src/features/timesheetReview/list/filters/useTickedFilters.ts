/*
 * Hooks behind the pages that tick filters: each joins a list of options with the ids ticked in
 * the store. Locations and position types are asked for by organisation, while statuses and
 * exceptions are fixed lists. The ticked ids come from useShownFilters, tickIds turns them into a
 * press handler, and that handler dispatches the new ids, which then flow back through the same
 * selector. The hooks hold no copy of the ticks themselves.
 */
import { ApprovalStatus, TimeSheetExceptionReasonEnum as Reason } from '#/core/api/schema.generated';
import { useGetPositionTypes } from '#/core/organisation/useGetPositionTypes';
import { useLocations } from '#/core/organisation/useLocations';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { t } from '#/core/text';
import { tickIds } from '#/ui/pickers/tickIds';
import { TimesheetV2ListActions as Actions } from '../adminTimesheetsV2List';
import { useShownFilters } from './useShownFilters';

// What is ticked on the pages of these hooks counts once the filters are applied.

const useOrgId = () => useAppSelector((state) => state.user.selectedOrgUser?.orgId);

function useGoBack() {
  // Handed out together with the handler, so that the hooks below can use the one dispatch for
  // their updates too.
  const dispatch = useAppDispatch();
  return { dispatch, onBackPress: () => void dispatch(Actions.goBack()) };
}

export function useTimesheetV2Locations() {
  const { dispatch, onBackPress } = useGoBack();
  const { locations, loading, query } = useLocations(useOrgId());
  // useShownFilters gives an empty object unless the state is of type "locationPicker". The id
  // list is then undefined, and the default turns that into no ticks.
  const { locationIds: selectedLocationIds = [] } = useShownFilters('locationPicker');
  // The callback receives the whole new list of ids, not the one that was pressed, and the action
  // is given that list.
  const { onItemPress, ...all } = tickIds(locations, selectedLocationIds, (ids) =>
    dispatch(Actions.updateLocationIds(ids)),
  );
  // The named keys stand after the spread, so they win should tickIds return one of the same name.
  return { ...all, locations, loading, query, selectedLocationIds, onLocationItemPress: onItemPress, onBackPress };
}

export function useTimesheetV2PositionTypes() {
  const { dispatch, onBackPress } = useGoBack();
  // The nested useOrgId is a hook as well. It runs on every render, before useGetPositionTypes,
  // which keeps the order of hooks stable.
  const { positionTypes, loading, query } = useGetPositionTypes({ orgId: useOrgId() });
  const { positionTypeIds: selectedPositionTypeIds = [] } = useShownFilters('positionTypePicker');
  const { onItemPress: onPositionTypeItemPress, ...all } = tickIds(positionTypes, selectedPositionTypeIds, (ids) =>
    dispatch(Actions.updatePositionTypeIds(ids)),
  );
  return { ...all, positionTypes, loading, query, selectedPositionTypeIds, onPositionTypeItemPress, onBackPress };
}

/**
 * Built once when the module loads, so every render passes the same array. The enum value serves
 * as the id, which lets the ticked ids go into the filter without any translation.
 */
const statuses = [
  { id: ApprovalStatus.ApprovalRequired, name: t('Approval required') },
  { id: ApprovalStatus.Approved, name: t('Approved') },
  { id: ApprovalStatus.Cancelled, name: t('Cancelled') },
  { id: ApprovalStatus.CancelledAfterApproved, name: t('Cancelled after approved') },
  { id: ApprovalStatus.Denied, name: t('Denied') },
  { id: ApprovalStatus.NoApprovalRequired, name: t('No approval required') },
  { id: ApprovalStatus.PartiallyApproved, name: t('Partially approved') },
];

export function useTimesheetV2Statuses() {
  const { dispatch, onBackPress } = useGoBack();
  const { statuses: selectedStatuses = [] } = useShownFilters('statusPicker');
  const { onItemPress, ...all } = tickIds(statuses, selectedStatuses, (ids) => dispatch(Actions.updateStatuses(ids)));
  // There is no loading or query here as there is for locations, because the options are not
  // fetched.
  return { ...all, statuses, selectedStatuses, onStatusItemPress: onItemPress, onBackPress };
}

const exceptions = [
  { id: Reason.EarlyArrival, name: t('Early arrival') },
  { id: Reason.EarlyDeparture, name: t('Early departure') },
  { id: Reason.LateArrival, name: t('Late arrival') },
  { id: Reason.LateDeparture, name: t('Late departure') },
  { id: Reason.LongDuration, name: t('Long duration') },
  { id: Reason.MissedClockIn, name: t('Missed clock in') },
  { id: Reason.MissedClockOut, name: t('Missed clock out') },
  { id: Reason.MissingTimeEntry, name: t('Missing time entry') },
  { id: Reason.NoMatchingAssignment, name: t('No matching assignment') },
  { id: Reason.NoMatchingPayPeriod, name: t('No matching pay period') },
  { id: Reason.OverlappingTime, name: t('Overlapping time') },
  { id: Reason.ShortDuration, name: t('Short duration') },
  { id: Reason.TimeNotEnabledOnContract, name: t('Time not enabled on contract') },
];

export function useTimesheetV2Exceptions() {
  const { dispatch, onBackPress } = useGoBack();
  // As with the other pages, nothing is ticked while another state has its turn or while the
  // filter is unset.
  const { exceptions: selectedExceptions = [] } = useShownFilters('exceptionPicker');
  const { onItemPress, ...all } = tickIds(exceptions, selectedExceptions, (ids) =>
    dispatch(Actions.updateExceptions(ids)),
  );
  return { ...all, exceptions, selectedExceptions, onExceptionItemPress: onItemPress, onBackPress };
}
