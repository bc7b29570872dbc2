import { t } from '#/core/text';
import { nameDays } from '#/core/time/intervals';
import { splitDates, type WorkedShift } from './isSettled';

/** Whose shifts they are, each person once. */
function groupByEmployee(shifts: readonly WorkedShift[]) {
  const people = new Map<string, { name: { firstName: string; lastName: string }; dates: string[] }>();
  for (const { startDate, assignment } of shifts) {
    const employee = assignment?.employee;
    if (!employee || !startDate) continue;
    const { firstName, lastName } = employee;
    const person = people.get(employee.id) ?? { name: { firstName, lastName }, dates: [] };
    person.dates.push(startDate);
    people.set(employee.id, person);
  }
  return [...people.values()];
}

/** Whose work is cancelled. The days are named where other days stay. */
function getCancelledText(shifts: readonly WorkedShift[], namesDays: boolean): string[] {
  const people = groupByEmployee(shifts);
  const [first, ...others] = people;
  if (!first) return [];
  const withDays = ({ name, dates }: typeof first) => ({ ...name, days: nameDays(dates) });
  if (others.length > 0) {
    return [
      t('The assignments filled by the following employees will be cancelled:'),
      ...people.map((person) =>
        namesDays
          ? t('• {{firstName}} {{lastName}}: {{days}}', withDays(person))
          : t('• {{firstName}} {{lastName}}', person.name),
      ),
    ];
  }
  return [
    namesDays
      ? t('The assignment filled by {{firstName}} {{lastName}} on {{days}} will be cancelled.', withDays(first))
      : t('The assignment filled by {{firstName}} {{lastName}} will be cancelled.', first.name),
  ];
}

const getWorkedText = (shifts: readonly WorkedShift[]) =>
  groupByEmployee(shifts).map(({ name, dates }) =>
    t('{{firstName}} {{lastName}} worked on {{days}}.', { ...name, days: nameDays(dates) }),
  );

/** What substitutes lose when an absence is changed: work to come, or what they did. */
export function describeLosses(lost: readonly WorkedShift[]) {
  const { settled } = splitDates(
    lost.flatMap(({ startDate }) => startDate ?? []),
    lost,
  );
  const isWorked = ({ startDate }: WorkedShift) => settled.includes(startDate ?? '');
  return [
    ...getWorkedText(lost.filter(isWorked)),
    ...getCancelledText(
      lost.filter((shift) => !isWorked(shift)),
      true,
    ),
  ];
}

/** What there is to know before an absence or vacancy is deleted, and whether its days from today on may be meant alone. */
export function describeDeletion(dates: readonly string[], shifts: readonly WorkedShift[]) {
  const { settled, coming } = splitDates(dates, shifts);
  const isUnderWay = settled.length > 0 && coming.length > 0;
  const shiftsOn = (some: readonly string[]) =>
    shifts.filter(({ assignment, startDate }) => assignment?.employee && some.includes(startDate ?? ''));
  const worked = shiftsOn(settled);
  const others = settled.filter((date) => !worked.some(({ startDate }) => startDate === date));
  return {
    coming,
    isUnderWay,
    lines: [
      ...getWorkedText(worked),
      ...(isUnderWay && others.length > 0 ? [t('Already over: {{days}}.', { days: nameDays(others) })] : []),
      ...getCancelledText(shiftsOn(coming), isUnderWay),
    ],
  };
}
