/*
 * Draws the top of the report on iOS: the days before and after, and beneath them the title that
 * opens the calendar. A tap on a neighbouring day sends that day to the store, from which the
 * selected date comes back and moves both switchers along. The calendar itself belongs to the
 * caller, who is only told to show it.
 */
import { StyleSheet, Text } from 'react-native';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { HeaderRow } from '#/ui/ios/HeaderRow';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_COMMUNITY_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { updateAdminHomeBothDatesAction } from '../adminHomeFilters';
import { DateSwitcher } from './DateSwitcher';

type Props = {
  pageTitle: string;
  /**
   * Called with `true` here; hiding the calendar again is left to the caller.
   */
  toggleCalendar: (isVisible: boolean) => void;
};

/** The day of the report, between those beside it. A tap on its name opens the calendar. */
export const AdminHomeHeader = ({ pageTitle, toggleCalendar }: Props) => {
  const dispatch = useAppDispatch();
  // Taken from the filters in force, not from the draft, so a date that is still being edited on
  // the filter form doesn't move the header.
  const date = useAppSelector((state) => state.adminHomeFilters.filters.DATE);
  const showDay = (day: string) => dispatch(updateAdminHomeBothDatesAction(day));
  return (
    <>
      <HeaderRow>
        <DateSwitcher selectedDate={date} onPress={showDay} />
        <DateSwitcher selectedDate={date} onPress={showDay} rightSide />
      </HeaderRow>
      <Touchable accessibilityRole="button" onPress={() => toggleCalendar(true)} style={styles.title}>
        <Text style={styles.name}>{pageTitle}</Text>
        <MaterialIcon
          set={MATERIAL_COMMUNITY_ICON_SET}
          name="calendar-edit"
          color={colors.red}
          size={getResponsiveValue(26)}
        />
      </Touchable>
    </>
  );
};

/**
 * The least height of the title isn't scaled as its text is, so the area to tap stays at least 44
 * high on a small screen.
 */
const styles = StyleSheet.create({
  title: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: getResponsiveValue(10),
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingBottom: getResponsiveValue(8),
  },
  name: {
    flexShrink: 1,
    fontSize: getResponsiveValue(28),
    lineHeight: getResponsiveValue(34),
    fontWeight: 'bold',
    letterSpacing: 0.33,
    color: colors.black,
  },
});
