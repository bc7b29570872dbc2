/** Of both looks of `EditableListTop`. */
export type EditableListTopProps<Value> = {
  title: string;
  /** While the list can be edited. */
  editTitle: string;
  /** The page's lists. */
  options: readonly { value: Value; label: string }[];
  value: Value;
  onChange: (value: Value) => void;
  editMode: boolean;
  setEditMode: (editMode: boolean) => void;
  onAdd: () => void;
};
