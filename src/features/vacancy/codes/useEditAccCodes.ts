/*
 * Keeps no copy of the split: rows are read from the vacancy's values through useDayValues and
 * written back with each edit. Local state holds just the open picker's row and the last fault.
 * The edits build new row lists from the ones shown, and leaving by Back runs findAllocationFault
 * on them first.
 */
import { useState } from 'react';
import { Alert, Keyboard } from 'react-native';
import { useSelectedOrgId } from '#/core/access/useCanDo';
import { useAccountingCodes } from '#/core/organisation/useAccountingCodes';
import { goBack } from '#/core/routes/navigationRef';
import { ADMIN_CREATE_VACANCY_EDIT_ACC_CODES } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useAppSelector } from '#/core/store/rootState';
import { t } from '#/core/text';
import { useDayValues } from '../record/useDayValues';
import type { AccCodeRow } from '../record/VacancyForm';
import { BLANK_ACCOUNTING_CODE, countAllocations, findAllocationFault, sumAllocations } from './allocations';

/**
 * Stands in where there are no rows and replaces the last one removed. As a single blank row it
 * has no fault, so the page can be left with it.
 */
const blank: AccCodeRow[] = [BLANK_ACCOUNTING_CODE];

/** How the costs are split over accounting codes, for one day or for all. Each change counts at once. */
export function useEditAccCodes() {
  const { date } = useRouteParams(ADMIN_CREATE_VACANCY_EDIT_ACC_CODES);
  const { values, change } = useDayValues(date);
  const orgId = useSelectedOrgId();
  const locationId = useAppSelector(({ vacancy }) => vacancy.creatingVacancy.LOCATION?.id);
  const { accountingCodes, query } = useAccountingCodes(orgId, locationId ? [locationId] : undefined);
  const [visiblePickerIndex, setVisiblePickerIndex] = useState<number>();
  const [formError, setFormError] = useState('');

  // The blank row is merely shown until something is changed; opening the page writes nothing.
  const selectedAccCodes = values?.ACCOUNTING_CODE?.length ? values.ACCOUNTING_CODE : blank;
  const setRows = (ACCOUNTING_CODE: AccCodeRow[]) => change({ ACCOUNTING_CODE });
  const setRow = (index: number, row: Partial<AccCodeRow>) =>
    setRows(selectedAccCodes.map((old, place) => (place === index ? { ...old, ...row } : old)));
  const togglePicker = (index?: number) => {
    Keyboard.dismiss();
    setVisiblePickerIndex(index);
  };

  return {
    selectedAccCodes,
    accountingCodes,
    query,
    allocatedNCodes: countAllocations(selectedAccCodes),
    total: sumAllocations(selectedAccCodes),
    formError,
    visiblePickerIndex,
    togglePicker,
    /** The other code's share is asked for anew. */
    onCodeChange: (index: number, id: string | undefined) => {
      // Choosing the present code again must not reset its share: 'a' with 60 stays at 60, while a
      // change to 'b' starts at 0. A row without a code has null, which is matched to the picker's
      // undefined.
      if (id === (selectedAccCodes[index]?.id ?? undefined)) return;
      const code = accountingCodes.find((one) => one.id === id);
      setRow(index, { id: code?.id ?? null, name: code?.name ?? null, allocation: 0 });
    },
    // Some phones' keyboards have a comma and no point.
    onPercentageChange: (text: string, index: number) => setRow(index, { allocation: text.replace(',', '.') }),
    // The page keeps at least one row to type in, so removing the last one blanks it.
    onRowDelete: (index: number) =>
      setRows(selectedAccCodes.length === 1 ? blank : selectedAccCodes.filter((_, place) => place !== index)),
    onAdd: () => setRows([...selectedAccCodes, ...blank]),
    onRemove: () => {
      // Leaves without the check, as a lone blank row would pass it anyway.
      setRows(blank);
      goBack();
    },
    /** The only way out that keeps the rows: they must make a whole. */
    onBackPress: () => {
      Keyboard.dismiss();
      // With a picker open, Back closes that alone; the rows are checked on the next one.
      if (visiblePickerIndex !== undefined) {
        setVisiblePickerIndex(undefined);
        return;
      }
      // Shares of 60 and 30 make 90, so the fault is shown and the page stays; 60 and 40 lead
      // back. An earlier fault is cleared when the rows are right.
      const fault = findAllocationFault(selectedAccCodes);
      setFormError(fault ?? '');
      if (fault) alertFormError(fault);
      else goBack();
    },
  };
}

const alertFormError = (message: string) => Alert.alert(message, '', [{ text: t('OK') }], { cancelable: false });
