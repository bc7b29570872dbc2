import type { Outcome } from '#/core/api/findOut';
import { t } from '#/core/text';
import { notify } from './notify';

interface Titles {
  /** Where the server gave no reason of its own. */
  failed: string;
  unknown: string;
  /** The page that will tell, once the server can be reached again. */
  page: string;
}

type Failure = Exclude<Outcome<unknown>, { type: 'done' }>;

/** Says that a write wasn't carried out, and why; or that nobody can tell yet. */
export function notifyFailure(outcome: Failure, { failed, unknown, page }: Titles) {
  if (outcome.type === 'unknown') {
    notify({ alertType: 'warn', title: unknown, description: lookLater(page) });
  } else {
    const description = outcome.reason ? undefined : t('Please try again.');
    notify({ alertType: 'error', title: outcome.reason ?? failed, description });
  }
}

/** What people can do while nobody can tell them whether a write was carried out. */
export const lookLater = (page: string) => `${t('The answer got lost. As soon as you are online, look into')} ${page}.`;
