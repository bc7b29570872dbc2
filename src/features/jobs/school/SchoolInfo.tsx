import { type RouteProp, useRoute } from '@react-navigation/native';
import { useEffect } from 'react';
import { isIos } from '#/core/platform';
import { goBack } from '#/core/routes/navigationRef';
import { t } from '#/core/text';
import { PageTitle } from '#/ui/ios/PageTitle';
import { notify } from '#/ui/notify';
import { renderOnlyWhenFocused } from '#/ui/renderOnlyWhenFocused';
import { JobFrame } from '../job/JobFrame';
import { type School, SchoolInfoBody } from './SchoolInfoBody';

type Params = { school?: { location: School | null } };

/** The page of a school, opened for a day of a job there. */
export const SchoolInfo = renderOnlyWhenFocused(() => {
  const school = useRoute<RouteProp<{ page?: Params }>>().params?.school?.location;
  useEffect(() => {
    if (school) return;
    notify({ alertType: 'error', title: t('Error retrieving school info') });
    goBack();
  }, [school]);
  return (
    school && (
      <JobFrame title={school.name}>
        {isIos && <PageTitle title={school.name} />}
        <SchoolInfoBody school={school} />
      </JobFrame>
    )
  );
});
