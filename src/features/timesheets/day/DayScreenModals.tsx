/*
 * Mounts the dialogs of the day, which are driven from two sides. The parent's `modal` picks the
 * position, job or time dialog, and `close` is called to end it. The validation dialog follows the
 * store instead and can appear whatever `modal` says. The pickers dispatch the choice themselves
 * and read the current one back from the store.
 */
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { OptionPickerModal } from '#/ui/redesign/OptionPickerModal';
import {
  type EntryId,
  selectEntry,
  selectFocusedTimesheet,
  selectJobOptions,
  selectPositionOptions,
  TimesheetV2Action,
  useFocusedTimesheetV2Selector,
} from '../machine';
import { DayScreenTimeInputModal } from './DayScreenTimeInputModal';
import { DayScreenValidationModal } from './DayScreenValidationModal';
import type { DayModalState } from './dayModal';

type Props = {
  modal: DayModalState;
  close: () => void;
  sendFresh: (action: TimesheetV2Action) => Promise<void>;
  isSending: boolean;
};

/** The dialogs of the day. What is odd about it is asked about by the sheet's state itself. */
export const DayScreenModals = ({ modal, close, sendFresh, isSending }: Props) => {
  // Validations exist only in the day form; in other states the dialog gets undefined.
  const validations = useFocusedTimesheetV2Selector((root) => {
    const state = selectFocusedTimesheet(root);
    return state.type === 'dayForm' ? state.validations : undefined;
  });
  return (
    <>
      {/* Whoever has chosen to save can't cancel any more: it would be saved all the same. */}
      <DayScreenValidationModal validations={isSending ? undefined : validations} sendFresh={sendFresh} />
      {modal.type === 'position' && <DayScreenPositionPickerModal entryId={modal.entryId} close={close} />}
      {modal.type === 'job' && <DayScreenJobPickerModal entryId={modal.entryId} close={close} />}
      <DayScreenTimeInputModal modal={modal} close={close} />
    </>
  );
};

type PickerProps = { entryId: EntryId; close: () => void };

/**
 * `close` is passed as `afterModalHide` and not called on selection, so the picker stays mounted
 * until it has finished hiding.
 */
const DayScreenPositionPickerModal = ({ entryId, close }: PickerProps) => {
  const dispatch = useAppDispatch();
  const options = useFocusedTimesheetV2Selector(selectPositionOptions);
  // Option ids may hold more than the position: "p1,s2" is compared by its first part, "p1", and
  // the location name then settles which school is meant. Without a match nothing is marked as
  // selected.
  const position = useFocusedTimesheetV2Selector((state) => selectEntry(state, entryId)?.positionInformation);
  // A position may be worked at several schools: each is an option of its own.
  const selected = options.find(
    ({ id, text }) => id.split(',')[0] === position?.positionId && text === position?.locationName,
  );
  return (
    <OptionPickerModal
      modalVisible
      label={t('Position')}
      options={options}
      selectedId={selected?.id}
      onSelect={({ id }) => void dispatch(TimesheetV2Action.selectPosition({ entryId, positionId: id }))}
      afterModalHide={close}
    />
  );
};

const DayScreenJobPickerModal = ({ entryId, close }: PickerProps) => {
  const dispatch = useAppDispatch();
  // The jobs offered depend on the entry's position, so it is read first. Without one,
  // `selectJobOptions` gets undefined.
  const position = useFocusedTimesheetV2Selector((state) => selectEntry(state, entryId)?.positionInformation);
  const options = useFocusedTimesheetV2Selector((state) => selectJobOptions(state, position?.positionId));
  return (
    <OptionPickerModal
      modalVisible
      label={t('Job')}
      options={options}
      selectedId={position?.job?.id}
      onSelect={({ id }) => void dispatch(TimesheetV2Action.selectJob({ entryId, jobId: id }))}
      afterModalHide={close}
    />
  );
};
