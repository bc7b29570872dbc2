/** Of both looks of `DistrictPicker`: who works in several districts chooses one by its id. */
export interface DistrictPickerProps {
  orgOptions: readonly { value: string; label: string }[];
  districtData?: string;
  setDistrict: (orgId?: string) => void;
  isOpen: boolean;
  setIsOpen: (isOpen: boolean) => void;
}
