/*
 * Shows the screen where one shift's costs are divided among accounting codes by percentage.
 * Selectors scoped to a position and a shift supply the rows, their total, the organisation and
 * the location. AllocationsForm shows the rows and sends its edits straight on through the detail
 * dispatch, while its request for a picker is kept here as a row index. The picked code goes back
 * with that index, so rows are addressed by position and not by code.
 */
import { useState } from 'react';
import { useAccountingCodes } from '#/core/organisation/useAccountingCodes';
import { t } from '#/core/text';
import { PageBody } from '#/ui/page/PageBody';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { OptionPickerModal } from '#/ui/redesign/OptionPickerModal';
import { AbsenceVacancyDetailEntryAction, type AbsenceVacancyDetailId, AllocationsAction, dateStr } from '../machine';
import { AllocationsForm } from '../reasons/AllocationsForm';
import { AbsenceScreenWrapper } from '../screen/AbsenceScreenWrapper';
import { AbsenceTitleArg } from '../screen/AbsenceTitleArg';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { absenceV2SharedVacancyDetailSelectors } from '../screen/absenceV2SharedVacancyDetailSelectors';
import { combineSelectors } from '../screen/combineSelectors';
import { createSelector } from '../screen/createSelector';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import {
  absenceV2DateMolecule,
  absenceV2PositionIdMolecule,
  absenceV2VacancyDetailIdMolecule,
  type Molecule,
  scopedSelectors,
  useMolecule,
} from '../screen/scopes';
import { codesOfLocation } from './accountingCodes';
import { useDetailDispatch } from './useVacancyActions';

const selectorsOfPage = scopedSelectors((positionId: string, detailId: AbsenceVacancyDetailId) => {
  const { accountingCode, locationId } = absenceV2SharedVacancyDetailSelectors({ positionId, detailId });
  // Only a code of type 'multiple' has rows. With a single code, with none, or with an undefined
  // code the list is empty and the total below becomes 0%.
  const allocations = createSelector([accountingCode], (code) => (code?.type === 'multiple' ? code.allocations : []));
  return combineSelectors({
    orgId: absenceV2SelectorsMolecule.orgId,
    locationId,
    allocations,
    total: createSelector([allocations], (rows) => {
      // A row without a percentage counts as 0, so rows of 12.5, 30 and an empty one give 42.5%.
      // For 0.1 and 0.2 the sum is 0.30000000000000004; toFixed(2) makes it '0.30' and Number
      // drops the last zero, giving 0.3%.
      const sum = rows.reduce((total, { allocation = 0 }) => total + allocation, 0);
      // Fractions leave digits at the end of a sum.
      return t('{{p}}%', { p: Number(sum.toFixed(2)) });
    }),
  });
});

const absenceVacancyAccountingCodesMolecule: Molecule<ReturnType<typeof selectorsOfPage>> = (scope) =>
  selectorsOfPage(absenceV2PositionIdMolecule(scope), absenceV2VacancyDetailIdMolecule(scope));

/** Splits the costs of a shift over several accounting codes. */
export const AbsenceVacancyDetailAccountingCodeIos = renderOnlyWhenFocused(({ goBack }: { goBack: () => void }) => {
  const { orgId, locationId, allocations, total } = useLoadedAbsenceV2Selector(
    useMolecule(absenceVacancyAccountingCodesMolecule),
  );
  const date = useMolecule(absenceV2DateMolecule);
  const dispatch = useDetailDispatch();
  const { accountingCodes } = useAccountingCodes(orgId);
  // Undefined means no picker is open. Row 0 is a valid index, which is why the picker is shown on
  // a comparison with undefined and not on truthiness.
  const [openIndex, setOpenIndex] = useState<number>();
  const dispatchAllocationAction = (action: AllocationsAction) =>
    dispatch(AbsenceVacancyDetailEntryAction.accountingCodeAction(action));
  // Searches the organisation's whole list, not the options that codesOfLocation gives the picker,
  // so a row keeps its name even when its code is not on offer there. An id missing from the list
  // gets the fallback text.
  const nameOf = (codeId: string) => accountingCodes.find(({ id }) => id === codeId)?.name ?? t('<Unknown>');
  const title = t('Accounting codes for {{date}}', { date: dateStr.toDayOfWeekFormat(date) });
  return (
    <AbsenceScreenWrapper title={AbsenceTitleArg.simple({ goBack, title })}>
      <PageBody>
        <AllocationsForm
          allocations={allocations.map(({ id, allocation }) => ({
            id,
            allocation,
            name: id && nameOf(id),
            units: '%',
          }))}
          idPlaceholder={t('Select code...')}
          total={total}
          dispatchAllocationAction={dispatchAllocationAction}
          openPicker={setOpenIndex}
        />
      </PageBody>
      {openIndex !== undefined && (
        <OptionPickerModal
          modalVisible
          label={t('Accounting code')}
          options={codesOfLocation(accountingCodes, locationId).map(({ id, name }) => ({ id, title: name }))}
          selectedId={allocations[openIndex]?.id}
          onSelect={({ id }) => dispatchAllocationAction(AllocationsAction.setAllocationId({ id, index: openIndex }))}
          afterModalHide={() => setOpenIndex(undefined)}
        />
      )}
    </AbsenceScreenWrapper>
  );
});
