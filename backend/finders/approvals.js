import { approvals } from '../resolvers/approvals.js';

export const approvalFinders = (district) => ({
  /**
   * The first absence, or vacancy without one, that waits for an administrator's decision, as the inbox has it, with the
   * state of its approval.
   *
   * @param {string} email
   * @param {{ isNormalVacancy?: boolean, organisation?: string }} [wishes]
   */
  request(email, { isNormalVacancy = false, organisation } = {}) {
    const [user] = district.where('User', { loginEmail: email });
    const [{ id: orgId }] = organisation
      ? district.where('Organization', { name: organisation })
      : district.all('Organization');
    const { results } = approvals.VacancyQueries.approvalInboxV2(null, { orgId }, { district, user });
    const item = results.find((one) => one.isNormalVacancy === isNormalVacancy);
    const { approvalStateId } = district.get(isNormalVacancy ? 'Vacancy' : 'Absence', item.id);
    return { ...item, orgId, state: district.get('ApprovalState', approvalStateId) };
  },
});
