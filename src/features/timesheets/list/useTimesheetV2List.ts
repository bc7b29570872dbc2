/*
 * Works out which membership, school year and timesheets the list page shows. Memberships come
 * from the store, the years from the organisation of the selected one, and the sheets are asked
 * for once both are settled. The hook holds no choice of its own: it is given one and returns
 * functions that pass a changed copy to setChoice. `queries` tells the page what it has to wait
 * for.
 */
import { lightFormat } from 'date-fns';
import { useMemo } from 'react';
import { currentPositionsOf, timeSettingOf } from '#/core/access/timeKeeping';
import { skipToken } from '#/core/api/queryLayer';
import { UserInterfaceType } from '#/core/constants/interface';
import { type SchoolYearDays, useAllSchoolYears } from '#/core/organisation/schoolYearDays';
import { useCurrentSchoolYear } from '#/core/organisation/useTimeOffBalances';
import type { UserState } from '#/core/session/user';
import { selectUser, useAppSelector } from '#/core/store/rootState';
import { toISODateString } from '#/core/time/dates';
import { useToday } from '#/core/time/useToday';
import { compareTexts } from '#/core/utils/lists';
import { rememberEach } from '#/core/utils/remember';
import { truthy } from '#/core/utils/typing';
import { hasAnswer } from '#/ui/page/QueryContent';
import { type TimeSheetListViewReturn, useGetPagedTimeSheetListQuery } from '../operations.generated';

/** The memberships in which somebody has timesheets, in the role that they work in. */
const listMemberships = rememberEach(({ user, interfaceType }: UserState) =>
  (user?.orgUsers ?? [])
    .filter(truthy)
    .filter((orgUser) =>
      interfaceType === UserInterfaceType.EMPLOYEE_TYPE
        ? orgUser.isEmployee && currentPositionsOf(orgUser).some((position) => position.canViewTimesheets)
        : orgUser.isReplacementEmployee && timeSettingOf(orgUser)?.timeIsTracked,
    ),
);

/**
 * A year from August 2024 to June 2025 becomes "2024 - 2025". The name is the label, the value of
 * the option and the key by which a choice finds its year again, so all three have to be built
 * here.
 */
const nameYear = ({ startDate, endDate }: SchoolYearDays) =>
  [startDate, endDate].map((date) => lightFormat(date, 'yyyy')).join(' - ');

const startOf = ({ primaryTimeSheet }: TimeSheetListViewReturn) => primaryTimeSheet?.payPeriod?.startDate;
/**
 * The arguments are swapped on purpose, which puts the later start date in front.
 */
const latestFirst = (a: TimeSheetListViewReturn, b: TimeSheetListViewReturn) => compareTexts(startOf(b), startOf(a));

/**
 * Both fields are empty until somebody picks something.
 */
export interface ListChoice {
  orgUserId?: string;
  /** By its name: another organisation has the same years under other ids. */
  year?: string;
}

/** One organisation's timesheets of one school year, the newest first. */
export function useTimesheetV2List(choice: ListChoice, setChoice: (choice: ListChoice) => void) {
  // listMemberships remembers its result for a user state, so the selector returns the same array
  // until that state changes. A newly filtered array each time would look like a change after
  // every action.
  const memberships = useAppSelector((state) => listMemberships(selectUser(state)));
  // A single membership is taken without asking. Among several, none is selected until the choice
  // names one by its id.
  const orgUser = memberships.length === 1 ? memberships[0] : memberships.find(({ id }) => id === choice.orgUserId);

  const schoolYears = useAllSchoolYears(orgUser?.orgId);
  const current = useCurrentSchoolYear(orgUser?.orgId);
  // A picked year is sought by name among the years of the organisation at hand. Where it doesn't
  // exist no year is selected; the current one is used only when nothing was picked.
  const selectedYear = schoolYears.allSchoolYears.find((year) =>
    choice.year ? nameYear(year) === choice.year : year.id === current.currentSchoolYear?.id,
  );

  const today = useToday();
  // Skipped until organisation and year are known. The end is the earlier of the year's last day
  // and today: of "2025-06-30" and "2025-03-10" sorting puts the latter first. That relies on both
  // being written as "yyyy-MM-dd", where the order of texts is the order of days.
  const query = useGetPagedTimeSheetListQuery({
    // A hundred sheets with all their days, which no other page shows.
    fetchPolicy: 'no-cache',
    variables:
      orgUser && selectedYear
        ? {
            orgId: orgUser.orgId,
            employeeId: orgUser.id,
            limit: 100,
            offset: 0,
            fromDate: toISODateString(selectedYear.startDate),
            toDate: [toISODateString(selectedYear.endDate), today].sort()[0],
          }
        : skipToken,
  });
  const results = query.data?.timeSheet?.pagedTimeSheetViews?.results;
  // The filter makes a new array, so sorting in place leaves the query's own data alone. The memo
  // keeps that array until other results arrive.
  const timesheetHistory = useMemo(() => (results ?? []).filter(truthy).sort(latestFirst), [results]);

  const years = schoolYears.allSchoolYears.map(nameYear);
  // These two have to answer before a year can be selected. With a year the sheets' own query
  // joins them; without one they are returned alone until they have answered.
  const needed = [schoolYears.query, current.query];
  return {
    selectedOrgUser: orgUser,
    showOrgUserSelection: memberships.length > 1,
    orgUsers: memberships.map(({ id, organization }) => ({ value: id, label: organization.name })),
    // The picked year is kept, and then looked up by its name in the other organisation.
    selectOrgUser: (orgUserId?: string) => setChoice({ ...choice, orgUserId }),
    selectedYear,
    schoolYears: years.map((name) => ({ value: name, label: name })),
    selectedYearLabel: selectedYear && nameYear(selectedYear),
    selectYear: (year?: string) => setChoice({ ...choice, year }),
    timesheetHistory,
    /** Nothing to ask before an organisation was chosen, nor when it has no current school year. */
    queries: orgUser && (selectedYear ? [...needed, query] : hasAnswer(needed) ? undefined : needed),
  };
}
