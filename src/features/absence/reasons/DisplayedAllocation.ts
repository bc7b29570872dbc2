import type { AllocationsById } from '../machine';

type Allocation = Extract<AllocationsById, { type: 'multiple' }>['allocations'][number];

/** A row of things that share a whole. */
export interface DisplayedAllocation extends Allocation {
  name?: string;
  units: string;
}
