import type { Query } from '#/ui/page/QueryContent';
import type { Cancellable } from '../schedule/useCancellation';
import type { JobDetailsProps } from './details/JobDetails';

/** What the page of a job can be: what it shows, and what can be done there. */
export type JobPage = {
  /** What the page stands on: it loads, has failed, or is there. */
  query: Query;
} & (Pending | Missing | Open | Taken | Own);

interface Pending {
  type: 'pending';
  /** The job is the person's own; only its days are still to come. */
  isOwn: boolean;
}

interface Missing {
  type: 'missing';
  browse: () => void;
}

/** It can be accepted. */
interface Open {
  type: 'open';
  details: JobDetailsProps;
  nSelectedDays: number;
  busyWith?: 'accept' | 'dismiss';
  /** Not given while no day is chosen. */
  accept?: () => void;
  dismiss: () => void;
}

/** Somebody else has it. */
interface Taken {
  type: 'taken';
  details: JobDetailsProps;
  /** The person has said whether they would have taken it. */
  hasAnswered: boolean;
  saveInterest: () => void;
  dismiss: () => void;
  browse: () => void;
}

interface Own {
  type: 'own';
  details: JobDetailsProps;
  /** Not given when no day can be given back any more. */
  cancellable: Cancellable | false;
}
