import { ScrollView, StyleSheet, View } from 'react-native';
import { t } from '#/core/text';
import { PageHeader } from '../android/PageHeader';
import { Button } from '../Button';
import { colors } from '../theme/colors';
import { SIDE_PADDING_ANDROID } from '../theme/sizes';
import type { FilterPageProps } from './filterPageProps';
import { useOnBackAndroid } from './useOnBackAndroid';
import { usePageEnd } from './usePageEnd';

/** A list's filters, edited on a copy until they are applied. */
export const FilterPage = ({ children, onCancel, onReset, onApply, applyLabel = t('Apply') }: FilterPageProps) => {
  useOnBackAndroid({ cb: onCancel });
  return (
    <View style={[styles.page, { paddingBottom: usePageEnd() }]}>
      <PageHeader title={t('Filters')} />
      <ScrollView>{children}</ScrollView>
      <View style={styles.buttons}>
        <Button
          label={t('reset')}
          onPress={onReset}
          backgroundColor={colors.red}
          borderColor={colors.red}
          style={styles.button}
        />
        <Button label={applyLabel} onPress={onApply} backgroundColor={colors.deepBlue} style={styles.button} />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  buttons: { flexDirection: 'row', gap: SIDE_PADDING_ANDROID, padding: SIDE_PADDING_ANDROID },
  button: { flex: 1 },
});
