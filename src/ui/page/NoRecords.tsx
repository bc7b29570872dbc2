/*
 * Centres a short text across the full width, in place of rows.
 */
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { t } from '#/core/text';
import { getResponsiveValue } from '../theme/getResponsiveValue';

type Props = {
  title?: string;
  /** Takes the place of the usual height. */
  style?: StyleProp<ViewStyle>;
};

/**
 * An empty `title` gets the usual text too, which `??` would not do. A `style` without a height
 * leaves the wrapper only as high as its text.
 */
export const NoRecords = ({ title, style = styles.height }: Props) => (
  <View style={[styles.wrapper, style]}>
    <Text style={styles.title}>{title || t('No records')}</Text>
  </View>
);

const styles = StyleSheet.create({
  height: { minHeight: 100 },
  wrapper: { width: '100%', alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: getResponsiveValue(17), textAlign: 'center' },
});
