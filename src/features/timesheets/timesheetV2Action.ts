import { scopedVariant } from '#/core/store/scopedVariant';

export const TimesheetV2Action = scopedVariant('@timesheetV2', {
  /** The person agreed to the organisation's disclaimer: the step that waited for it goes on. */
  acceptDialog: (forAction: 'submit' | 'save') => ({ forAction }),
});
