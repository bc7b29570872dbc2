import { skipToken } from '#/core/api/queryLayer';
import { useUserId } from '#/core/session/useUserId';
import { readDate } from '#/core/time/dates';
import { useGetCurrentJointSchoolYearQuery } from './operations.generated';

/** From the first to the last day of the school year in all organisations where the person works. */
export function useCurrentJointSchoolYear() {
  const userId = useUserId();
  const { data } = useGetCurrentJointSchoolYearQuery({ variables: userId ? { userId } : skipToken });
  const year = data?.schoolYear?.currentEmployeeJointSchoolYear;
  return year?.startDate && year.endDate
    ? { ...year, startDate: readDate(year.startDate), endDate: readDate(year.endDate) }
    : undefined;
}
