/*
 * Shows a person's record as a substitute, followed by their assignments as the rows of the tab.
 * The record comes first: its ids feed `useGetAvailableAssignments`, so the assignments depend on
 * its answer. While the record may still come, the sections that are sure to be there already
 * stand. Once it is clear that none will come they go, and `RecordContent` alone says what is the
 * matter.
 */
import { useSelectedOrgId } from '#/core/access/useCanDo';
import { skipToken } from '#/core/api/queryLayer';
import { OrganizationRelationshipType } from '#/core/api/schema.generated';
import { useOrgRelationships } from '#/core/organisation/useOrgRelationships';
import { t } from '#/core/text';
import { useGetSubstituteByIdQuery } from '../operations.generated';
import { CommentsSection } from '../person/CommentsSection';
import { Information } from '../person/Information';
import { ListSection } from '../person/ListSection';
import { PersonTab } from '../person/PersonTab';
import type { PersonTabProps } from '../person/personTabProps';
import { RecordContent, useIsAwaited } from '../person/RecordContent';
import { SectionLink } from '../person/SectionLink';
import { Districts } from './Districts';
import { PositionTypesAndAttributes } from './PositionTypesAndAttributes';
import { ScheduledDay } from './ScheduledDay';
import { SubPayInfo } from './SubPayInfo';
import { SubstitutePools } from './SubstitutePools';
import { useGetAvailableAssignments } from './useGetAvailableAssignments';

/** A person as a substitute. */
export function SubstituteTab({ orgUserId, selectedRole, roleSelectorComponent }: PersonTabProps) {
  const orgId = useSelectedOrgId();
  // `cache-and-network` shows a cached record at once and still asks the server, so older data is
  // replaced when the answer arrives.
  const query = useGetSubstituteByIdQuery({
    variables: orgUserId ? { id: orgUserId } : skipToken,
    fetchPolicy: 'cache-and-network',
  });
  // Only whether there is such a relationship counts here; without one the districts are left out,
  // even if the person has some.
  const servesOthers = useOrgRelationships(orgId, OrganizationRelationshipType.Services).length > 0;
  // Null becomes undefined, which the sections below rely on. `person && (substitute?.payCode ??
  // null)` is undefined without a person, and `SubPayInfo` shows that as loading; with a person
  // but no pay code it is null, shown as none selected.
  const person = query.data?.orgUser?.byId ?? undefined;
  const substitute = person?.substitute;
  // Lets the comments, pay and assignments sections stand before there is a person. The pools and
  // districts wait for the person, having no loading state here.
  const isAwaited = useIsAwaited(query);
  // Both ids are undefined until the record has come. The rows go to `PersonTab`, while their
  // title, links and queries go to the `ListSection` at the end of its children; the rest of the
  // result goes to each row.
  const { availableAssignments, queries, onViewAllPress, onViewAvalablePress, ...navigation } =
    useGetAvailableAssignments({
      userId: person?.userId,
      orgUserId: person?.id,
    });
  // The function inside `RecordContent` uses `person` from above, not its argument. If the answer
  // holds no such person it returns undefined, and `RecordContent` puts `NoRecords` in its place.
  return (
    <PersonTab
      person={person}
      roleSelectorComponent={roleSelectorComponent}
      rows={availableAssignments}
      keyExtractor={getId}
      renderItem={(day) => <ScheduledDay day={day} {...navigation} />}
    >
      <RecordContent query={query}>
        {() =>
          person && (
            <>
              <Information orgUser={person} permissionSet={substitute?.permissionSet} selectedRole={selectedRole} />
              <PositionTypesAndAttributes
                attributes={substitute?.attributes?.map((attribute) => attribute?.endorsement ?? null) ?? []}
                qualifiedPositionTypes={substitute?.qualifiedPositionTypes}
              />
            </>
          )
        }
      </RecordContent>
      {(person || isAwaited) && (
        <>
          <CommentsSection comments={person && (substitute?.comments ?? [])} />
          <SubPayInfo payCode={person && (substitute?.payCode ?? null)} />
          {person && <SubstitutePools substitutePoolMembership={substitute?.substitutePoolMembership} />}
          {person && servesOthers && <Districts orgs={person.relatedOrganizations} />}
          <ListSection
            title={t('Available Assignments')}
            links={
              person && (
                <>
                  <SectionLink label={t('Available')} onPress={onViewAvalablePress} />
                  <SectionLink label={t('All')} onPress={onViewAllPress} />
                </>
              )
            }
            queries={person && queries}
            isEmpty={availableAssignments.length === 0}
          />
        </>
      )}
    </PersonTab>
  );
}

/**
 * Needs nothing from the component, so it stays the same function from one render to the next.
 */
const getId = ({ id }: { id: string }) => id;
