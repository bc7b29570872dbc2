/** Whom one can sign in as at once. Everybody else in the district signs in with the same password. */
export const password = 'velmora1';

export const people = [
  { role: 'administrator', firstName: 'Alice', lastName: 'Moreno', email: 'alice.moreno@cedarvalley.test' },
  { role: 'employee', firstName: 'Tom', lastName: 'Becker', email: 'tom.becker@cedarvalley.test' },
  { role: 'substitute', firstName: 'Sara', lastName: 'Lindgren', email: 'sara.lindgren@cedarvalley.test' },
  {
    role: 'several roles in two districts',
    firstName: 'Grace',
    lastName: 'Okafor',
    email: 'grace.okafor@cedarvalley.test',
  },
  { role: 'system administrator', firstName: 'Victor', lastName: 'Hale', email: 'victor.hale@velmora.test' },
].map((person) => ({ ...person, name: `${person.firstName} ${person.lastName}`, password }));
