import { FlatList, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { t } from '#/core/text';
import { PageTitle } from '#/ui/ios/PageTitle';
import { LoadFailed } from '#/ui/LoadFailed';
import { PageLoading } from '#/ui/PageLoading';
import { ScreenWrapper } from '#/ui/ScreenWrapper';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { OrganizationItem } from './OrganizationItem';
import { useAdminOrgUsers } from './useAdminOrgUsers';
import { useDisableBackAndroid } from './useDisableBackAndroid';

/** Lets an administrator of several organisations choose the one to work in. */
export const AdminSelectOrgUser = () => {
  const { orgUsers, hasFailed, refetch } = useAdminOrgUsers();
  const { bottom } = useSafeAreaInsets();
  useDisableBackAndroid();
  return (
    <ScreenWrapper>
      <PageTitle title={t('organizations')} />
      {orgUsers ? (
        <FlatList
          contentContainerStyle={[styles.list, { paddingBottom: bottom }]}
          data={orgUsers}
          keyExtractor={({ id }) => id}
          renderItem={({ item }) => <OrganizationItem orgUser={item} />}
        />
      ) : hasFailed ? (
        <LoadFailed onRetry={refetch} />
      ) : (
        <PageLoading />
      )}
    </ScreenWrapper>
  );
};

const styles = StyleSheet.create({ list: { paddingTop: getResponsiveValue(12) } });
