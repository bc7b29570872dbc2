import { Pressable, StyleSheet, View } from 'react-native';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { FormOption } from '#/ui/forms/FormOption';
import { FormSwitch } from '#/ui/forms/FormSwitch';
import { ChoiceDialog } from '#/ui/modals/ChoiceDialog';
import { FilterPage } from '#/ui/page/FilterPage';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { WheelPanel } from '#/ui/pickers/WheelPanel';
import { useJobsFilter } from './useJobsFilter';

export const AvailJobListFilters = renderOnlyWhenFocused(() => {
  const filter = useJobsFilter();
  const { includeDismissedOptValue, onToggleDismissed, isPickerOpen, setIsPickerOpen } = filter;
  const preferences = {
    label: t('Preferences'),
    isOpen: isPickerOpen,
    options: filter.allPreferences,
    value: filter.preferences,
    onChange: filter.onPreferencesChange,
  };
  return (
    <FilterPage onCancel={filter.onCancel} onReset={filter.onReset} onApply={filter.onApply}>
      <FormOption label={t('Schools')} value={filter.locationsOptValue} onPress={filter.onLocationPress} />
      <FormOption
        label={t('Districts')}
        value={filter.orgOptValue}
        onPress={filter.onOrgPress}
        visible={filter.hasDistricts}
      />
      <FormOption label={t('Preferences')} value={filter.preferencesOptValue} onPress={() => setIsPickerOpen(true)} />
      <View>
        <FormSwitch visible label={t('Dismissed')} value={includeDismissedOptValue} onChange={onToggleDismissed} />
        {/* The Android look's switch is small; a finger beside it means it too. */}
        {!isIos && !includeDismissedOptValue && (
          <Pressable accessible={false} onPress={() => onToggleDismissed(true)} style={styles.besideSwitch} />
        )}
      </View>
      {isIos ? (
        <WheelPanel {...preferences} onClose={() => setIsPickerOpen(false)} />
      ) : (
        <ChoiceDialog {...preferences} setIsOpen={setIsPickerOpen} />
      )}
    </FilterPage>
  );
});

const styles = StyleSheet.create({
  besideSwitch: { position: 'absolute', top: 0, bottom: 0, right: 0, width: 100 },
});
