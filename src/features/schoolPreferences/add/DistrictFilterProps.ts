/** Of both looks of `DistrictFilter`: who works in several districts chooses one by its id. */
export interface DistrictFilterProps {
  orgOptions: readonly { value: string; label: string }[];
  districtData?: string;
  setDistrict: (orgId?: string) => void;
}
