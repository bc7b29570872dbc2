/*
 * Lays out the device settings page: the calendar switch, and below it the choice of calendar and
 * of reminder, which appear only while access is granted. State and actions come from
 * `useDeviceSettings`; the page only hands them on. `SettingOption` is resolved per platform, so
 * the same props lead to a wheel on iOS and to a dialog on Android.
 */
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { PageFrame } from '#/ui/page/PageFrame';
import { CalendarSwitch } from './CalendarSwitch';
import { SettingOption } from './SettingOption';
import { useDeviceSettings } from './useDeviceSettings';

/** When the phone's calendar reminds of an assignment. */
export const reminderValues = [
  { label: 'None', value: 'none' },
  { label: 'At time of event', value: 'onTime' },
  { label: '5 minutes before', value: '5minBefore' },
  { label: '10 minutes before', value: '10minBefore' },
  { label: '15 minutes before', value: '15minBefore' },
  { label: '30 minutes before', value: '30minBefore' },
  { label: '1 hour before', value: '1hBefore' },
  { label: '2 hours before', value: '2hBefore' },
  { label: '1 day before', value: '1dBefore' },
  { label: '2 days before', value: '2dBefore' },
  { label: '1 week before', value: '1wBefore' },
] as const;

/** Whether, where and with which reminder the assignments stand in the phone's calendar. */
export const DeviceSettings = () => {
  // No calendar may have been chosen yet, while `SettingOption` needs a string; an empty one makes
  // its row ask for a choice. The remaining `settings` serve both the switch and the reminder.
  const { availableCalendars, selectedCalendarId = '', chooseCalendar, ...settings } = useDeviceSettings();
  return (
    <PageFrame title={t('deviceSettings')} isFirst>
      <CalendarSwitch {...settings} />
      {settings.isCalendarAccessGranted && (
        <>
          <SettingOption
            label={t(isIos ? 'selectCalendar' : 'calendar')}
            options={availableCalendars.map(({ id, title = '' }) => ({ value: id, label: title }))}
            emptyText={t('noCalendarsFound')}
            value={selectedCalendarId}
            onChange={chooseCalendar}
          />
          <SettingOption
            label={t('reminder')}
            options={reminderValues}
            value={settings.reminderValue}
            onChange={settings.chooseReminder}
          />
        </>
      )}
    </PageFrame>
  );
};
