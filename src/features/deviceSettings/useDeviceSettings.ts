import { useEffect, useEffectEvent, useState } from 'react';
import {
  setAvailableCalendars,
  setCalendarAccessGranted,
  setReminderCalendarValue,
  setSelectedCalendar,
} from '#/core/store/actions';
import { useAppDispatch, useAppSelector, useAppStore } from '#/core/store/rootState';
import { askForCalendarAccess, getCalendarAccess, getWritableCalendars } from '#/device/calendar';
import { openPhoneSettings } from '#/device/links';
import { syncCalendar } from '#/features/jobs';
import { selectDeviceSettings } from './selectDeviceSettings';

/** What both looks of the device settings hold. */
export function useDeviceSettings() {
  const { isCalendarAccessGranted, availableCalendars, selectedCalendarId, reminderValue } =
    useAppSelector(selectDeviceSettings);
  const dispatch = useAppDispatch();
  const store = useAppStore();
  const [isAsking, setIsAsking] = useState(false);
  const [isRefused, setIsRefused] = useState(false);

  const switchOn = async () => {
    let access = await getCalendarAccess();
    if (access === 'blocked') {
      // Only there can it be allowed again.
      setIsRefused(true);
      await openPhoneSettings();
      return;
    }
    if (access === 'denied') access = await askForCalendarAccess();
    setIsRefused(access !== 'granted');
    dispatch(setCalendarAccessGranted(access === 'granted'));
    // The calendar that was chosen before is still chosen.
    void syncCalendar(store);
  };

  const handleCalendarPermission = async (isWanted: boolean) => {
    if (!isWanted) {
      dispatch(setCalendarAccessGranted(false));
      return;
    }
    setIsAsking(true);
    // When the phone gives no answer, everything stays as it was.
    await switchOn().catch(() => {});
    setIsAsking(false);
  };

  /** Access may have been withdrawn, and calendars added or removed, since the last visit. */
  const refreshCalendars = async () => {
    if ((await getCalendarAccess()) === 'granted') dispatch(setAvailableCalendars(await getWritableCalendars(), true));
    else dispatch(setCalendarAccessGranted(false));
  };
  const onSwitched = useEffectEvent(() => void refreshCalendars().catch(() => {}));
  useEffect(() => {
    if (isCalendarAccessGranted) onSwitched();
  }, [isCalendarAccessGranted]);

  return {
    isCalendarAccessGranted,
    isAsking,
    isRefused,
    handleCalendarPermission,
    availableCalendars,
    selectedCalendarId,
    chooseCalendar(id: string) {
      dispatch(setSelectedCalendar(id));
      void syncCalendar(store);
    },
    reminderValue,
    chooseReminder(value: string) {
      dispatch(setReminderCalendarValue(value));
      void syncCalendar(store);
    },
  };
}
