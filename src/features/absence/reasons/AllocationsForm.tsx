/*
 * Connects the generic rows of AllocationRows with the actions that change allocations. It turns
 * each allocation into text for display and typed text back into a number, and keeps no state
 * itself. Rows are known by their index, so the order of allocations must match the one the
 * receiver of the actions uses.
 */
import { AllocationRows } from '#/ui/forms/AllocationRows';
import { AllocationsAction } from '../machine';
import type { DisplayedAllocation } from './DisplayedAllocation';
import { readAmount } from './readAmount';

type Props = {
  allocations: readonly DisplayedAllocation[];
  dispatchAllocationAction: (action: AllocationsAction) => void;
  idPlaceholder: string;
  openPicker: (index: number) => void;
  total: string;
};

/** The reasons of a day, or the accounting codes of a shift, each with its amount. */
export const AllocationsForm = ({ allocations, dispatchAllocationAction, idPlaceholder, openPicker, total }: Props) => (
  <AllocationRows
    rows={allocations.map(({ allocation, name, units }) => {
      // Without an amount both texts are empty, so no unit stands alone. 0.5 in days gives "0.50"
      // and "0.50 d"; 0 gives "0.00", which is a non-empty string and so keeps its unit.
      const typed = allocation?.toFixed(2) ?? '';
      return { name, units, typed, amount: typed && `${typed} ${units}` };
    })}
    placeholder={idPlaceholder}
    total={total}
    onChoose={openPicker}
    onAmountChange={(text, index) => {
      const amount = readAmount(text);
      // Text that yields no amount is not dispatched, so the stored amount stays as it was; 0 does
      // pass.
      if (amount !== undefined) dispatchAllocationAction(AllocationsAction.setAllocationAmount({ amount, index }));
    }}
    onDelete={(index) => dispatchAllocationAction(AllocationsAction.deleteAllocation({ index }))}
    onAdd={() => dispatchAllocationAction(AllocationsAction.addAllocation())}
    onRemoveAll={() => dispatchAllocationAction(AllocationsAction.removeAll())}
  />
);
