import { StyleSheet, View } from 'react-native';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { Button } from '#/ui/Button';
import { FormOption } from '#/ui/forms/FormOption';
import { FormSwitch } from '#/ui/forms/FormSwitch';
import { PageFrame } from '#/ui/page/PageFrame';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { useOnBackAndroid } from '#/ui/page/useOnBackAndroid';
import { colors } from '#/ui/theme/colors';
import { SIDE_PADDING_ANDROID } from '#/ui/theme/sizes';
import { useAdminEmployeeCheckInFilters } from './useAdminEmployeeCheckInFilters';

/** Whose check-ins the list is to show. */
export const AdminEmployeeCheckInFilters = renderOnlyWhenFocused(() => {
  const { onCancel, onReset, onApply, filterButtons, present } = useAdminEmployeeCheckInFilters();
  useOnBackAndroid({ cb: onCancel });
  return (
    <PageFrame
      title={t('adminEmployeeCheckIn')}
      hasOwnTitle
      onBack={isIos ? onCancel : undefined}
      footer={
        <View style={styles.buttons}>
          <Button
            look="android"
            label={t('reset')}
            onPress={onReset}
            backgroundColor={colors.red}
            borderColor={colors.red}
            style={styles.button}
          />
          <Button
            look="android"
            label={t('Apply')}
            onPress={onApply}
            backgroundColor={colors.deepBlue}
            style={styles.button}
          />
        </View>
      }
    >
      {filterButtons.map((row) => (
        <FormOption key={row.label} look="android" {...row} />
      ))}
      <FormSwitch look="android" visible label={present.label} value={present.value} onChange={present.set} />
    </PageFrame>
  );
});

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: SIDE_PADDING_ANDROID },
  button: { flex: 1 },
});
