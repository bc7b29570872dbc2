/*
 * Draws two lists of questions and answers, one after the other, under a single subtitle. Either
 * list may be missing or null, and a null entry leaves no trace on the page. The subtitle is drawn
 * even when nothing follows it, so a caller that wants no bare heading has to check first, as
 * InfoProfile does.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import type { Faq } from './profiles';
import { Subtitle } from './Section';

type List = readonly (Faq | null)[] | null;

/**
 * Nulls are passed over inside the map and not filtered out before it, so the index used as key
 * counts them too: [a, null] and [b] give the keys 0 and 2.
 */
export const Faqs = ({ faqs, employeeFaqs }: { faqs?: List; employeeFaqs?: List }) => (
  <>
    <Subtitle title={t('FAQ')} />
    {[...(faqs ?? []), ...(employeeFaqs ?? [])].map(
      (faq, index) =>
        faq && (
          // biome-ignore lint/suspicious/noArrayIndexKey: a profile's questions have no other name
          <View key={index} style={styles.entry}>
            <Text style={styles.text}>
              <Text style={styles.letter}>Q: </Text>
              {faq.question}
            </Text>
            <View style={styles.answer}>
              <Text style={styles.text}>
                <Text style={styles.letter}>A: </Text>
                {faq.answer}
              </Text>
            </View>
          </View>
        ),
    )}
  </>
);

const styles = StyleSheet.create({
  entry: { marginBottom: getResponsiveValue(12) },
  text: { fontSize: getResponsiveValue(14), lineHeight: getResponsiveValue(20), color: colors.black },
  letter: { fontWeight: 'bold' },
  answer: {
    marginTop: getResponsiveValue(4),
    padding: getResponsiveValue(10),
    borderRadius: getResponsiveValue(4),
    backgroundColor: colors.grey8,
  },
});
