import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { t } from '#/core/text';
import { Button } from '#/ui/android/Button';
import { FormOption } from '#/ui/android/FormOption';
import { FormSwitch } from '#/ui/android/FormSwitch';
import { PageHeader } from '#/ui/android/PageHeader';
import { PickerOption } from '#/ui/android/PickerOption';
import { ModalContainer } from '#/ui/modals/ModalContainer';
import { renderOnlyWhenFocused } from '#/ui/renderOnlyWhenFocused';
import { colors } from '#/ui/theme/colors';
import { SIDE_PADDING_ANDROID } from '#/ui/theme/sizes';
import { useOnBackAndroid } from '#/ui/useOnBackAndroid';
import { useJobsFilter } from './useJobsFilter';

export const AvailJobListFilters = renderOnlyWhenFocused(() => {
  const filter = useJobsFilter();
  const { includeDismissedOptValue, onToggleDismissed } = filter;
  useOnBackAndroid({ cb: filter.onCancel });
  return (
    <View style={styles.page}>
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
      <ModalContainer visible={filter.isPickerOpen} setVisibility={filter.setIsPickerOpen} withBackdropPress>
        {filter.allPreferences.map(({ value, label }) => (
          <PickerOption
            key={value}
            label={label}
            selected={value === filter.preferences}
            onPress={() => {
              filter.setIsPickerOpen(false);
              filter.onPreferencesChange(value);
            }}
          />
        ))}
      </ModalContainer>
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  besideSwitch: { position: 'absolute', top: 0, bottom: 0, right: 0, width: 100 },
  buttons: { flexDirection: 'row', gap: SIDE_PADDING_ANDROID, padding: SIDE_PADDING_ANDROID },
  button: { flex: 1 },
});
