/*
 * Centres a title, by default a general error text, above a button that calls `onRetry`; trying
 * again and showing progress are left to the caller.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { t } from '#/core/text';
import { colors } from './theme/colors';
import { getResponsiveValue } from './theme/getResponsiveValue';
import { touchSlop } from './theme/touchSlop';

type Props = { title?: string; onRetry: () => void };

/** Where a page or a list would stand that could not be loaded. */
export const LoadFailed = ({ title = t('somethingWentWrong'), onRetry }: Props) => (
  <View style={styles.page}>
    <Text style={styles.title}>{title}</Text>
    <TouchableOpacity accessibilityRole="button" hitSlop={touchSlop(LINE)} onPress={() => onRetry()}>
      <Text style={styles.retry}>{t('Try again')}</Text>
    </TouchableOpacity>
  </View>
);

/**
 * The line height of both texts and the height given to `touchSlop`, so the touch area follows the
 * retry text when this changes. It can stand below the component because it is read only on
 * render.
 */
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
