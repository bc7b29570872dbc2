import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { SelectPositionTypes } from '#/ui/pickers/SelectPositionTypes';
import { useSelectPositionTypes } from './useSelectIds';

/** The kinds of positions that the report is about. */
export const AdminHomeFiltersPosition = renderOnlyWhenFocused(() => (
  <SelectPositionTypes {...useSelectPositionTypes()} />
));
