import { descope, fields, isVariantOf, scopedVariant, type VariantOf, variant } from './scopedVariant';

/** The dialog that stands above every screen. */
export const ModalState = variant({
  none: {},
  employeeAbsenceDateRangeWarning: {},
  /** The organisation's disclaimer; `forAction` is the step that waits for the agreement. */
  timesheetV2Disclaimer: fields<{ text: string; agreeTerm: string; forAction: 'submit' | 'save' }>(),
});
export type ModalState = VariantOf<typeof ModalState>;

export const ModalAction = scopedVariant('@modal', {
  close: {},
  setState: (payload: ModalState) => ({ payload }),
});

const isModalAction = isVariantOf(ModalAction);
const noModal: ModalState = ModalState.none();

export const modalReducer = (state: ModalState = noModal, action: { type: string }): ModalState => {
  if (!isModalAction(action)) return state;
  const step = descope(action);
  return step.type === 'setState' ? step.payload : noModal;
};
