type Day = { id: string };
type SetSelectedDays = (ids: string[]) => void;

/** Which days of a partially available job are chosen, by their ids. */
export interface DayChoice {
  isPartiallyAvailable?: boolean;
  selectedDays?: string[];
  setSelectedDays?: SetSelectedDays;
}

/** Adds a day to the chosen ones, or takes it out. */
export const onSelect = (setSelectedDays: SetSelectedDays | undefined, selectedDays: string[] = [], { id }: Day) =>
  setSelectedDays?.(selectedDays.includes(id) ? selectedDays.filter((other) => other !== id) : [id, ...selectedDays]);

export const areAllSelected = (selectedDays: string[] = [], days: readonly Day[]) =>
  selectedDays.length === days.length;

/** Chooses all days, or none when all are chosen. */
export const onSelectDeselect = (
  setSelectedDays: SetSelectedDays | undefined,
  selectedDays: string[] | undefined,
  days: readonly Day[],
) => setSelectedDays?.(areAllSelected(selectedDays, days) ? [] : days.map(({ id }) => id));
