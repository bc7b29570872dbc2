import type { Outcome } from '#/core/api/findOut';
import { t } from '#/core/text';
import { notify } from './notify';

interface Titles {
  /** Where the server gave no reason of its own. */
  failed: string;
  unknown: string;
  /** The page that will tell, once the server can be reached again. */
  page: string;
  /** What was carried out all the same: the first of two steps. */
  done?: string;
}

type Failure = Exclude<Outcome<unknown>, { type: 'done' }>;

/** Says that a write wasn't carried out, and why; or that nobody can tell yet. */
export function notifyFailure(outcome: Failure, { failed, unknown, page, done }: Titles) {
  if (outcome.type === 'left') return;
  const say = (next?: string) => [done, next].filter(Boolean).join(' ') || undefined;
  if (outcome.type === 'unknown') {
    notify({ alertType: 'warn', title: unknown, description: say(lookLater(page)) });
  } else {
    const description = say(outcome.reason ? undefined : t('Please try again.'));
    notify({ alertType: 'error', title: outcome.reason ?? failed, description });
  }
}

const assignmentSteps = {
  cancel: { failed: 'Assignment not cancelled', unknown: 'This assignment may have been cancelled' },
  assign: { failed: 'Substitute not assigned', unknown: 'This substitute may have been assigned' },
};

interface AssignmentStep {
  /** The step that failed: a job is taken from one substitute before another gets it. */
  step: keyof typeof assignmentSteps;
  /** Whether somebody has lost the job by the step before. */
  isTaken: boolean;
  page: string;
}

export function notifyAssignmentFailure(outcome: Failure, { step, isTaken, page }: AssignmentStep) {
  const { failed, unknown } = assignmentSteps[step];
  const done = isTaken ? t('The previous substitute no longer has this job.') : undefined;
  notifyFailure(outcome, { failed: t(failed), unknown: t(unknown), page, done });
}

/** What people can do while nobody can tell them whether a write was carried out. */
export const lookLater = (page: string) => `${t('The answer got lost. As soon as you are online, look into')} ${page}.`;
