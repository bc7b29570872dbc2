/*
 * Fills the space its parent gives it with a centred spinner, which screen readers meet as a
 * progress bar labelled in the user's language.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { t } from '#/core/text';
import { colors } from './theme/colors';

export const PageLoading = () => (
  <View testID="loading_indicator" style={styles.page}>
    <ActivityIndicator
      accessibilityRole="progressbar"
      accessibilityLabel={t('Loading')}
      size="large"
      color={colors.red}
    />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
