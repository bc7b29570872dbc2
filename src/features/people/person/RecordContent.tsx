import { type ReactNode, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { NoRecords } from '#/ui/page/NoRecords';
import { hasAnswer, type Query, QueryContent } from '#/ui/page/QueryContent';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { PersonQueryContext } from './PersonQueryContext';

type Props<Asked extends Query> = {
  /** The tab's own, which waits for the page's. */
  query: Asked;
  children: (data: NonNullable<Asked['data']>) => ReactNode;
};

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

const styles = StyleSheet.create({ waiting: { minHeight: getResponsiveValue(200) } });
