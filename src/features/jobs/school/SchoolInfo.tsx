/*
 * Takes a school out of the route's params and shows it in a frame titled with its name. Without a
 * school it draws nothing, tells the user and goes back.
 */
import { useEffect } from 'react';
import { goBack } from '#/core/routes/navigationRef';
import { AVAIL_JOB_SCHOOL_INFO } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { t } from '#/core/text';
import { notify } from '#/ui/notify';
import { PageFrame } from '#/ui/page/PageFrame';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { type School, SchoolInfoBody } from './SchoolInfoBody';

/**
 * Merged into the shared RouteParams, so that the params of this route are typed wherever they are
 * read.
 */
declare module '#/core/routes/routeParams' {
  interface RouteParams {
    [AVAIL_JOB_SCHOOL_INFO]: { school: { location?: School | null } };
  }
}

/** The page of a school, opened for a day of a job there. */
export const SchoolInfo = renderOnlyWhenFocused(() => {
  const school = useRouteParams(AVAIL_JOB_SCHOOL_INFO).school?.location;
  // The notice and the way back are side effects, so they wait until the render without a school
  // is over.
  useEffect(() => {
    if (school) return;
    notify({ alertType: 'error', title: t('Error retrieving school info') });
    goBack();
  }, [school]);
  return (
    school && (
      <PageFrame title={school.name}>
        <SchoolInfoBody school={school} />
      </PageFrame>
    )
  );
});
