import { type ReactNode, use } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { NoRecords } from '#/ui/page/NoRecords';
import { hasAnswer, type Query, QueryContent } from '#/ui/page/QueryContent';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { factStyles } from './Fact';
import { PersonQueryContext } from './PersonQueryContext';

type Props<Asked extends Query> = {
  /** The tab's own, which waits for the page's. */
  query: Asked;
  children: (data: NonNullable<Asked['data']>) => ReactNode;
};

/** Whether the record may still come: then the sections that are sure to be there can stand already. */
export function useIsAwaited(query: Query) {
  const person = use(PersonQueryContext);
  if (hasAnswer(query)) return false;
  if (person && !person.data) return person.type !== 'error';
  return person?.data?.orgUser?.byId !== null && query.type !== 'error';
}

/** What a tab shows of the person's record: that it loads, what is wrong and another try, or its sections. */
export const RecordContent = <Asked extends Query>({ query, children }: Props<Asked>) => {
  const person = use(PersonQueryContext);
  if (hasAnswer(query)) return <QueryContent query={query}>{(data) => children(data) || <NoRecords />}</QueryContent>;
  // Without such a person the tab has nothing to ask for.
  if (person?.data && !person.data.orgUser?.byId) return <NoRecords />;
  return (
    <View style={styles.waiting}>
      <QueryContent query={person && !hasAnswer(person) ? person : query}>{() => null}</QueryContent>
    </View>
  );
};

/** Stands in a section for what has not come yet: above, the page's wheel turns. */
export const SectionLoading = () => <Text style={[factStyles.value, styles.loading]}>{t('Loading…')}</Text>;

const styles = StyleSheet.create({
  waiting: { minHeight: getResponsiveValue(200) },
  loading: { color: colors.doveGray },
});
