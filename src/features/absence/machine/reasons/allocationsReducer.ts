/*
 * Applies one edit to a choice and returns the next choice without changing the given one. Edits
 * that replace the whole choice are handled in the reducer itself, those of rows in editList.
 * Where an edit has no effect the same object comes back, so callers can detect a change by
 * reference.
 */
import { type Allocation, type AllocationsAction, AllocationsById } from './AllocationsById';

const { none, single, multiple } = AllocationsById;

/** An edit of the chosen reasons or codes. One that doesn't fit what is chosen changes nothing. */
export function allocationsReducer(value: AllocationsById, action: AllocationsAction): AllocationsById {
  switch (action.type) {
    case 'setNone':
      return value.type === 'none' ? value : none();
    case 'setSingle':
      return value.type === 'single' && value.id === action.payload ? value : single({ id: action.payload });
    case 'setMultiple':
      // Switching to several starts with an empty list; a single choice is not carried over as its
      // first row.
      return value.type === 'multiple' ? value : multiple({ allocations: [] });
    case 'leaveMultiReasons':
      return value.type === 'multiple' ? withoutNeedlessList(value) : value;
    default: {
      if (value.type !== 'multiple') return value;
      const allocations = editList(value.allocations, action);
      // editList returns the very same list when the row doesn't exist, and that identity is
      // passed on here.
      return allocations === value.allocations ? value : multiple({ allocations });
    }
  }
}

export { allocationsReducer as absenceReasonReducer };

function withoutNeedlessList(value: Extract<AllocationsById, { type: 'multiple' }>): AllocationsById {
  const [first, ...others] = value.allocations;
  // The first row decides: if it is blank, the rows after it are dropped too.
  if (!first?.id) return none();
  return others.length > 0 ? value : single({ id: first.id });
}

type ListEdit = Exclude<AllocationsAction, { type: 'setNone' | 'setSingle' | 'setMultiple' | 'leaveMultiReasons' }>;

function editList(list: Allocation[], action: ListEdit): Allocation[] {
  if (action.type === 'addAllocation') return [...list, {}];
  if (action.type === 'removeAll') return [];
  const { index } = action.payload;
  if (!list[index]) return list;
  if (action.type === 'deleteAllocation') return list.filter((_, at) => at !== index);
  const change = action.type === 'setAllocationId' ? { id: action.payload.id } : { allocation: action.payload.amount };
  return list.map((entry, at) => (at === index ? { ...entry, ...change } : entry));
}
