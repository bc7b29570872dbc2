import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';

/** One of several; the person may still be filling it in. */
export interface Allocation {
  id?: string;
  /** Days or hours of a reason, percent of an accounting code. */
  allocation?: number;
}

/** One thing chosen for the whole, or several that share it. */
export const AllocationsById = variant({
  none: {},
  single: fields<{ id: string }>(),
  multiple: fields<{ allocations: Allocation[] }>(),
});
export type AllocationsById = VariantOf<typeof AllocationsById>;

export const AllocationsAction = variant({
  setNone: {},
  setSingle: (payload: string) => ({ payload }),
  setMultiple: {},
  addAllocation: {},
  setAllocationId: (payload: { id: string; index: number }) => ({ payload }),
  setAllocationAmount: (payload: { amount: number | undefined; index: number }) => ({ payload }),
  deleteAllocation: (payload: { index: number }) => ({ payload }),
  removeAll: {},
  leaveMultiReasons: {},
});
export type AllocationsAction = VariantOf<typeof AllocationsAction>;

export { AllocationsAction as AbsenceReasonAction, AllocationsById as AbsenceReasonAllocations };
