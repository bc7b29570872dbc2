import { use } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { UserFailureContext } from '#/core/session/contexts';
import { t } from '#/core/text';
import { colors } from '../theme/colors';
import { QueryFailed } from './LoadFailed';

/** Pages wait for the signed-in person too: when they could not be loaded, it says so and offers another try. */
export const PageLoading = () => {
  const userFailure = use(UserFailureContext);
  if (userFailure) return <QueryFailed {...userFailure} />;
  return (
    <View testID="loading_indicator" style={styles.page}>
      <ActivityIndicator
        accessibilityRole="progressbar"
        accessibilityLabel={t('Loading')}
        size="large"
        color={colors.red}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
