import { useEffect, useEffectEvent, useState } from 'react';
import { AppState } from 'react-native';
import { skipToken } from '#/core/api/queryLayer';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { useAppSelector, useAppStore } from '#/core/store/rootState';
import { sumHours } from '#/core/time/timeEntryTotals';
import { useGetEmployeeContractScheduleDatesQuery } from '../operations.generated';
import { formatDayTitle, getFlags } from '../period/dayFigures';
import { useGetTimesheet } from '../useGetTimesheet';
import { usePermissions } from './permissions';
import { useCreateTimeentry } from './saving/useCreateTimeentry';
import { useEntryWrites } from './saving/useEntryWrites';
import { useQuickCreateTimeentry } from './saving/useQuickCreateTimeentry';
import { type Change, useUpdateTimentry } from './saving/useUpdateTimentry';
import {
  appendBlank,
  type Changes,
  editEntry,
  listEdited,
  listNews,
  TIMEENTRY_PARAMS,
  updateTimeentriesAction,
} from './timeEntries';
import { useDayParams } from './useDayParams';
import { useInitTimeentries } from './useInitTimeentries';

const { startTime, endTime, job } = TIMEENTRY_PARAMS;

/** The field that a picker edits, and the id of its entry: the new one has none. */
export interface PickerParams {
  type: typeof startTime | typeof endTime | typeof job;
  id?: string;
}

export interface OpenedPicker extends PickerParams {
  isOpen: boolean;
  /** Counts how often one was opened: each begins anew. */
  opening: number;
}

function useGetEmployeeContractScheduleDates({
  id,
  fromDate,
  toDate,
}: {
  id?: string;
  fromDate?: string;
  toDate?: string;
}) {
  const query = useGetEmployeeContractScheduleDatesQuery({
    fetchPolicy: 'network-only',
    variables: id && fromDate && toDate ? { id, fromDate, toDate } : skipToken,
  });
  return { loading: query.isLoading, employeeContractSchedule: query.data?.employee?.employeeContractSchedule, query };
}

/** What the page of one day shows and does. */
export function useTimesheetDay() {
  const store = useAppStore();
  const navigation = useTypedNavigation();
  const { date, employeeId, orgId, selectedPeriod } = useDayParams();
  const calendar = useGetEmployeeContractScheduleDates({ id: employeeId, fromDate: date, toDate: date });
  const sheet = useGetTimesheet({ orgId, employeeId, payPeriodId: selectedPeriod.id });
  const { timesheet, loaded } = sheet;
  const { syncTimeentry, saveChanges, loading: updateLoading } = useUpdateTimentry();
  useSendUnsent(syncTimeentry);
  useInitTimeentries({ timesheet, loaded });
  const { quickCreateTimeEnry, loading: quickFillLoading } = useQuickCreateTimeentry();
  const { createTimeentry, createTimeEntryLoading } = useCreateTimeentry();

  const timeEntries = useAppSelector((state) => state.timesheet.timeEntries);
  const interfaceType = useAppSelector(({ user }) => user.interfaceType);
  const { employeeContractSchedule } = calendar;
  const { isQuickFillVisible, viewOnly, timeEntryPerms } = usePermissions({
    timesheet,
    employeeContractSchedule,
    timeEntries,
    interfaceType,
  });
  const [pickerParams, setPickerParams] = useState<OpenedPicker>();
  const [modalType, setModalType] = useState<{ id?: string; isOpen: boolean }>({ isOpen: false });

  const setEntries = (entries: ReturnType<typeof appendBlank>) => void store.dispatch(updateTimeentriesAction(entries));
  const entries = timeEntries ?? [];
  const { hasAbsence, hasOvertime, hasError } = getFlags(entries);
  const pageLoading = calendar.loading || sheet.loading || quickFillLoading;
  return {
    title: formatDayTitle(date),
    date,
    timeEntries,
    timesheet,
    total: sumHours(entries, 'effectivePaidTime'),
    hasAbsence,
    hasOvertime,
    hasErrors: hasError,
    // Without the calendar the day can be filled in all the same.
    queries: calendar.query.isError ? [sheet.query] : [sheet.query, calendar.query],
    loaderLoading: quickFillLoading || createTimeEntryLoading || updateLoading,
    isQuickFillVisible,
    quickFillLoading,
    viewOnly,
    isAddEntryVisible:
      entries.length > 0 && entries.every(({ id }) => id) && !pageLoading && !viewOnly && timeEntryPerms.canEditTimes,
    async onQuickFill() {
      const isFilled = await quickCreateTimeEnry({
        variables: { quickCreate: { orgId, employeeId, startDate: date } },
      });
      if (isFilled && navigation.isFocused()) navigation.goBack();
    },
    onAdd() {
      const now = store.getState().timesheet.timeEntries;
      // One new entry at a time, however quickly one taps.
      if (now?.every(({ id }) => id)) setEntries(appendBlank(now));
    },
    createTimeentry,
    createTimeEntryLoading,
    syncTimeentry,
    saveChanges,
    /** Writes a choice into the day; the server hears of it by `syncTimeentry`. */
    edit: (...change: [id: string | undefined, changes: Changes]) =>
      setEntries(editEntry(store.getState().timesheet.timeEntries, ...change)),
    /** What is open, or was until a moment ago: it is still on its way out. */
    pickerParams,
    togglePicker: (params?: PickerParams) =>
      setPickerParams((last) =>
        params ? { ...params, isOpen: true, opening: (last?.opening ?? 0) + 1 } : last && { ...last, isOpen: false },
      ),
    /** The entry whose position is chosen. */
    modalType,
    setModalType,
  };
}

/**
 * Sends what the server has yet to hear of, like the note that somebody still types, when the day or the app is left. What
 * could not be saved is there when the day is opened again.
 */
function useSendUnsent(syncTimeentry: (change: Change) => void) {
  const store = useAppStore();
  const { unsent } = useEntryWrites();
  const listEntries = () => store.getState().timesheet.timeEntries ?? [];
  const sendUnsent = useEffectEvent(() => {
    for (const entry of listEntries()) {
      const [type] = listNews(entry);
      if (type) syncTimeentry({ type, id: entry.id });
    }
  });
  const keepUnsaved = useEffectEvent(() => {
    for (const { id, ...entry } of listEntries()) {
      if (id && listEdited(entry).length > 0 && listNews(entry).length === 0) unsent.set(id, { ...entry, id });
    }
  });
  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'background') sendUnsent();
    });
    return () => {
      subscription.remove();
      sendUnsent();
      keepUnsaved();
    };
  }, []);
}
