/*
 * Handles the actions on one vacancy form and passes those on shifts, prearranged substitutes and
 * files to their own reducers. Shifts and substitutes depend on each other: a choice is made
 * against the shifts as currently edited, and an edit of shifts refits the choices already made.
 * File actions may also yield a command, which is returned along with the new form.
 */
import { AppCmd } from '#/core/store/appCmd';
import { commandOf, type Reduced, stateOf, withCommand } from '#/core/store/commandLoop/withCommand';
import {
  absenceVacancyFileAttachmentReducer,
  absenceVacancyFileAttachmentsInitialState,
} from '../form/fileAttachmentReducers';
import { takeFileStep } from '../form/fileTransfers';
import { groupByKeyType, recordMapValues } from '../foundations/records';
import type { AbsenceVacancyDetailAction, AbsenceVacancyDetailInfo } from './AbsenceVacancyDetailInfo';
import { AbsenceVacancyAction, type AbsenceVacancyForm } from './AbsenceVacancyForm';
import { absencePrearrangeReducer, keepSubstitutesWithShifts } from './absencePrearrangeReducer';
import { absenceVacancyDetailReducer, type VacancyDetailContext } from './absenceVacancyDetailReducer';
import type { VacancyShift } from './getPrearrangedSubstituteIds';
import { getVacancyValues } from './getVacancyValues';
import { type AbsenceVacancyDetailRow, unifyAbsenceVacancyDetails } from './unifyAbsenceVacancyDetails';

interface VacancyContext extends VacancyDetailContext {
  orgId: string;
  /** Of a saved absence. */
  absenceId?: string;
  defaultAllowSubToAcceptPart: boolean;
}

/** An edit of one position's vacancy. */
export function absenceVacancyReducer(
  form: AbsenceVacancyForm = { fileAttachments: absenceVacancyFileAttachmentsInitialState },
  action: AbsenceVacancyAction,
  context: VacancyContext,
): Reduced<AbsenceVacancyForm, AbsenceVacancyAction> {
  const { vacancies } = context;
  switch (action.type) {
    case 'toggleHoldForManualFill':
      // The value in effect is flipped, not the form's own field: that is undefined before the
      // first edit, and negating it would give true even where true is already saved.
      return { ...form, holdForManualFill: !getVacancyValues(form, vacancies).holdForManualFill };
    case 'toggleAllowSubToAcceptPart': {
      // The default steps in when neither the form nor the vacancy has a value. With a default of
      // true, the first toggle therefore stores false.
      const { allowSubToAcceptPart = context.defaultAllowSubToAcceptPart } = getVacancyValues(form, vacancies);
      return { ...form, allowSubToAcceptPart: !allowSubToAcceptPart };
    }
    case 'setNotesToSubstitute':
      return { ...form, notesToSubstitute: action.payload };
    case 'detailAction':
      return editShifts(form, action.payload, context);
    case 'prearrangeAction': {
      // The earlier edits must be included, since the action names its shift by id or by index
      // among these rows.
      const vacancyDetails = getShifts(form.detailInfo, context);
      return { ...form, prearrange: absencePrearrangeReducer(form.prearrange, action.payload, { vacancyDetails }) };
    }
    case 'fileAttachmentAction': {
      // Without a saved vacancy, the vacancy id, the absence id and the saved files all stay
      // undefined, even if the context has an absenceId.
      const saved = 'original' in vacancies ? vacancies.original : undefined;
      const owner = { orgId: context.orgId, vacancyId: saved?.id };
      const outcome = absenceVacancyFileAttachmentReducer(form.fileAttachments, action.payload, owner);
      const next = takeFileStep(form, action.payload, outcome, {
        ...owner,
        absenceId: saved && context.absenceId,
        fileAttachments: saved?.fileAttachments,
      });
      // Whatever the command sends back is wrapped as a fileAttachmentAction, so it returns to
      // this same case.
      return withCommand(stateOf(next), AppCmd.map(commandOf(next), AbsenceVacancyAction.fileAttachmentAction));
    }
  }
}

function editShifts(
  form: AbsenceVacancyForm,
  action: AbsenceVacancyDetailAction,
  context: VacancyContext,
): AbsenceVacancyForm {
  const detailInfo = absenceVacancyDetailReducer(form.detailInfo, action, context);
  if (!form.prearrange) return { ...form, detailInfo };
  // Both views are needed: the old shifts tell who was chosen for which, the new ones where they
  // go. Reading the old view from the updated edits would make an added shift look as if it had
  // been there before.
  const [before, after] = [form.detailInfo, detailInfo].map((info) => getShifts(info, context));
  const prearrange = keepSubstitutesWithShifts(form.prearrange, before ?? {}, after ?? {});
  return { ...form, detailInfo, prearrange };
}

const getShifts = (
  detailInfo: AbsenceVacancyDetailInfo | undefined,
  { vacancies, defaultPayCodeId }: VacancyDetailContext,
) => groupShifts(unifyAbsenceVacancyDetails(detailInfo, vacancies, defaultPayCodeId));

/**
 * Order within a day matters, because removeOne in the prearrange reducer finds its shift by
 * index. The times are those of the row's detail, with edits applied.
 */
export const groupShifts = (rows: readonly AbsenceVacancyDetailRow[]): Record<string, VacancyShift[]> =>
  recordMapValues(
    groupByKeyType(rows, ({ date }) => date),
    (ofDay) => ofDay.map(({ id, detail }) => ({ id, times: detail.times })),
  );
