/*
 * Gathers what the top of a request shows. Texts become dates, absence details become day parts
 * with hours, and location ids become a line of names. The reader's own decision is found by the
 * id they have in the request's organisation, and if there is one, its date replaces that of the
 * approval.
 */
import { differenceInMinutes, parseISO } from 'date-fns';
import { useMyUserAccess } from '#/core/access/useCanDo';
import type { ApprovalAction, DayPart } from '#/core/api/schema.generated';
import { useLocations } from '#/core/organisation/useLocations';
import type { DayPartEntry } from '#/core/time/getDayPartCountLabels';

type Text = string | null | undefined;

export interface Decision {
  actingOrgUserId: string | null;
  approvalActionId: ApprovalAction | null;
  createdLocal: string | null;
}

export interface AbsentDay {
  dayPartId: DayPart | null;
  dayPortion: number | null;
  startTimeLocal: string | null;
  endTimeLocal: string | null;
  /** In minutes. */
  effectiveAbsenceReasonDuration?: number | null;
}

/**
 * A missing text gives an invalid date and no exception. Check it before formatting, because
 * `format` of date-fns throws on one.
 */
const read = (text: Text) => parseISO(text ?? '');

/**
 * The given minutes win; if they are null or 0, start and end are compared. 08:00 to 11:30 is 210
 * minutes, thus 3.5 hours. A missing time makes the difference NaN, which ends as 0.
 */
const hoursOf = ({ effectiveAbsenceReasonDuration: minutes, startTimeLocal, endTimeLocal }: AbsentDay) =>
  (minutes || differenceInMinutes(read(endTimeLocal), read(startTimeLocal)) || 0) / 60;

/** What the top of a request says: when, where, and since when it waits or has the administrator's own decision. */
export function useSummaryDetailsData(
  startDate: Text,
  endDate: Text,
  createdLocal: Text,
  locationIds: readonly string[],
  decisions: readonly (Decision | null)[],
  approvalChangedLocal: Text,
  absenceDetails: readonly (AbsentDay | null)[] | null | undefined,
  orgId: Text,
) {
  const { locations } = useLocations(orgId);
  const ownId = useMyUserAccess()?.me?.user?.orgUsers?.find((orgUser) => orgUser?.orgId === orgId)?.id;
  // Without the check of `ownId`, an unknown id would equal the undefined that a null entry
  // yields.
  const myDecision = decisions.find((decision) => ownId && decision?.actingOrgUserId === ownId);
  return {
    parsedStartDate: read(startDate),
    parsedEndDate: read(endDate),
    createdDate: read(createdLocal),
    allDayParts: (absenceDetails ?? []).flatMap((day): DayPartEntry[] =>
      day ? [{ dayPart: day.dayPartId, dayPortion: day.dayPortion, hourDuration: hoursOf(day) }] : [],
    ),
    locationNames: locations
      .filter(({ id }) => locationIds.includes(id))
      .map(({ name }) => name)
      .join(', '),
    myDecision,
    approvalChangedDate: read(myDecision ? myDecision.createdLocal : approvalChangedLocal),
  };
}
