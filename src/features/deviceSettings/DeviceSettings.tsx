import { reminderValues } from '#/core/constants/calendar';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { PageFrame } from '#/ui/page/PageFrame';
import { CalendarSwitch } from './CalendarSwitch';
import { SettingOption } from './SettingOption';
import { useDeviceSettings } from './useDeviceSettings';

/** Whether, where and with which reminder the assignments stand in the phone's calendar. */
export const DeviceSettings = () => {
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
