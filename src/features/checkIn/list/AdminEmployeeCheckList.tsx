/*
 * Puts the check-in page together: search, date and filter rows on top, the employees' list below,
 * and a calendar for choosing the day. The search state feeds both the text field and
 * `CheckInList`. The date row opens the calendar, and the filter row leads to the filter page
 * through the store.
 */
import { StyleSheet, View } from 'react-native';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { PageHeader } from '#/ui/android/PageHeader';
import { CalendarPicker } from '#/ui/calendar/CalendarPicker';
import { FormOption } from '#/ui/forms/FormOption';
import { PageSearch } from '#/ui/forms/PageSearch';
import { PageTitle } from '#/ui/ios/PageTitle';
import { ListPage } from '#/ui/page/ListPage';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { useOnBackAndroid } from '#/ui/page/useOnBackAndroid';
import { useAdminEmployeeCheckInFilters } from '../filters/useAdminEmployeeCheckInFilters';
import { CheckInList } from './CheckInList';
import { useAdminEmployeeCheckIn } from './useAdminEmployeeCheckIn';
import { useAdminEmployeeCheckInCalendar } from './useAdminEmployeeCheckInCalendar';

/** Who of the organisation's employees has checked in on a day. */
export const AdminEmployeeCheckList = renderOnlyWhenFocused(() => {
  const { onFiltersPress, onCancel } = useAdminEmployeeCheckInFilters();
  // `searchString` is a state object rather than a string. `CheckInList` gets it whole, and the
  // field needs the text taken out of it.
  const { setSearchString, searchString, nFiltersAppliedCaption } = useAdminEmployeeCheckIn();
  // Not every search state carries a `payload`, so the `in` check narrows the type first; the
  // others show as an empty field.
  const text = 'payload' in searchString ? searchString.payload : '';
  // `date` is taken out because the option row shows it and the picker wants it as `currentDay`.
  // The rest still holds `toggleCalendar`, which the date row calls with true.
  const { date, onDayPress, ...calendar } = useAdminEmployeeCheckInCalendar();
  // The list page hands over the same cancel action as the filter page.
  useOnBackAndroid({ cb: onCancel });
  return (
    <View style={styles.page}>
      {!isIos && <PageHeader title={t('adminEmployeeCheckIn')} />}
      <ListPage
        top={
          <>
            {isIos && <PageTitle title={t('adminEmployeeCheckIn')} />}
            <PageSearch look="ios" height={40} value={text} onSearchChange={setSearchString} />
            <FormOption look="android" label={t('Date')} value={date} onPress={() => calendar.toggleCalendar(true)} />
            <FormOption look="android" label={t('Filter')} value={nFiltersAppliedCaption} onPress={onFiltersPress} />
          </>
        }
      >
        <CheckInList searchString={searchString} />
      </ListPage>
      <CalendarPicker {...calendar} currentDay={date} onDayPress={onDayPress} />
    </View>
  );
});

const styles = StyleSheet.create({ page: { flex: 1 } });
