import type { GetVacancyByIdForSubQuery, GetVacancyByIdForSubQueryVariables } from './operations.generated';

/** A job, and the membership with which a substitute answers it. */
export interface AnsweredJob {
  vacancyId: string;
  employeeId?: string;
}

type AskJob = (variables: GetVacancyByIdForSubQueryVariables) => Promise<GetVacancyByIdForSubQuery | undefined>;

/**
 * Asks the server what a substitute has said of a job, which may be nothing. It rejects when the question itself gets no
 * answer.
 */
export async function findInterest({ vacancyId, employeeId }: AnsweredJob, askJob: AskJob) {
  const job = (await askJob({ vacancyId }))?.vacancy?.getVacancyByIdForSub;
  if (!job || !employeeId) throw new Error('The answer doesn’t tell what the person has said');
  return job.interestedEmployees?.find((one) => one?.employeeId === employeeId);
}

export type Interest = Awaited<ReturnType<typeof findInterest>>;
