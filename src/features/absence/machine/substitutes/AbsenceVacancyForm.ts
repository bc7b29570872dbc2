import { type VariantOf, variant } from '#/core/store/scopedVariant';
import type { AbsenceFileAttachmentsState, AbsenceVacancyFileAttachmentAction } from '../form/fileAttachments';
import type { FileTransfers } from '../form/fileTransfers';
import type { AbsencePrearrangeAction, AbsencePrearrangeState } from './AbsencePrearrangeState';
import type { AbsenceVacancyDetailAction, AbsenceVacancyDetailInfo } from './AbsenceVacancyDetailInfo';

/** What the person changed on the vacancy of one position. A missing field follows the vacancy. */
export interface AbsenceVacancyForm {
  holdForManualFill?: boolean;
  allowSubToAcceptPart?: boolean;
  notesToSubstitute?: string;
  detailInfo?: AbsenceVacancyDetailInfo;
  prearrange?: AbsencePrearrangeState;
  fileAttachments: AbsenceFileAttachmentsState;
  fileAttachmentError?: unknown;
  fileTransfers?: FileTransfers;
}

export const AbsenceVacancyAction = variant({
  toggleHoldForManualFill: {},
  toggleAllowSubToAcceptPart: {},
  setNotesToSubstitute: (payload: string) => ({ payload }),
  detailAction: (payload: AbsenceVacancyDetailAction) => ({ payload }),
  prearrangeAction: (payload: AbsencePrearrangeAction) => ({ payload }),
  fileAttachmentAction: (payload: AbsenceVacancyFileAttachmentAction) => ({ payload }),
});
export type AbsenceVacancyAction = VariantOf<typeof AbsenceVacancyAction>;
