import { StyleSheet, View } from 'react-native';
import { NoRecords } from '#/ui/page/NoRecords';
import { type Query, QueryContent } from '#/ui/page/QueryContent';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';

/** Stands where the people will be, or says why there are none. */
export const PeopleState = ({ query }: { query: Query }) => (
  <View style={styles.state}>
    {query.type === 'skipped' ? <NoRecords /> : <QueryContent query={query}>{() => <NoRecords />}</QueryContent>}
  </View>
);

const styles = StyleSheet.create({ state: { flex: 1, minHeight: getResponsiveValue(200) } });
