import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { NoRecords } from '#/ui/page/NoRecords';
import { type Queries, QueryContent } from '#/ui/page/QueryContent';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { SectionLoading } from './RecordContent';
import { SectionTitle } from './SectionTitle';

type Props = {
  title: string;
  /** `SectionLink`s. */
  links: ReactNode;
  /** Those that the rows come from: none when there is nothing to ask for, undefined while that isn't known. */
  queries?: Queries;
  isEmpty: boolean;
};

/** The head of a tab's last section, whose rows are those of the `PersonTab`; or what stands in their place. */
export const ListSection = ({ title, links, queries, isEmpty }: Props) => (
  <>
    <View style={styles.head}>
      <SectionTitle title={title} style={styles.title} />
      <View style={styles.links}>{links}</View>
    </View>
    {queries ? (
      <View style={isEmpty && styles.state}>
        <QueryContent query={queries}>{() => (isEmpty ? <NoRecords /> : <View />)}</QueryContent>
      </View>
    ) : (
      <View style={styles.waiting}>
        <SectionLoading />
      </View>
    )}
  </>
);

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: getResponsiveValue(12),
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(16),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.grey3,
  },
  title: { flexGrow: 1 },
  links: { flexDirection: 'row', gap: getResponsiveValue(12) },
  waiting: { padding: SIDE_PADDING_IOS },
  state: { minHeight: getResponsiveValue(120) },
});
