/*
 * Shows the weekdays, the button for a new exception and the exceptions under one page frame.
 * Editing happens on other pages: a weekday's row navigates by itself, and the button goes to the
 * form for an exception, so no draft or modal state is kept here. Coming back gives this page
 * focus, and the hook then asks the server again unless a query is already loading.
 */
import { StyleSheet, Text, View } from 'react-native';
import { ADD_NON_RECURRING_EVENT_ROUTE } from '#/core/routes/routeNames';
import { t } from '#/core/text';
import { Button } from '#/ui/Button';
import { PageFrame } from '#/ui/page/PageFrame';
import { QueryContent } from '#/ui/page/QueryContent';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { readRules } from '../availability';
import { NonRecurringEvents } from '../exceptions/NonRecurringEvents';
import { useGetAvailableAndUnavailableTime } from '../useGetAvailableAndUnavailableTime';
import { Days } from './Days';

/** When the person can work: every week, and in planned exceptions. */
export const MyAvailability = () => {
  // The exceptions come filtered, without those known to be gone, while data is the answer as it
  // came and still has to go through readRules. Navigation is the same object on which the hook
  // listens for focus.
  const { data, query, exceptions, onRefresh, navigation } = useGetAvailableAndUnavailableTime();
  return (
    <PageFrame title={t('myAvailabiliy')} onRefresh={onRefresh}>
      <QueryContent query={query}>
        {() => (
          <>
            <Days availableTime={readRules(data)} />
            <View style={styles.button}>
              <Button
                label={t('addNonRecurringEvent')}
                onPress={() => navigation.navigate(ADD_NON_RECURRING_EVENT_ROUTE)}
                backgroundColor={colors.deepBlue}
                width="100%"
              />
            </View>
            <Text accessibilityRole="header" style={styles.heading}>
              {t('plannedNonRecurringEvent')}
            </Text>
            <NonRecurringEvents events={exceptions} />
          </>
        )}
      </QueryContent>
    </PageFrame>
  );
};

const styles = StyleSheet.create({
  button: { paddingHorizontal: SIDE_PADDING_IOS, paddingVertical: getResponsiveValue(24) },
  heading: {
    marginHorizontal: SIDE_PADDING_IOS,
    marginBottom: getResponsiveValue(12),
    fontSize: getResponsiveValue(17),
    lineHeight: getResponsiveValue(22),
    fontWeight: '600',
    color: colors.black,
  },
});
