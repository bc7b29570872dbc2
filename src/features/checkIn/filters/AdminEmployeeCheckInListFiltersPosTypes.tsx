import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { SelectPositionTypes } from '#/ui/pickers/SelectPositionTypes';
import { useAdminEmployeeCheckInPositionTypes } from './useSelectIds';

/** The position types whose people the list is to show. */
export const AdminEmployeeCheckInListFiltersPosTypes = renderOnlyWhenFocused(() => (
  <SelectPositionTypes {...useAdminEmployeeCheckInPositionTypes()} />
));
