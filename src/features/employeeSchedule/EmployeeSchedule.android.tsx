/*
 * Sets up the Android page of an employee's absences: a month calendar on top, the list below it
 * and, where creating is allowed, a round button floating over the list. Calendar and list share
 * the state of a single useSchedule call, so a month turned in the calendar also moves the list.
 * The page is keyed by today's date, and a new date mounts it afresh.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { StyleSheet } from 'react-native';
import { openAbsence } from '#/core/routes/openAbsence';
import { EMPLOYEE_SCHEDULE_MAIN_ROUTE } from '#/core/routes/routeNames';
import { useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import { useToday } from '#/core/time/useToday';
import { PageHeader } from '#/ui/android/PageHeader';
import { ListPage } from '#/ui/page/ListPage';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { PageEndContext, usePageEnd } from '#/ui/page/usePageEnd';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { ANDROID_DEFAULT_SCREENS_TRANSITIONS } from '#/ui/theme/screenTransitions';
import { AbsenceCalendar } from './AbsenceCalendar';
import { AbsencesList } from './AbsencesList';
import { useSchedule } from './useSchedule';

const Schedule = () => {
  const store = useAppStore();
  const { today, absencesByDate, canCreate, setSelectedDay, setShownMonth, ...list } = useSchedule();
  // The button sits this far above the bottom, plus a margin. The list's end grows by the button
  // and a margin on both sides of it: with an end of 10 and unscaled sizes of 56 and 16, the
  // button stands at 26 and the list ends at 10 + 56 + 32 = 98.
  const end = usePageEnd();
  return (
    <ListPage
      top={
        <AbsenceCalendar
          today={today}
          selectedDay={list.selectedDay}
          setSelectedDay={setSelectedDay}
          setShownMonth={setShownMonth}
          absencesByDate={absencesByDate}
        />
      }
    >
      {/* The list goes on beneath the button, and ends above it. */}
      <PageEndContext value={end + (canCreate ? BUTTON + 2 * MARGIN : 0)}>
        <AbsencesList {...list} shownDay={today} />
      </PageEndContext>
      {canCreate && (
        <Touchable
          accessibilityRole="button"
          accessibilityLabel={t('createAbsence')}
          isIcon
          onPress={() => openAbsence(store)}
          style={[styles.create, { bottom: MARGIN + end }]}
        >
          <MaterialIcon
            set={MATERIAL_ICON_SET}
            name="add-circle"
            color={colors.deepBlue}
            size={getResponsiveValue(60)}
          />
        </Touchable>
      )}
    </ListPage>
  );
};

/** Starts anew with each day: the page may have been open overnight. */
const Today = () => <Schedule key={useToday()} />;

/** An employee's own absences. */
export const EmployeeSchedule = createNativeStackNavigator({
  initialRouteName: EMPLOYEE_SCHEDULE_MAIN_ROUTE,
  screenOptions: ANDROID_DEFAULT_SCREENS_TRANSITIONS,
  screens: {
    [EMPLOYEE_SCHEDULE_MAIN_ROUTE]: {
      screen: renderOnlyWhenFocused(Today),
      options: { header: () => <PageHeader title={t('mySchedule')} /> },
    },
  },
}).getComponent();

/**
 * The components above may use these two because they read them when rendering, after the module
 * has run. The styles use them at once and must stay below.
 */
const BUTTON = getResponsiveValue(56);
const MARGIN = getResponsiveValue(16);

const styles = StyleSheet.create({
  create: {
    position: 'absolute',
    right: MARGIN,
    width: BUTTON,
    height: BUTTON,
    borderRadius: BUTTON / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
