import { t } from '#/core/text';
import type { Queries } from '../page/QueryContent';

/** The screen keeps no selection of its own: each press is reported, and its owner draws it again. */
export type SelectScreenProps<Id extends string | number> = {
  title: string;
  items?: readonly { id: Id; name: string }[];
  /** What the items are loaded with: its state stands in their place until they are there. */
  query?: Queries;
  selected?: readonly Id[];
  isAllSelected: boolean;
  onItemPress: (id: Id) => void;
  onSelectAllPress: () => void;
  onDeselectAll: () => void;
  /** Only the iOS look has a back button. */
  onBackPress?: () => void;
};

type AllProps = Pick<SelectScreenProps<string>, 'isAllSelected' | 'onSelectAllPress' | 'onDeselectAll'>;

/** The control that selects everything, or nothing once everything is selected. */
export const selectAllControl = ({ isAllSelected, onSelectAllPress, onDeselectAll }: AllProps) =>
  isAllSelected
    ? { label: t('Deselect All'), onPress: onDeselectAll }
    : { label: t('Select All'), onPress: onSelectAllPress };
