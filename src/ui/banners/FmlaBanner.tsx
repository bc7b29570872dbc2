/*
 * Fetches the organisation's settings and shows its own message as a warning if the user, the
 * settings and the absence all call for it. Until the answer is there, or without an `orgId`,
 * `config` is undefined and nothing shows.
 */
import { skipToken } from '#/core/api/queryLayer';
import { FeatureFlag, QualifiesForFmla } from '#/core/api/schema.generated';
import { UserInterfaceType } from '#/core/constants/interface';
import { useGetOrgConfigFmlaStatusQuery } from '#/core/organisation/operations.generated';
import { useAppSelector } from '#/core/store/rootState';
import { Banner } from './Banner';

type Props = {
  orgId?: string | null;
  originalAbsence?: { qualifiesForFmlaId?: QualifiesForFmla | null } | null;
};

/** Tells employees, in their organisation's words, that an absence may count as family and medical leave. */
export const FmlaBanner = ({ orgId, originalAbsence }: Props) => {
  const isEmployee = useAppSelector(({ user }) => user.interfaceType === UserInterfaceType.EMPLOYEE_TYPE);
  // Runs for administrators too, since a hook can't stand behind a condition. `cache-first` spares
  // the request when the answer is already cached.
  const { data } = useGetOrgConfigFmlaStatusQuery({
    fetchPolicy: 'cache-first',
    variables: orgId ? { orgId } : skipToken,
  });
  const config = data?.organization?.byId?.config;
  const message = config?.fmlaMessageToEmployee;
  const qualifies = originalAbsence?.qualifiesForFmlaId;

  // `Maybe` is enough; null and `Denied` are not.
  const shows =
    isEmployee &&
    config?.alertUserOfPossibleFmla &&
    config.featureFlags?.includes(FeatureFlag.UseFmlaAbsenceReasons) &&
    (qualifies === QualifiesForFmla.Yes || qualifies === QualifiesForFmla.Maybe);
  return shows && message ? <Banner status="warning" text={message} /> : null;
};
