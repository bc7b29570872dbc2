import type { ReactElement, ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { isIos } from '#/core/platform';
import { PERSON_ROUTE } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { Avatar } from '#/ui/Avatar';
import { LongList } from '#/ui/lists/LongList';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { fullName } from '../fullName';

interface Named {
  firstName: string;
  lastName: string;
  avatar: { originalFileDownloadUrl: string | null } | null;
}

type Props<Row> = {
  /** The person's record. Till it comes, the head shows what the list of people knew. */
  person?: Named | null;
  roleSelectorComponent?: ReactNode;
  /** The sections. The last of them may begin here and go on in `rows`. */
  children?: ReactNode;
  /** Of any number: only those in sight exist. */
  rows?: readonly Row[];
  keyExtractor?: (row: Row) => string;
  renderItem?: (row: Row) => ReactElement;
};

/** What each role's tab stands in: the person's head, then what the tab has to say, all in one scroll. */
export const PersonTab = <Row,>({
  person,
  roleSelectorComponent,
  children,
  rows = [],
  keyExtractor = String,
  renderItem = () => <View />,
}: Props<Row>) => {
  const { selectedUser } = useRouteParams(PERSON_ROUTE);
  const known = person ?? selectedUser;
  return (
    <LongList
      rows={rows}
      keyExtractor={keyExtractor}
      renderItem={renderItem}
      header={
        <>
          <View style={styles.head}>
            <Avatar size="big" source={known.avatar?.originalFileDownloadUrl} />
            {isIos && (
              <Text role="heading" style={styles.name}>
                {fullName(known)}
              </Text>
            )}
            {isIos && roleSelectorComponent}
          </View>
          {children}
        </>
      }
      ListEmptyComponent={null}
    />
  );
};

const styles = StyleSheet.create({
  head: { gap: getResponsiveValue(12), padding: SIDE_PADDING_IOS },
  name: {
    fontSize: getResponsiveValue(28),
    lineHeight: getResponsiveValue(34),
    fontWeight: 'bold',
    color: colors.black,
  },
});
