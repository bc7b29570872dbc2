/*
 * Opens the picker that belongs to a pressed field of a shift's page. Each picker reads the
 * current value through the shift's selectors and dispatches the choice to that shift itself, so
 * the page passes in no more than a type and onClose. The option pickers are mounted visible and
 * call onClose after hiding, at which point the page takes them away. Accounting codes also need a
 * translation between option ids and allocation actions.
 */
import { useAccountingCodes } from '#/core/organisation/useAccountingCodes';
import { usePayCodes } from '#/core/organisation/usePayCodes';
import { t } from '#/core/text';
import { AbsenceTimePicker } from '#/ui/redesign/AbsenceTimePicker';
import { OptionPickerModal } from '#/ui/redesign/OptionPickerModal';
import { AbsenceVacancyDetailEntryAction, AllocationsAction, type AllocationsById } from '../machine';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { absenceV2SharedVacancyDetailSelectors } from '../screen/absenceV2SharedVacancyDetailSelectors';
import { absenceV2SharedVacancySelectors } from '../screen/absenceV2SharedVacancySelectors';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { useMolecule } from '../screen/scopes';
import { codesOfLocation } from './accountingCodes';
import { useDetailDispatch } from './useVacancyActions';

export type PickerType = 'startTime' | 'endTime' | 'location' | 'payCode' | 'accountingCode';
type Props = { onClose: () => void };

/** The open picker of a shift's page. */
export function MainPicker({ type, onClose }: Props & { type: PickerType }) {
  // There is no default: each PickerType has its case, and a new type needs one here too, or
  // nothing would be drawn for it.
  switch (type) {
    case 'startTime':
      return <TimePicker type="start" onClose={onClose} />;
    case 'endTime':
      return <TimePicker type="end" onClose={onClose} />;
    case 'location':
      return <LocationPicker onClose={onClose} />;
    case 'payCode':
      return <PayCodePicker onClose={onClose} />;
    case 'accountingCode':
      return <AccountingCodePicker onClose={onClose} />;
  }
}

/**
 * These two depend on neither position nor shift, so they are taken from the molecule once,
 * without a scope.
 */
const { orgId: selectOrgId, showMultipleAccountingCodes } = absenceV2SelectorsMolecule;

function TimePicker({ type, onClose }: Props & { type: 'start' | 'end' }) {
  const dispatch = useDetailDispatch();
  const { entry } = useMolecule(absenceV2SharedVacancyDetailSelectors);
  // The entry can be missing; then times is undefined and no picker is drawn.
  const times = useLoadedAbsenceV2Selector(entry)?.detail.times;
  const isStart = type === 'start';
  const setTime = isStart ? AbsenceVacancyDetailEntryAction.setFromTime : AbsenceVacancyDetailEntryAction.setToTime;
  const value = isStart ? times?.from : times?.to;
  return (
    value && (
      <AbsenceTimePicker
        title={isStart ? t('Detail start time') : t('Detail end time')}
        value={value}
        setValue={(time) => dispatch(setTime(time))}
        onClose={onClose}
      />
    )
  );
}

function LocationPicker({ onClose }: Props) {
  const dispatch = useDetailDispatch();
  // The choices come from the vacancy and so are shared by its shifts, while the selected location
  // below belongs to this shift alone.
  const locations = useLoadedAbsenceV2Selector(useMolecule(absenceV2SharedVacancySelectors).locations);
  const locationId = useLoadedAbsenceV2Selector(useMolecule(absenceV2SharedVacancyDetailSelectors).locationId);
  return (
    <OptionPickerModal
      modalVisible
      label={t('Location')}
      options={Object.values(locations).map(({ id, name }) => ({ id, title: name }))}
      selectedId={locationId}
      onSelect={({ id }) => dispatch(AbsenceVacancyDetailEntryAction.setLocationId(id))}
      afterModalHide={onClose}
    />
  );
}

function PayCodePicker({ onClose }: Props) {
  const dispatch = useDetailDispatch();
  const payCodes = usePayCodes(useLoadedAbsenceV2Selector(selectOrgId));
  const payCodeId = useLoadedAbsenceV2Selector(useMolecule(absenceV2SharedVacancyDetailSelectors).payCodeId);
  return (
    <OptionPickerModal
      modalVisible
      label={t('Pay code')}
      options={[{ id: '', title: t('Select...') }, ...payCodes.map(({ id, name }) => ({ id, title: name }))]}
      selectedId={payCodeId}
      onSelect={({ id }) => dispatch(AbsenceVacancyDetailEntryAction.setPayCodeId(id))}
      afterModalHide={onClose}
    />
  );
}

/**
 * Marks option ids that hold an accounting code, so they can't be confused with the fixed ids
 * 'none' and 'multiple' in the same list.
 */
const SINGLE = 'single:';

function AccountingCodePicker({ onClose }: Props) {
  const dispatch = useDetailDispatch();
  const { accountingCodes } = useAccountingCodes(useLoadedAbsenceV2Selector(selectOrgId));
  // Decides whether 'Multiple' is offered. Choosing it sends setMultiple; the percentages are set
  // on a screen of their own.
  const offersMultiple = useLoadedAbsenceV2Selector(showMultipleAccountingCodes);
  const selectors = useMolecule(absenceV2SharedVacancyDetailSelectors);
  const locationId = useLoadedAbsenceV2Selector(selectors.locationId);
  const accountingCode = useLoadedAbsenceV2Selector(selectors.accountingCode);
  return (
    <OptionPickerModal
      modalVisible
      label={t('Accounting code')}
      options={[
        { id: 'none', title: t('None') },
        ...codesOfLocation(accountingCodes, locationId).map(({ id, name }) => ({ id: SINGLE + id, title: name })),
        ...(offersMultiple ? [{ id: 'multiple', title: t('Multiple') }] : []),
      ]}
      selectedId={accountingCode && optionOf(accountingCode)}
      onSelect={({ id }) => dispatch(AbsenceVacancyDetailEntryAction.accountingCodeAction(toAction(id)))}
      afterModalHide={onClose}
    />
  );
}

/**
 * The reverse of toAction: code 42 becomes 'single:42', while the types 'none' and 'multiple'
 * serve as their own option ids. It must build ids just as the options do, or the current choice
 * would match no option.
 */
const optionOf = (code: AllocationsById) => (code.type === 'single' ? SINGLE + code.id : code.type);

function toAction(optionId: string) {
  if (optionId === 'none') return AllocationsAction.setNone();
  if (optionId === 'multiple') return AllocationsAction.setMultiple();
  // The fixed ids are dealt with above, so what is left carries the prefix. 'single:' has 7
  // characters, and slicing them off 'single:42' gives '42'.
  return AllocationsAction.setSingle(optionId.slice(SINGLE.length));
}
