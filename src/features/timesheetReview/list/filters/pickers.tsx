import { ApprovalStatus, TimeSheetExceptionReasonEnum as Reason } from '#/core/api/schema.generated';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { t } from '#/core/text';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { useOnBackAndroid } from '#/ui/page/useOnBackAndroid';
import { SelectIds } from '#/ui/pickers/SelectIds';
import { SelectPositionTypes } from '#/ui/pickers/SelectPositionTypes';
import { SelectSchools } from '#/ui/pickers/SelectSchools';
import { TimesheetV2ListActions as Actions } from '../adminTimesheetsV2List';
import { useShownFilters } from './useShownFilters';

// What is ticked on these pages counts once the filters are applied.

/** The way back to the filters, which keeps what was ticked. */
function useGoBack() {
  const dispatch = useAppDispatch();
  const onBackPress = () => void dispatch(Actions.goBack());
  useOnBackAndroid({ cb: onBackPress });
  return { dispatch, onBackPress };
}

export const AdminTimesheetsListFiltersLocations = renderOnlyWhenFocused(() => {
  const { dispatch, onBackPress } = useGoBack();
  return (
    <SelectSchools
      title={t('Select Locations')}
      orgId={useAppSelector((state) => state.user.selectedOrgUser?.orgId)}
      selected={useShownFilters('locationPicker').locationIds ?? []}
      onChange={(ids) => dispatch(Actions.updateLocationIds(ids))}
      onBackPress={onBackPress}
    />
  );
});

export const AdminTimesheetsListFiltersPosTypes = renderOnlyWhenFocused(() => {
  const { dispatch, onBackPress } = useGoBack();
  return (
    <SelectPositionTypes
      orgId={useAppSelector((state) => state.user.selectedOrgUser?.orgId)}
      selected={useShownFilters('positionTypePicker').positionTypeIds ?? []}
      onChange={(ids) => dispatch(Actions.updatePositionTypeIds(ids))}
      onBackPress={onBackPress}
    />
  );
});

const statuses = [
  { id: ApprovalStatus.ApprovalRequired, name: t('Approval required') },
  { id: ApprovalStatus.Approved, name: t('Approved') },
  { id: ApprovalStatus.Cancelled, name: t('Cancelled') },
  { id: ApprovalStatus.CancelledAfterApproved, name: t('Cancelled after approved') },
  { id: ApprovalStatus.Denied, name: t('Denied') },
  { id: ApprovalStatus.NoApprovalRequired, name: t('No approval required') },
  { id: ApprovalStatus.PartiallyApproved, name: t('Partially approved') },
];

export const AdminTimesheetsListFiltersStatuses = renderOnlyWhenFocused(() => {
  const { dispatch, onBackPress } = useGoBack();
  return (
    <SelectIds
      title={t('Select Approval Status')}
      items={statuses}
      selected={useShownFilters('statusPicker').statuses ?? []}
      onChange={(ids) => dispatch(Actions.updateStatuses(ids))}
      onBackPress={onBackPress}
    />
  );
});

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

export const AdminTimesheetsListFiltersExceptions = renderOnlyWhenFocused(() => {
  const { dispatch, onBackPress } = useGoBack();
  return (
    <SelectIds
      title={t('Select Exceptions')}
      items={exceptions}
      selected={useShownFilters('exceptionPicker').exceptions ?? []}
      onChange={(ids) => dispatch(Actions.updateExceptions(ids))}
      onBackPress={onBackPress}
    />
  );
});
