/*
 * Draws the Android page on which the job filters are edited. It holds no state: values, labels
 * and handlers come from useJobsFilter, whose edits go to the raw copy of the filters in the
 * store. A row opens a further screen or the preferences dialog, or switches the dismissed jobs on
 * and off. Apply, reset and back each run a handler of the hook that also leaves the page.
 */
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { t } from '#/core/text';
import { PageHeader } from '#/ui/android/PageHeader';
import { Button } from '#/ui/Button';
import { FormOption } from '#/ui/forms/FormOption';
import { FormSwitch } from '#/ui/forms/FormSwitch';
import { ChoiceDialog } from '#/ui/modals/ChoiceDialog';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { useOnBackAndroid } from '#/ui/page/useOnBackAndroid';
import { usePageEnd } from '#/ui/page/usePageEnd';
import { colors } from '#/ui/theme/colors';
import { SIDE_PADDING_ANDROID } from '#/ui/theme/sizes';
import { useJobsFilter } from './useJobsFilter';

/**
 * The bottom padding comes from a hook called inside the JSX, so no early return or condition may
 * come before that call.
 */
export const AvailJobListFilters = renderOnlyWhenFocused(() => {
  const filter = useJobsFilter();
  // Taken out because the switch and the strip beside it share them. The strip can only switch on
  // and is drawn only while the value is off.
  const { includeDismissedOptValue, onToggleDismissed } = filter;
  // Going back counts as cancelling, so that edits which were not applied do not stay in the raw
  // copy.
  useOnBackAndroid({ cb: filter.onCancel });
  return (
    <View style={[styles.page, { paddingBottom: usePageEnd() }]}>
      <PageHeader title={t('Filters')} />
      <ScrollView>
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
        <View>
          <FormSwitch visible label={t('Dismissed')} value={includeDismissedOptValue} onChange={onToggleDismissed} />
          {/* The switch is small; a finger beside it means it too. */}
          {!includeDismissedOptValue && (
            <Pressable accessible={false} onPress={() => onToggleDismissed(true)} style={styles.besideSwitch} />
          )}
        </View>
      </ScrollView>
      <View style={styles.buttons}>
        <Button
          label={t('reset')}
          onPress={filter.onReset}
          backgroundColor={colors.red}
          borderColor={colors.red}
          style={styles.button}
        />
        <Button label={t('Apply')} onPress={filter.onApply} backgroundColor={colors.deepBlue} style={styles.button} />
      </View>
      <ChoiceDialog
        label={t('Preferences')}
        isOpen={filter.isPickerOpen}
        setIsOpen={filter.setIsPickerOpen}
        options={filter.allPreferences}
        value={filter.preferences}
        onChange={filter.onPreferencesChange}
      />
    </View>
  );
});

/**
 * The strip is placed against the View around the switch and covers its full height, 100 wide from
 * the right edge. Without that View it would stretch over the scrolled content.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  besideSwitch: { position: 'absolute', top: 0, bottom: 0, right: 0, width: 100 },
  buttons: { flexDirection: 'row', gap: SIDE_PADDING_ANDROID, padding: SIDE_PADDING_ANDROID },
  button: { flex: 1 },
});
