/*
 * Draws the headings and formatted texts of the profile pages. A null or empty text drops its
 * title as well, so callers can pass optional fields on unchecked. Subtitle is also exported
 * alone, for parts whose content is not HTML, such as Faqs.
 */
import { StyleSheet, Text, View } from 'react-native';
import { RichText } from '#/ui/richText/RichText';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';

/**
 * The header role lets a screen reader announce it as a heading.
 */
export const Subtitle = ({ title }: { title: string }) => (
  <Text accessibilityRole="header" style={styles.subtitle}>
    {title}
  </Text>
);

/** A text from the web editor under its subtitle, if there is one. */
export const Section = ({ title, html }: { title?: string; html?: string | null }) =>
  html ? (
    <View style={styles.section}>
      {title && <Subtitle title={title} />}
      <RichText html={html} paragraphStyle={styles.paragraph} />
    </View>
  ) : null;

const styles = StyleSheet.create({
  section: { marginTop: getResponsiveValue(8) },
  subtitle: {
    marginTop: getResponsiveValue(12),
    marginBottom: getResponsiveValue(8),
    fontSize: getResponsiveValue(17),
    lineHeight: getResponsiveValue(22),
    fontWeight: 'bold',
    color: colors.black,
  },
  paragraph: { fontSize: getResponsiveValue(14), lineHeight: 22, color: colors.black },
});
