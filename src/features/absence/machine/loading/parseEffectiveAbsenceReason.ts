/*
 * Turns the server's answer about absence reasons into a window of valid dates with its reasons,
 * each holding its contracts by id.
 */
import type {
  AbsenceReasonForEmployeeReturn,
  EffectiveAbsenceReasonForEmployeeReturn,
} from '../../operations.generated';
import { dateStr } from '../foundations/dateStr';
import { recordFromEntries } from '../foundations/records';

/** The reasons that an employee may choose on the days of a window. */
export type ParsedEffectiveAbsenceReason = ReturnType<typeof parseEffectiveAbsenceReason>;
export type ParsedReason = ReturnType<typeof parseReason>;

/**
 * Contracts without an id are left out, and a missing list gives an empty record.
 */
const parseReason = ({ effectiveAbsenceReasonContracts, ...reason }: AbsenceReasonForEmployeeReturn) => ({
  ...reason,
  contracts: recordFromEntries(
    (effectiveAbsenceReasonContracts ?? []).flatMap((contract) =>
      contract?.contractId ? [[contract.contractId, contract] as const] : [],
    ),
  ),
});

/** A window without both of its ends is today. */
export function parseEffectiveAbsenceReason(answer?: EffectiveAbsenceReasonForEmployeeReturn | null) {
  const [start, end] = [dateStr.validate(answer?.start), dateStr.validate(answer?.end)];
  const today = dateStr.serialize(new Date());
  // One valid end is not enough: a known start without an end is dropped too, so both ends always
  // come from the same source. No answer at all gives today without reasons.
  return {
    ...(start && end ? { start, end } : { start: today, end: today }),
    absenceReasons: (answer?.absenceReasons ?? []).filter((reason) => reason !== null).map(parseReason),
  };
}
