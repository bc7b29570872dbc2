/*
 * Applies one action to the edits of a vacancy's shifts, which lie in two records: changes to
 * server shifts under their server id, and added shifts under a unique id. Each action first looks
 * up the shift it refers to, as it stands with earlier edits, and then writes a full form back
 * into the record that fits the shift's id. The vacancies themselves are only read, so removing a
 * server shift leaves a marker, while an added one is simply deleted.
 */
import type { AbsenceVacancyDataArg } from '../form/AbsenceVacancyDataArg';
import { recordEntries, recordFromEntries } from '../foundations/records';
import { allocationsReducer } from '../reasons/allocationsReducer';
import {
  type AbsenceVacancyDetailAction,
  type AbsenceVacancyDetailEntryAction,
  AbsenceVacancyDetailEntryState,
  type AbsenceVacancyDetailForm,
  type AbsenceVacancyDetailId,
  type AbsenceVacancyDetailInfo,
  type LocalShift,
} from './AbsenceVacancyDetailInfo';
import { type AbsenceVacancyUnifiedDetail, fromServerDetailId } from './unifyAbsenceVacancyDetails';

export interface VacancyDetailContext {
  vacancies: AbsenceVacancyDataArg;
  defaultPayCodeId?: string;
  canEditAccountingCodes: boolean;
}

const noEdits: AbsenceVacancyDetailInfo = { fromServer: {}, localOnly: {} };

/** An edit of a vacancy's shifts. One of a shift that is no longer there changes nothing. */
export function absenceVacancyDetailReducer(
  detailInfo: AbsenceVacancyDetailInfo = noEdits,
  action: AbsenceVacancyDetailAction,
  context: VacancyDetailContext,
): AbsenceVacancyDetailInfo {
  // Serves both adding and updating, as an existing key is overwritten. Both helpers copy the
  // records on the way, so the previous state stays intact.
  const withLocal = (uniqueId: string, local: LocalShift) => ({
    ...detailInfo,
    localOnly: { ...detailInfo.localOnly, [uniqueId]: local },
  });
  const withServer = (serverId: string, entry: AbsenceVacancyDetailEntryState) => ({
    ...detailInfo,
    fromServer: { ...detailInfo.fromServer, [serverId]: entry },
  });

  // For an added shift this is the model to copy from, so adding also changes nothing when the
  // model is gone.
  const shift = findShift(detailInfo, action.type === 'addEntry' ? action.basedOn : action.detailId, context);
  if (!shift) return detailInfo;
  const { id, date, form, originalDetailId } = shift;
  switch (action.type) {
    case 'addEntry': {
      // Times copied from a server shift count as edited at once, while those of a local shift
      // keep the status they have. The copy gets no originalDetailId, so it doesn't pose as the
      // saved shift behind its model.
      const times = id.type === 'fromServer' ? { ...form.times, status: 'dirty' as const } : form.times;
      return withLocal(action.newIdSuffix, { date, form: { ...form, times } });
    }
    case 'updateEntry': {
      const edited = entryReducer(form, action.action, context);
      // The whole form is stored, not just the changed field, and originalDetailId is carried
      // along, or the link to the saved shift would be lost with the first edit.
      return id.type === 'localOnly'
        ? withLocal(id.uniqueId, { date, form: edited, originalDetailId })
        : withServer(id.serverId, AbsenceVacancyDetailEntryState.dirty({ originalDetailId, form: edited }));
    }
    case 'removeEntry': {
      // Deleting the key would not do: a server shift without an entry is one that nobody has
      // edited.
      if (id.type === 'fromServer') return withServer(id.serverId, AbsenceVacancyDetailEntryState.removed());
      const kept = recordEntries(detailInfo.localOnly).filter(([uniqueId]) => uniqueId !== id.uniqueId);
      return { ...detailInfo, localOnly: recordFromEntries(kept) };
    }
  }
}

function findShift(
  { fromServer, localOnly }: AbsenceVacancyDetailInfo,
  id: AbsenceVacancyDetailId,
  { vacancies, defaultPayCodeId }: VacancyDetailContext,
) {
  if (id.type === 'localOnly') {
    const local = localOnly[id.uniqueId];
    return local && { id, ...local };
  }
  // The stored edit, if there is one, is laid over the server's data here, so a second edit builds
  // on the first.
  const row = fromServerDetailId(id.serverId, fromServer[id.serverId], vacancies, defaultPayCodeId);
  return row && { id, date: row.date, form: toDetailForm(row.detail), originalDetailId: row.form?.originalDetailId };
}

/** What can be edited of a shift. */
export const toDetailForm = ({
  times,
  locationId,
  accountingCode,
  payCodeId,
  needsReplacement,
}: AbsenceVacancyUnifiedDetail): AbsenceVacancyDetailForm => ({
  times,
  locationId,
  accountingCode,
  payCodeId,
  needsReplacement,
});

export function entryReducer(
  form: AbsenceVacancyDetailForm,
  action: AbsenceVacancyDetailEntryAction,
  { canEditAccountingCodes }: Pick<VacancyDetailContext, 'canEditAccountingCodes'>,
): AbsenceVacancyDetailForm {
  switch (action.type) {
    case 'setFromTime':
      // The other end is kept and both become dirty together: setting from to 9:00 on 8:00 to
      // 12:00 gives a dirty 9:00 to 12:00.
      return { ...form, times: { status: 'dirty', from: action.payload, to: form.times.to } };
    case 'setToTime':
      return { ...form, times: { status: 'dirty', from: form.times.from, to: action.payload } };
    case 'setLocationId':
      return { ...form, locationId: action.payload };
    case 'setPayCodeId':
      return { ...form, payCodeId: action.payload };
    case 'accountingCodeAction':
      // Without the right to edit codes the same form comes back and allocationsReducer isn't
      // called.
      return canEditAccountingCodes
        ? { ...form, accountingCode: allocationsReducer(form.accountingCode, action.payload) }
        : form;
    case 'toggleNeedsReplacement':
      return { ...form, needsReplacement: !form.needsReplacement };
  }
}
