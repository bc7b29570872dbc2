/*
 * Asks the server who can take the job and turns the answer into rows for the list. The filters
 * pass through a pause as text before they reach the query, while the job and the permissions
 * count at once. The query is skipped until everything it depends on is there, and isWaiting tells
 * the page whether the skip is due to flags still loading.
 */
import { useMemo } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import { FeatureFlag } from '#/core/api/schema.generated';
import { useGetOrgFeatureFlags } from '#/core/organisation/useOrgHasFeatureFlags';
import { usePausedText } from '#/ui/forms/usePausedText';
import type { SubstituteCandidate } from '#/ui/redesign/SubstituteRow';
import { type SubstituteOption, useGetAbsenceSubstituteOptionsQuery } from '../operations.generated';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { useMolecule } from '../screen/scopes';
import { absenceV2SubstituteListSelectors } from './absenceV2SubstituteListSelectors';

const PAUSE_MS = 300;

/** Those who could take the job, as the server finds them. */
export function useSubstituteOptions() {
  const page = useLoadedAbsenceV2Selector(useMolecule(absenceV2SubstituteListSelectors));
  const { orgId, employeeId, permissions, vacancyVariables, currentAssignment } = page;
  const { flags } = useGetOrgFeatureFlags({ orgId });
  // As text, filters with the same content are equal even when the object is a new one.
  const question = usePausedText(JSON.stringify(page.filterVariables), PAUSE_MS);
  // Read back from the paused text, so the query's filters and the returned question belong
  // together.
  const filterVariables: typeof page.filterVariables = JSON.parse(question);
  // The flags must be known first, since they decide whether 100 or 100,000 people are asked for.
  const isAsked = flags !== undefined && permissions.assign && vacancyVariables !== undefined;
  const query = useGetAbsenceSubstituteOptionsQuery({
    variables: isAsked
      ? {
          orgId,
          absentEmployeeId: employeeId,
          limit: flags.includes(FeatureFlag.LimitVacancySubSearchResults) ? 100 : 100_000,
          offset: 0,
          ...vacancyVariables,
          ...filterVariables,
        }
      : skipToken,
    // The cache would take apart a hundred thousand people.
    fetchPolicy: 'no-cache',
  });
  const results = query.data?.absence?.replacementEmployeesForVacancy?.results;
  // Leaves out empty entries and the person who has the shift now, as choosing them would change
  // nothing.
  const options = useMemo(
    () =>
      (results ?? []).flatMap((option) =>
        option && option.employeeId !== currentAssignment?.substituteId ? toCandidate(option) : [],
      ),
    [results, currentAssignment?.substituteId],
  );
  // With the right to assign and a described job but no flags yet, the query is skipped and
  // isWaiting is true; without that right it is false.
  return { options, query, isWaiting: permissions.assign && vacancyVariables !== undefined && !flags, question };
}

/**
 * Renames the id and the picture for the row component; the other fields pass through as they are.
 */
const toCandidate = ({ employeeId, avatarThumbUrl, ...option }: SubstituteOption): SubstituteCandidate => ({
  ...option,
  id: employeeId,
  avatarUrl: avatarThumbUrl,
});
