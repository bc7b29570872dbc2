import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';
import type { MinutesFromMidnight } from '#/core/time/minutesFromMidnight';
import { newId } from '../form/newId';
import type { AllocationsAction, AllocationsById } from '../reasons/AllocationsById';

/** A shift that the server sent, or one that was added on this phone. */
export const AbsenceVacancyDetailId = variant({
  fromServer: fields<{ serverId: string }>(),
  localOnly: fields<{ uniqueId: string }>(),
});
export type AbsenceVacancyDetailId = VariantOf<typeof AbsenceVacancyDetailId>;

const keyOf = (id: AbsenceVacancyDetailId) => (id.type === 'fromServer' ? id.serverId : id.uniqueId);
export const absenceVacancyDetailIdsAreEqual = (a: AbsenceVacancyDetailId, b: AbsenceVacancyDetailId): boolean =>
  a.type === b.type && keyOf(a) === keyOf(b);

export interface AbsenceVacancyDetailTimes {
  /** Dirty once the person set a time. */
  status: 'clean' | 'dirty';
  from: MinutesFromMidnight;
  /** Before `from` when the shift ends after midnight. */
  to: MinutesFromMidnight;
}

export interface AbsenceVacancyDetailForm {
  times: AbsenceVacancyDetailTimes;
  locationId?: string | null;
  accountingCode: AllocationsById;
  /** Empty when the person chose none. */
  payCodeId?: string | null;
  needsReplacement?: boolean | null;
}

/** A shift that the server may send again although it was removed. */
export interface RemovedShift {
  date: string;
  times: AbsenceVacancyDetailTimes;
}

export const AbsenceVacancyDetailEntryState = variant({
  clean: fields<{ originalDetailId?: string }>(),
  dirty: fields<{ originalDetailId?: string; form: AbsenceVacancyDetailForm }>(),
  /** Says which shift it was once the server has stopped sending it. */
  removed: (shift?: RemovedShift): { shift?: RemovedShift } => (shift ? { shift } : {}),
});
export type AbsenceVacancyDetailEntryState = VariantOf<typeof AbsenceVacancyDetailEntryState>;

/** A shift that the server doesn't send. It has an original when it was saved once. */
export interface LocalShift {
  date: string;
  form: AbsenceVacancyDetailForm;
  originalDetailId?: string;
}

/** What the person changed on the shifts of one vacancy. */
export interface AbsenceVacancyDetailInfo {
  fromServer: Record<string, AbsenceVacancyDetailEntryState>;
  localOnly: Record<string, LocalShift>;
}

export const AbsenceVacancyDetailEntryAction = variant({
  setFromTime: (payload: MinutesFromMidnight) => ({ payload }),
  setToTime: (payload: MinutesFromMidnight) => ({ payload }),
  setLocationId: (payload: string) => ({ payload }),
  accountingCodeAction: (payload: AllocationsAction) => ({ payload }),
  setPayCodeId: (payload: string) => ({ payload }),
  toggleNeedsReplacement: {},
});
export type AbsenceVacancyDetailEntryAction = VariantOf<typeof AbsenceVacancyDetailEntryAction>;

export const AbsenceVacancyDetailAction = variant({
  /** The new shift is `localOnly` of `newIdSuffix`. */
  addEntry: (given: { basedOn: AbsenceVacancyDetailId }) => ({ ...given, newIdSuffix: newId() }),
  updateEntry: fields<{ detailId: AbsenceVacancyDetailId; action: AbsenceVacancyDetailEntryAction }>(),
  removeEntry: fields<{ detailId: AbsenceVacancyDetailId }>(),
});
export type AbsenceVacancyDetailAction = VariantOf<typeof AbsenceVacancyDetailAction>;
