/*
 * Shows an employee's profile with the same `InfoProfile` that the jobs feature exports.
 */
import { t } from '#/core/text';
import { InfoProfile } from '#/features/jobs';
import { PageFrame } from '#/ui/page/PageFrame';
import { QueryContent } from '#/ui/page/QueryContent';
import { useGetProfileForSubstitute } from './useGetProfileForSubstitute';

/** What substitutes read of an employee's classroom and schools, as they see it. */
export function ProfileForSubstitutes() {
  // `query` decides whether the profile shows, but its two parts come from the hook beside it, not
  // from the data that `QueryContent` hands to its child.
  const { query, employeeInfoProfile, locationInfoProfiles } = useGetProfileForSubstitute();
  return (
    <PageFrame title={t('profileForSubstitutes')}>
      <QueryContent query={query}>
        {() => <InfoProfile employeeInfoProfile={employeeInfoProfile} locationInfoProfiles={locationInfoProfiles} />}
      </QueryContent>
    </PageFrame>
  );
}
