import { navigate } from '#/core/routes/navigationRef';
import { AVAIL_JOB_ROUTE } from '#/core/routes/routeNames';
import type { Job } from './findJobs';

/** Opens the page of a job. */
export const onNavigate = ({ vacancy, isPartiallyAvailable }: Job) =>
  navigate(AVAIL_JOB_ROUTE, { vacancyId: vacancy.id, isPartiallyAvailable });
