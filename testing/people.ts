import { people } from '../backend/people';

const emailOf = (firstName: string) => {
  const person = people.find((one) => one.firstName === firstName);
  if (!person) throw new Error(`The stand-in server knows no ${firstName}`);
  return person.email;
};

/** The people of the stand-in server, by whose eyes a test looks at the app. */
export const alice = emailOf('Alice'); // administrator
export const tom = emailOf('Tom'); // employee
export const sara = emailOf('Sara'); // substitute
export const grace = emailOf('Grace'); // has all three roles, in two districts
export const victor = emailOf('Victor'); // system administrator
