import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { isIos } from '#/core/platform';
import { PERSON_ROUTE } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { fullName } from '#/core/utils/fullName';
import { Avatar } from '#/ui/Avatar';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';

interface Named {
  firstName: string;
  lastName: string;
  avatar: { originalFileDownloadUrl: string | null } | null;
}

type Props = {
  /** The person's record. Till it comes, the head shows what the list of people knew. */
  person?: Named | null;
  roleSelectorComponent?: ReactNode;
};

/** Who it is. In the Android look the name stands in the page's header. */
export const PersonHead = ({ person, roleSelectorComponent }: Props) => {
  const { selectedUser } = useRouteParams(PERSON_ROUTE);
  const known = person ?? selectedUser;
  return (
    <View style={styles.head}>
      <Avatar size="big" source={known.avatar?.originalFileDownloadUrl} />
      {isIos && (
        <Text role="heading" style={styles.name}>
          {fullName(known)}
        </Text>
      )}
      {isIos && roleSelectorComponent}
    </View>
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
