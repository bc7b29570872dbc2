/*
 * Shows the organisations from useAdminOrgUsers as a scrolling list, with a row for each that lets
 * the administrator start working there. QueryContent receives the query and a function, so the
 * list is built only when it calls for it.
 */
import { FlatList, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { t } from '#/core/text';
import { PageTitle } from '#/ui/ios/PageTitle';
import { QueryContent } from '#/ui/page/QueryContent';
import { ScreenWrapper } from '#/ui/page/ScreenWrapper';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { OrganizationItem } from './OrganizationItem';
import { useAdminOrgUsers } from './useAdminOrgUsers';
import { useDisableBackAndroid } from './useDisableBackAndroid';

/** Lets an administrator of several organisations choose the one to work in. */
export const AdminSelectOrgUser = () => {
  const { orgUsers, query } = useAdminOrgUsers();
  // The inset pads the scrolled content, not the list around it: rows pass through the strip at
  // the bottom, yet the last one can be scrolled clear of it.
  const { bottom } = useSafeAreaInsets();
  useDisableBackAndroid();
  return (
    <ScreenWrapper>
      <PageTitle title={t('organizations')} />
      <QueryContent query={query}>
        {() => (
          <FlatList
            contentContainerStyle={[styles.list, { paddingBottom: bottom }]}
            data={orgUsers}
            keyExtractor={({ id }) => id}
            renderItem={({ item }) => <OrganizationItem orgUser={item} />}
          />
        )}
      </QueryContent>
    </ScreenWrapper>
  );
};

const styles = StyleSheet.create({ list: { paddingTop: getResponsiveValue(12) } });
