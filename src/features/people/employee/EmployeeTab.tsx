/*
 * Loads a person by id and shows them as an employee, with their upcoming absences as the rows of
 * the tab. The sections above the rows come from the loaded record, while the absences and time
 * off balances have queries of their own. One permission, `AbsVacView`, decides both whether the
 * absences are asked for and whether the sections from replacement criteria down to upcoming
 * absences appear.
 */
import { useCanDoThis } from '#/core/access/useCanDo';
import { skipToken } from '#/core/api/queryLayer';
import { PermissionEnum } from '#/core/api/schema.generated';
import { useRows } from '#/core/api/useRows';
import { useOpenAbsence } from '#/core/routes/useOpenAbsence';
import { t } from '#/core/text';
import { useGetEmployeeByIdQuery } from '../operations.generated';
import { CommentsSection } from '../person/CommentsSection';
import { Information } from '../person/Information';
import { ListSection } from '../person/ListSection';
import { PersonTab } from '../person/PersonTab';
import type { PersonTabProps } from '../person/personTabProps';
import { RecordContent } from '../person/RecordContent';
import { SectionLink } from '../person/SectionLink';
import { ProfileForSubstitutesSection } from '../substitute/ProfileForSubstitutesSection';
import { AbsenceRow } from './AbsenceRow';
import { Positions } from './positions/Positions';
import { Replacement } from './Replacement';
import { SubstitutePreferences } from './SubstitutePreferences';
import { TimeOffBalances } from './TimeOffBalances';
import { useGetEmployeeUpcomingAbsences } from './useGetEmployeeUpcomingAbsences';

/** A person as an employee. */
export function EmployeeTab({ orgUserId, selectedRole, roleSelectorComponent }: PersonTabProps) {
  // Skipped as long as there is no id. A cached record may show first and be replaced by the
  // server's answer.
  const query = useGetEmployeeByIdQuery({
    variables: orgUserId ? { id: orgUserId } : skipToken,
    fetchPolicy: 'cache-and-network',
  });
  const person = query.data?.orgUser?.byId;
  // Called before the person is there, so it must cope with undefined. All positions are listed,
  // but the replacement criteria below are taken from the first one and its type; with no
  // positions both are undefined.
  const positions = useRows(person?.employee?.currentPositions);
  const canSeeAbsences = useCanDoThis({ do: [PermissionEnum.AbsVacView] });
  // Hooks can't be called conditionally, so without a person or the permission it gets an empty
  // object instead of ids. The rows it returns go to `PersonTab`, while `ListSection` gets only
  // the heading, the queries and whether the list is empty.
  const { absences, queries, navigateToAllAbsences } = useGetEmployeeUpcomingAbsences(
    person && canSeeAbsences ? { employeeId: person.id, orgId: person.orgId } : {},
  );
  const openAbsence = useOpenAbsence();
  return (
    <PersonTab
      person={person}
      roleSelectorComponent={roleSelectorComponent}
      rows={absences}
      keyExtractor={getId}
      renderItem={(absence) => <AbsenceRow absence={absence} onPress={openAbsence} />}
    >
      <RecordContent query={query}>
        {() => {
          if (!person) return null;
          const { id, orgId, employee } = person;
          const { favoriteSubstitutes, blockedSubstitutes } = employee?.substitutePreferences ?? {};
          return (
            <>
              <Information orgUser={person} permissionSet={employee?.permissionSet} selectedRole={selectedRole} />
              <Positions list={positions} />
              <CommentsSection comments={employee?.comments ?? []} />
              {canSeeAbsences && (
                <>
                  <Replacement
                    replacementCriteria={positions[0]?.replacementCriteria}
                    inheritedReplacementCriteria={positions[0]?.positionType?.replacementCriteria}
                  />
                  <SubstitutePreferences
                    favoriteSubstitutes={favoriteSubstitutes ?? []}
                    blockedSubstitutes={blockedSubstitutes ?? []}
                  />
                  <TimeOffBalances employeeId={id} orgId={orgId} />
                  {employee?.infoProfile && (
                    <ProfileForSubstitutesSection data={employee.infoProfile} employeeId={employee.id} />
                  )}
                  <ListSection
                    title={t('Upcoming absences')}
                    links={<SectionLink label={t('All')} onPress={navigateToAllAbsences} />}
                    queries={queries}
                    isEmpty={absences.length === 0}
                  />
                </>
              )}
            </>
          );
        }}
      </RecordContent>
    </PersonTab>
  );
}

/**
 * Stands outside the component so that the list gets the same function on every render.
 */
const getId = ({ id }: { id: string }) => id;
