/*
 * Serves the reference data of organisations, such as locations, position types, contracts and
 * school years. Most lists come from ofOrganisations, which takes a record type and an optional
 * test and returns the finished resolver, so the choice of organisations is made in one place. The
 * fields by type then shape single records for the app: ids become the records they point to, and
 * a position's periods become a weekly schedule.
 */
import { daysBetween } from '../district/calendar.js';
import { membershipsOf, weekdays } from '../rules/jobs.js';
import { calendarChangeId, dayType } from '../rules/schedule.js';

/** All records of one organisation, or of several; without one, those of all that the person belongs to. */
const ofOrganisations =
  (type, isWanted = () => true) =>
  (_, args, { district, user }) => {
    const { orgId, orgIds } = args;
    // A function, so that the memberships are looked up only when the request names no
    // organisation.
    const own = () => membershipsOf(district, user).map((member) => member.orgId);
    // orgId goes before orgIds, and an empty orgIds counts as none given, so it leads to the
    // caller's own organisations and not to an empty list.
    const wanted = orgId ? [orgId] : orgIds?.length ? orgIds : own();
    return district.all(type).filter((record) => wanted.includes(record.orgId) && isWanted(record, args));
  };

/**
 * Expired records are left out unless the request asks for them.
 */
const isCurrent = (record, { includeExpired }) => includeExpired || !record.expired;

/**
 * Gives one entry for each day that daysBetween returns. The entry's id joins contract and date,
 * so the same day of two contracts stays distinct.
 */
export const contractDates = (district, { id, orgId }, { fromDate, toDate }) =>
  daysBetween(fromDate, toDate).map((date) => {
    // The id is reckoned from organisation and date, so a day has at most one change. On a day
    // without one, calendarChange is null and calendarChangeId undefined.
    const calendarChange = district.get('CalendarChange', calendarChangeId(orgId, date)) ?? null;
    return {
      id: `${id}-${date}`,
      date,
      calendarDayTypeId: dayType(district, orgId, date),
      calendarChangeId: calendarChange?.id,
      calendarChange,
    };
  });

export const organisation = {
  OrganizationQueries: { byId: (_, { id }, { district }) => district.get('Organization', id) },
  OrganizationRelationshipQueries: { all: ofOrganisations('OrganizationRelationship') },
  SchoolYearQueries: {
    all: ofOrganisations('SchoolYear'),
    currentSchoolYear: (_, { orgId }, { district }) =>
      district.where('SchoolYear', { orgId, isCurrentSchoolYear: true })[0],
    // Takes the first current school year of any organisation, and needs at least one to exist.
    // The start year is read from the first four characters of startDate.
    currentEmployeeJointSchoolYear(_, __, { district }) {
      const [{ id, startDate, endDate }] = district.where('SchoolYear', { isCurrentSchoolYear: true });
      return { id, startYear: Number(startDate.slice(0, 4)), startDate, endDate, isCurrentJointSchoolYear: true };
    },
  },
  LocationQueries: { all: ofOrganisations('Location') },
  LocationGroupQueries: { all: ofOrganisations('LocationGroup') },
  PositionTypeQueries: {
    all: ofOrganisations(
      'PositionType',
      (type, args) =>
        isCurrent(type, args) &&
        (!args.forStaffAugmentation || type.forStaffAugmentation) &&
        (!args.forPermanentPositions || type.forPermanentPositions),
    ),
  },
  ContractQueries: { all: ofOrganisations('Contract') },
  ContractScheduleQueries: {
    // What remains of the arguments after contractId is the range, from which contractDates reads
    // fromDate and toDate.
    contractScheduleDates: (_, { contractId, ...range }, { district }) =>
      contractDates(district, district.get('Contract', contractId), range),
  },
  OrgRef_PayCodeQueries: { all: ofOrganisations('PayCode', isCurrent) },
  OrgRef_AccountingCodeQueries: {
    all: ofOrganisations(
      'AccountingCode',
      (code, { locationIds }) =>
        !locationIds?.length || code.allLocations || code.locationIds.some((id) => locationIds.includes(id)),
    ),
  },
  OrgRef_VacancyReasonQueries: { all: ofOrganisations('VacancyReason') },
  OrgRef_AssignmentCancellationReasonQueries: { all: ofOrganisations('AssignmentCancellationReason') },
  Location: {
    address1: ({ address }) => address.address1,
    city: ({ address }) => address.city,
    stateName: ({ address }) => address.state,
    postalCode: ({ address }) => address.postalCode,
    // 1234567890 becomes (123) 456-7890. A number without ten digits in a row doesn't match and is
    // returned unchanged.
    formattedPhone: ({ phoneNumber }) => phoneNumber.replace(/(\d{3})(\d{3})(\d{4})/, '($1) $2-$3'),
  },
  LocationGroup: {
    locations: (group, _, { district }) => district.where('Location', { locationGroupId: group.id }),
  },
  PositionType: {
    replacementCriteria: (type, _, { district }) => ({
      mustHave: type.mustHaveIds.map((id) => district.get('Endorsement', id)),
    }),
  },
  Position: {
    // These are wishes of the position, whereas the position type above holds what is required. A
    // position without preferredIds gives an empty list.
    replacementCriteria: ({ preferredIds = [] }, _, { district }) => ({
      preferToHave: preferredIds.map((id) => district.get('Endorsement', id)),
    }),
    effectivePositionJobs: ({ positionJobs }) => positionJobs ?? [],
    currentEffectivePositionJobs: ({ positionJobs }) => positionJobs ?? [],
    // A position without periods has no schedule at all. Otherwise there is a single one, which
    // takes the position's own id.
    schedules(position, _, { district }) {
      if (!position.periods) return [];
      const { variants } = district.get('WorkDaySchedule', position.workDayScheduleId);
      // Only the first entry of periods is used. Each period combines its stored record with the
      // position's own times, which are kept apart under standardVariantPeriod.
      const periods = position.periods[0].map((times) => ({
        ...district.get('PositionSchedulePeriod', times.id),
        standardVariantPeriod: times,
      }));
      // The slice takes the entries at index 1 to 5 of weekdays, five days in all.
      return [{ id: position.id, name: 'Every week', daysOfTheWeek: weekdays.slice(1, 6), periods, variants }];
    },
  },
};
