/*
 * Draws the iOS page on which the job filters are edited, with cancel and reset as text buttons
 * above the list and Apply below it. Everything shown comes from useJobsFilter, so a change goes
 * to the raw copy in the store and returns as a new value. Preferences are chosen on a wheel,
 * whose open state also lives in the hook. Cancel, reset and Apply each leave the page through the
 * hook.
 */
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { t } from '#/core/text';
import { FormOption } from '#/ui/forms/FormOption';
import { FormSubmit } from '#/ui/forms/FormSubmit';
import { FormSwitch } from '#/ui/forms/FormSwitch';
import { PageTitle } from '#/ui/ios/PageTitle';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { ScreenWrapper } from '#/ui/page/ScreenWrapper';
import { WheelPanel } from '#/ui/pickers/WheelPanel';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { touchSlop } from '#/ui/theme/touchSlop';
import { useJobsFilter } from './useJobsFilter';

export const AvailJobListFilters = renderOnlyWhenFocused(() => {
  // One call serves the whole page. A second call would have its own isPickerOpen, and the row
  // could then no longer open the wheel.
  const filter = useJobsFilter();
  return (
    <ScreenWrapper>
      <View style={styles.header}>
        <TextButton label={t('cancel')} onPress={filter.onCancel} />
        <TextButton label={t('reset')} onPress={filter.onReset} />
      </View>
      <ScrollView>
        <PageTitle title={t('Filters')} style={styles.title} />
        <FormOption label={t('Schools')} value={filter.locationsOptValue} onPress={filter.onLocationPress} />
        <FormOption
          label={t('Districts')}
          value={filter.orgOptValue}
          onPress={filter.onOrgPress}
          visible={filter.hasDistricts}
        />
        <FormOption
          label={t('Preferences')}
          value={filter.preferencesOptValue}
          onPress={() => filter.setIsPickerOpen(true)}
        />
        <FormSwitch
          visible
          label={t('Dismissed')}
          value={filter.includeDismissedOptValue}
          onChange={filter.onToggleDismissed}
        />
      </ScrollView>
      <FormSubmit label={t('Apply')} onPress={filter.onApply} />
      <WheelPanel
        isOpen={filter.isPickerOpen}
        onClose={() => filter.setIsPickerOpen(false)}
        label={t('Preferences')}
        options={filter.allPreferences}
        value={filter.preferences}
        onChange={filter.onPreferencesChange}
      />
    </ScreenWrapper>
  );
});

/**
 * The text is only one line high, so the area that reacts to a finger is widened by a slop worked
 * out from that same height.
 */
const TextButton = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <TouchableOpacity accessibilityRole="button" hitSlop={touchSlop(LINE)} onPress={onPress}>
    <Text style={styles.textButton}>{label}</Text>
  </TouchableOpacity>
);

/**
 * Has to stand above the styles, which read it while the module loads; TextButton reads it only
 * when it renders. As line height and as the basis of the slop it must remain one value, or the
 * touch area no longer fits the text.
 */
const LINE = getResponsiveValue(22);

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(10),
  },
  textButton: { fontSize: getResponsiveValue(17), lineHeight: LINE, color: colors.red },
  title: { marginBottom: getResponsiveValue(16) },
});
