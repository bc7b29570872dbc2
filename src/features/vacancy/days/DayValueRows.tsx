/*
 * Renders the values that a vacancy holds for one day or for all, as rows with pickers. Start and
 * end times appear only while the chosen time is hourly. Nothing is stored here but whether the
 * code's wheel stands at "Multiple allocations"; other choices go straight to onChange as the one
 * field that changed. Several codes don't fit a picker, so they are shown as a count that opens a
 * page of their own.
 */
import { useState } from 'react';
import { DayPart } from '#/core/api/schema.generated';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { FormOption } from '#/ui/forms/FormOption';
import { OptionRow } from '#/ui/pickers/OptionRow';
import { BLANK_ACCOUNTING_CODE, countAllocations, MULTIPLE_ACC_CODES_OPTION } from '../codes/allocations';
import { chosenText } from '../record/chosenText';
import type { AccCodeRow, DayValues, Option } from '../record/VacancyForm';
import type { InitialParams } from '../server/useInitialParamsCreateVacancy';
import { TimeRow } from './TimeRow';

type Props = {
  values: DayValues;
  /**
   * Receives the changed field alone, such as { REASON }, so the receiver has to merge it into the
   * other values. An undefined in it means that the value was cleared.
   */
  onChange: (changed: DayValues) => void;
  options: Pick<InitialParams, 'TIME' | 'REASON' | 'ACCOUNTING_CODE' | 'PAY_CODE'>;
  canEditTime: boolean;
  canEditReason: boolean;
  canEditAccountingCode: boolean;
  canEditPayCode: boolean;
  /** Opens the page on which the costs are split over several codes. */
  openCodes: () => void;
  /**
   * Leaves out the row for accounting codes altogether, where canEditAccountingCode merely
   * disables it.
   */
  hidesCodes?: boolean;
};

/** What a vacancy says of all its days, or of one: the hours, the reason and the codes. */
export const DayValueRows = ({ values, onChange, options, openCodes, hidesCodes = false, ...rights }: Props) => (
  <>
    <ValueRow
      label={t('time')}
      options={options.TIME}
      value={values.TIME}
      onChange={(TIME) => onChange({ TIME })}
      disabled={!rights.canEditTime}
    />
    {values.TIME?.id === DayPart.Hourly && (
      <>
        <TimeRow
          type="START_TIME"
          value={values.START_TIME}
          onChange={(START_TIME) => onChange({ START_TIME })}
          disabled={!rights.canEditTime}
        />
        <TimeRow
          type="END_TIME"
          value={values.END_TIME}
          onChange={(END_TIME) => onChange({ END_TIME })}
          disabled={!rights.canEditTime}
        />
      </>
    )}
    <ValueRow
      label={t('reason')}
      options={options.REASON}
      value={values.REASON}
      onChange={(REASON) => onChange({ REASON })}
      disabled={!rights.canEditReason}
    />
    {!hidesCodes && (
      <CodeRow
        codes={options.ACCOUNTING_CODE}
        rows={values.ACCOUNTING_CODE ?? []}
        onChange={(ACCOUNTING_CODE) => onChange({ ACCOUNTING_CODE })}
        openCodes={openCodes}
        disabled={!rights.canEditAccountingCode}
      />
    )}
    <ValueRow
      label={t('Pay code')}
      options={options.PAY_CODE}
      value={values.PAY_CODE}
      onChange={(PAY_CODE) => onChange({ PAY_CODE })}
      disabled={!rights.canEditPayCode}
    />
  </>
);

type ValueProps<Value> = {
  label: string;
  options: readonly Value[];
  value: Value | undefined;
  onChange: (value: Value | undefined) => void;
  disabled: boolean;
};

/**
 * The picker works with ids and texts; an option without a name gets an empty label.
 */
const toRow = ({ id, name }: Option) => ({ value: id, label: name ?? '' });

/**
 * Turns the picked id back into the whole option, since the form keeps the name along with the id.
 * An id that isn't among the options gives undefined, the same as clearing.
 */
export const ValueRow = <Value extends Option>({ label, options, value, onChange, disabled }: ValueProps<Value>) => (
  <OptionRow
    label={label}
    options={options.map(toRow)}
    value={value?.id}
    // What was chosen once may be offered no more.
    valueLabel={chosenText(value?.name)}
    onChange={(id) => onChange(options.find((option) => option.id === id))}
    onClear={() => onChange(undefined)}
    disabled={disabled}
  />
);

type CodeProps = {
  codes: readonly Option[];
  /**
   * An empty list means that no code is chosen, one row a single code, and more than one a split.
   */
  rows: readonly AccCodeRow[];
  onChange: (rows: AccCodeRow[]) => void;
  openCodes: () => void;
  disabled: boolean;
};

const CodeRow = ({ codes, rows, onChange, openCodes, disabled }: CodeProps) => {
  // The wheel stands at "Multiple allocations", which is no code: it counts when the wheel is put away.
  const [isSplitting, setIsSplitting] = useState(false);
  // The blank row replaces the single code before the page opens, so the split starts from nothing
  // there. The flag is lowered first, or closing the wheel again would start another split.
  const split = () => {
    setIsSplitting(false);
    onChange([BLANK_ACCOUNTING_CODE]);
    openCodes();
  };
  const label = t('Accounting code');
  // A split of two or more rows can't be changed in the picker, where one choice would replace
  // them all.
  if (rows.length > 1) {
    return <FormOption label={label} value={countAllocations(rows)} onPress={openCodes} disabled={disabled} />;
  }
  const choose = (id: string) => {
    // On iOS the choice is only remembered, since the wheel may be turned further, and onClose
    // starts the split. On the other platform it starts at once.
    if (id === MULTIPLE_ACC_CODES_OPTION.id) return isIos ? setIsSplitting(true) : split();
    // Turning on from "Multiple allocations" to a code takes the intention back, so closing the
    // wheel opens no page.
    setIsSplitting(false);
    // A single code carries the whole cost: with 100 the row is complete and passes
    // findAllocationFault without the codes page being visited.
    onChange([{ id, name: codes.find((code) => code.id === id)?.name ?? null, allocation: 100 }]);
  };
  return (
    <OptionRow
      label={label}
      options={[MULTIPLE_ACC_CODES_OPTION, ...codes].map(toRow)}
      value={isSplitting ? MULTIPLE_ACC_CODES_OPTION.id : (rows[0]?.id ?? undefined)}
      valueLabel={chosenText(isSplitting ? MULTIPLE_ACC_CODES_OPTION.name : rows[0]?.name)}
      onChange={choose}
      onClear={() => {
        // Clearing gives up a pending split as well; otherwise the wheel's closing would still
        // open the codes page.
        setIsSplitting(false);
        onChange([]);
      }}
      onClose={() => isSplitting && split()}
      disabled={disabled}
    />
  );
};
