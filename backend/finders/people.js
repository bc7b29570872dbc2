/** A person by the email address, and what they are in an organisation: in their first one unless it is named. */
export const peopleFinders = (district) => ({
  user: (email) => district.where('User', { loginEmail: email })[0],
  member(email, organisation) {
    const wanted = organisation ? { orgId: district.where('Organization', { name: organisation })[0].id } : {};
    return district.where('OrgUser', { email, ...wanted })[0];
  },
});
