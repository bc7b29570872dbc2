import type { GetEmployeeAbsenceScheduleQuery } from '#/features/people';

type Answer = GetEmployeeAbsenceScheduleQuery;
export type ServerAbsence = NonNullable<
  NonNullable<NonNullable<Answer['employee']>['employeeAbsenceSchedule']>[number]
>;

/** The days from one to another, "yyyy-MM-dd", as the server is asked for them. */
export interface Span {
  fromDate: string;
  toDate: string;
}

/** What the server has said since the page came. */
export interface KnownAbsences {
  answers: readonly Answer[];
  spans: readonly Span[];
  absences: readonly ServerAbsence[];
}

export const nothingKnown: KnownAbsences = { answers: [], spans: [], absences: [] };

/** For the days of its span an answer takes the place of all that was said before. */
export function learn(known: KnownAbsences, { fromDate, toDate }: Span, answer: Answer): KnownAbsences {
  const said = answer.employee?.employeeAbsenceSchedule?.filter((absence) => absence !== null) ?? [];
  const saidIds = new Set(said.map(({ id }) => id));
  const isSaidAnew = ({ id, details }: ServerAbsence) =>
    saidIds.has(id) || details?.some((day) => day?.startDate && fromDate <= day.startDate && day.startDate <= toDate);
  return {
    answers: [...known.answers, answer],
    spans: [...known.spans, { fromDate, toDate }],
    absences: [...known.absences.filter((absence) => !isSaidAnew(absence)), ...said],
  };
}

/** Whether one of the spans has all days of another. */
export const includes = (spans: readonly Span[], { fromDate, toDate }: Span) =>
  spans.some((span) => span.fromDate <= fromDate && toDate <= span.toDate);
