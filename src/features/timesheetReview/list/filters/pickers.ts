/*
 * Builds the four pages on which filter values are ticked. Each hook joins the options, from a
 * query or a fixed table, with the ids in the state, and gives useTicks the actions that store the
 * ticks and go back. selectPage makes a page out of each hook and a title. The ticks live in the
 * store as edits, which is how they outlast the page.
 */
import { useSelectedOrgId } from '#/core/access/useCanDo';
import { ApprovalStatus, TimeSheetExceptionReasonEnum as Reason } from '#/core/api/schema.generated';
import { useGetPositionTypes } from '#/core/organisation/useGetPositionTypes';
import { useLocations } from '#/core/organisation/useLocations';
import { t } from '#/core/text';
import { selectPage } from '#/ui/pickers/selectPage';
import { useTicks } from '#/ui/pickers/useTicks';
import { TimesheetV2ListActions as Actions } from '../adminTimesheetsV2List';
import { useShownFilters } from './useShownFilters';

// What is ticked here counts once the filters are applied.

export function useTimesheetV2Locations() {
  const { locations, loading, query } = useLocations(useSelectedOrgId());
  // The picker's name matches its state in the reducer. The default covers filters without this
  // key, and then nothing is ticked.
  const { locationIds = [] } = useShownFilters('locationPicker');
  // Both actions are passed uncalled. updateLocationIds is accepted only while the location picker
  // is open, and goBack returns to the filters with the edits kept.
  const ticks = useTicks(locations, locationIds, Actions.updateLocationIds, Actions.goBack);
  const { selected: selectedLocationIds, onItemPress: onLocationItemPress } = ticks;
  // Returns the ticks under their general names and again under names that speak of locations; the
  // other hooks here do the same with theirs.
  return { ...ticks, locations, loading, query, selectedLocationIds, onLocationItemPress };
}

export function useTimesheetV2PositionTypes() {
  // Takes the organisation inside an object, where useLocations takes it bare.
  const { positionTypes, loading, query } = useGetPositionTypes({ orgId: useSelectedOrgId() });
  const { positionTypeIds = [] } = useShownFilters('positionTypePicker');
  const ticks = useTicks(positionTypes, positionTypeIds, Actions.updatePositionTypeIds, Actions.goBack);
  const { selected: selectedPositionTypeIds, onItemPress: onPositionTypeItemPress } = ticks;
  return { ...ticks, positionTypes, loading, query, selectedPositionTypeIds, onPositionTypeItemPress };
}

/**
 * Built once, when the module is first evaluated, and the names are translated at that moment. The
 * ids are the enum's own values and go into the state as they are; the names are only for showing.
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
  // The options are a constant, so this hook has no loading or query to return.
  const ticks = useTicks(
    statuses,
    useShownFilters('statusPicker').statuses ?? [],
    Actions.updateStatuses,
    Actions.goBack,
  );
  return { ...ticks, statuses, selectedStatuses: ticks.selected, onStatusItemPress: ticks.onItemPress };
}

/**
 * Reason is the enum of the schema under a shorter name. A reason added there appears in the
 * picker only once it has a row here.
 */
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
  // Renamed because exceptions already means the table of options in this module. The ids from the
  // state are returned as selectedExceptions, while the press handler comes from useTicks.
  const { exceptions: selected = [] } = useShownFilters('exceptionPicker');
  const ticks = useTicks(exceptions, selected, Actions.updateExceptions, Actions.goBack);
  return { ...ticks, exceptions, selectedExceptions: selected, onExceptionItemPress: ticks.onItemPress };
}

/**
 * The hook is handed over and not called, since hooks may run only while a component renders.
 * These four components are the screens that the list's stack shows for the picker states.
 */
export const AdminTimesheetsListFiltersLocations = selectPage(t('Select Locations'), useTimesheetV2Locations);
export const AdminTimesheetsListFiltersPosTypes = selectPage(t('Select Position Types'), useTimesheetV2PositionTypes);
export const AdminTimesheetsListFiltersStatuses = selectPage(t('Select Approval Status'), useTimesheetV2Statuses);
export const AdminTimesheetsListFiltersExceptions = selectPage(t('Select Exceptions'), useTimesheetV2Exceptions);
