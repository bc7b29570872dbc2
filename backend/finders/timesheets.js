import { periodAt } from '../rules/time.js';

export const timesheetFinders = (district) => ({
  /** Somebody's timesheet of the pay period in which a day lies, with the school year around it. */
  timesheet(email, day = district.today) {
    const [member] = district.where('OrgUser', { email });
    const period = member && periodAt(district, member, day);
    const year = district
      .where('SchoolYear', { orgId: member?.orgId })
      .find(({ startDate, endDate }) => startDate <= day && day <= endDate);
    return (
      period && {
        payPeriodId: period.id,
        employeeId: member.id,
        orgId: member.orgId,
        fromDate: year.startDate,
        toDate: year.endDate,
      }
    );
  },
});
