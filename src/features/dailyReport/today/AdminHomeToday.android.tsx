/*
 * Lays out the report's page on Android: title, a bar for changing the day, the list, and a button
 * that floats over the list's end. `useDailyReport` supplies the data and the calendar's state.
 * The button's height is measured and passed down through `PageEndContext`, so that the last rows
 * can be scrolled clear of it.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '#/core/text';
import { PageHeader } from '#/ui/android/PageHeader';
import { CalendarPicker } from '#/ui/calendar/CalendarPicker';
import { ListPage } from '#/ui/page/ListPage';
import { PageEndContext, usePageEnd } from '#/ui/page/usePageEnd';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_COMMUNITY_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_ANDROID } from '#/ui/theme/sizes';
import { updateAdminHomeBothDatesAction } from '../adminHomeFilters';

import { CreateAbsenceButton } from './CreateAbsenceButton';
import { DateSwitcher } from './DateSwitcher';
import { Report } from './Report';
import { useDailyReport } from './useDailyReport';

/** Who is away today, and which classes have nobody. */
export const AdminHomeToday = () => {
  // What the page uses itself is taken out, and the rest goes to `Report` as its props. `filters`
  // stays in that rest, which is why the date is read from there.
  const { pageTitle, dispatch, onCalendarDayPress, isCalendarVisible, toggleCalendar, ...report } = useDailyReport();
  const { DATE } = report.filters;
  const showDay = (date: string) => dispatch(updateAdminHomeBothDatesAction(date));
  // Called outside the `PageEndContext` that this page provides, so the padding doesn't depend on
  // the button's own height. Otherwise each would make the other grow.
  const paddingBottom = usePageEnd();
  // Starts at 0 and is set by the first layout. The measured height includes the padding: with a
  // padding of 20 around a button that takes 60, the list is told 80.
  const [buttonHeight, setButtonHeight] = useState(0);
  return (
    <View style={styles.page}>
      <PageHeader title={pageTitle} />
      <View style={styles.dates}>
        <DateSwitcher selectedDate={DATE} onPress={showDay} />
        <Touchable
          isIcon
          accessibilityLabel={t('selectCalendar')}
          accessibilityRole="button"
          onPress={() => toggleCalendar(true)}
          style={styles.calendar}
        >
          <MaterialIcon
            set={MATERIAL_COMMUNITY_ICON_SET}
            name="calendar-edit"
            color={colors.white}
            size={getResponsiveValue(24)}
          />
        </Touchable>
        <DateSwitcher selectedDate={DATE} onPress={showDay} rightSide />
      </View>
      {/* The list goes on beneath the button, and ends above it. */}
      <PageEndContext value={buttonHeight}>
        <ListPage top={null}>
          <Report {...report} />
        </ListPage>
      </PageEndContext>
      <View
        onLayout={({ nativeEvent }) => setButtonHeight(nativeEvent.layout.height)}
        style={[styles.button, { paddingBottom }]}
      >
        <CreateAbsenceButton />
      </View>
      <CalendarPicker
        isCalendarVisible={isCalendarVisible}
        toggleCalendar={toggleCalendar}
        currentDay={DATE}
        month={DATE}
        onDayPress={onCalendarDayPress}
      />
    </View>
  );
};

/**
 * The button is positioned absolutely and so takes no room from the list, whose rows shimmer
 * through its nearly opaque background. `page` fills the screen, which puts the button at the very
 * bottom.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  dates: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: SIDE_PADDING_ANDROID,
    backgroundColor: colors.deepBlue,
  },
  calendar: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  button: { position: 'absolute', left: 0, right: 0, bottom: 0, backgroundColor: 'rgba(255, 255, 255, 0.95)' },
});
