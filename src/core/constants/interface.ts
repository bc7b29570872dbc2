/**
 * Makes a union of an object's values, so that each constant object here also gives a type of the
 * same name.
 */
type ValueOf<T> = T[keyof T];

/** The role in which the interface runs. */
export const UserInterfaceType = {
  ADMIN_TYPE: 'ADMIN_TYPE',
  SUBSTITUTE_TYPE: 'SUBSTITUTE_TYPE',
  EMPLOYEE_TYPE: 'EMPLOYEE_TYPE',
} as const;
export type UserInterfaceType = ValueOf<typeof UserInterfaceType>;

export const PickerSelectorType = {
  ROLE: 'ROLE',
  ORG: 'ORG',
} as const;
export type PickerSelectorType = ValueOf<typeof PickerSelectorType>;
