interface Named {
  firstName?: string | null;
  lastName?: string | null;
}

/** Of somebody who may have only one name, or none. */
export const fullName = (person?: Named | null) => [person?.firstName, person?.lastName].filter(Boolean).join(' ');
