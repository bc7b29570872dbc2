import type { DistrictOption } from '../districts';

/** Of both looks of `DistrictPicker`: who works in several districts chooses one. */
export interface DistrictPickerProps {
  orgOptions: readonly DistrictOption[];
  districtData?: DistrictOption;
  setDistrict: (option?: DistrictOption) => void;
  isOpen: boolean;
  setIsOpen: (isOpen: boolean) => void;
}
