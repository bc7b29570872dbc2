import { StyleSheet, Text, View } from 'react-native';
import { errorText } from '#/core/api/errors';
import { t } from '#/core/text';
import { Touchable } from '../Touchable';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { touchSlop } from '../theme/touchSlop';
import { useLiveRegion } from '../useLiveRegion';
import { useServerBack } from './useServerBack';

type Props = {
  /** What went wrong. */
  error?: unknown;
  onRetry: () => void;
};

/** Where a page or a list would stand that could not be loaded. `QueryContent` draws it for a query. */
export const LoadFailed = (props: Props) => {
  useServerBack(props.onRetry);
  return <QueryFailed {...props} />;
};

/** The same for a query, which asks again by itself when the server is back. */
export const QueryFailed = ({ error, onRetry }: Props) => (
  <View style={styles.page}>
    <Text {...useLiveRegion(errorText(error))} style={styles.title}>
      {errorText(error)}
    </Text>
    <Touchable accessibilityRole="button" hitSlop={touchSlop(LINE)} onPress={() => onRetry()}>
      <Text style={styles.retry}>{t('Try again')}</Text>
    </Touchable>
  </View>
);

const LINE = getResponsiveValue(22);

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: getResponsiveValue(16) },
  title: { fontSize: getResponsiveValue(17), lineHeight: LINE, textAlign: 'center', color: colors.black },
  retry: {
    marginTop: getResponsiveValue(16),
    fontSize: getResponsiveValue(17),
    lineHeight: LINE,
    fontWeight: '600',
    color: colors.red,
  },
});
