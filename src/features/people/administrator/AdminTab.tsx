/*
 * Loads a person by id and shows them as an administrator: general information, access control
 * and, where the organisation serves others, the districts. The districts have two places. On iOS
 * they are the last part of the scrolling content, elsewhere they stand in a scroll area of their
 * own below the tab. The space at the page's end goes to whichever of the two comes last.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { useSelectedOrgId } from '#/core/access/useCanDo';
import { skipToken } from '#/core/api/queryLayer';
import { OrganizationRelationshipType } from '#/core/api/schema.generated';
import { useOrgRelationships } from '#/core/organisation/useOrgRelationships';
import { isIos } from '#/core/platform';
import { PageEndContext, usePageEnd } from '#/ui/page/usePageEnd';
import { colors } from '#/ui/theme/colors';
import { useGetAdminByIdQuery } from '../operations.generated';
import { Information } from '../person/Information';
import { PersonTab } from '../person/PersonTab';
import type { PersonTabProps } from '../person/personTabProps';
import { RecordContent } from '../person/RecordContent';
import { Districts } from '../substitute/Districts';
import { AccessControl } from './AccessControl';

/** A person as an administrator. */
export function AdminTab({ orgUserId, selectedRole, roleSelectorComponent }: PersonTabProps) {
  // Without an id the query is skipped. With one, a cached record can be shown at once while the
  // server is asked for a newer one.
  const query = useGetAdminByIdQuery({
    variables: orgUserId ? { id: orgUserId } : skipToken,
    fetchPolicy: 'cache-and-network',
  });
  const person = query.data?.orgUser?.byId;
  const orgId = useSelectedOrgId();
  // Districts are shown only if the selected organisation has at least one relationship of the
  // `Services` type.
  const servesOthers = useOrgRelationships(orgId, OrganizationRelationshipType.Services).length > 0;
  // Stays undefined or false until the person is loaded and the relationship is known, and then
  // renders nothing. `foot` is falsy too in that case, so no empty area with a border appears.
  const districts = person && servesOthers && <Districts orgs={person.relatedOrganizations} />;
  // In the Android look it stays in sight below the rest.
  const foot = isIos ? null : districts;
  // Must be given out just once. With a foot, the context passes 0 to the tab and the foot takes
  // this as its bottom padding; without one, the tab gets it. Giving it to both would leave a gap
  // in the middle of the page.
  const end = usePageEnd();
  return (
    <>
      <PageEndContext value={foot ? 0 : end}>
        <PersonTab person={person} roleSelectorComponent={roleSelectorComponent}>
          <RecordContent query={query}>
            {() => {
              if (!person) return null;
              const { permissionSet, isSuperUser = false, accessControl } = person.administrator ?? {};
              return (
                <>
                  <Information
                    orgUser={person}
                    permissionSet={permissionSet}
                    isSuperUser={isSuperUser}
                    selectedRole={selectedRole}
                  />
                  <AccessControl
                    locationGroups={accessControl?.locationGroups ?? []}
                    locations={accessControl?.locations ?? []}
                    positionTypes={accessControl?.positionTypes ?? []}
                    allLocationIdsInScope={accessControl?.allLocationIdsInScope ?? false}
                    allPositionTypeIdsInScope={accessControl?.allPositionTypeIdsInScope ?? false}
                    isSuperUser={isSuperUser}
                  />
                  {isIos && districts}
                </>
              );
            }}
          </RecordContent>
        </PersonTab>
      </PageEndContext>
      {foot && (
        <ScrollView style={styles.foot} contentContainerStyle={{ paddingBottom: end }}>
          {foot}
        </ScrollView>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  /** Of many districts the rest can be scrolled to: they must not take the page. */
  foot: { flexGrow: 0, maxHeight: '40%', borderTopWidth: StyleSheet.hairlineWidth, borderColor: colors.grey3 },
});
