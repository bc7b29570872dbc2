/*
 * Shows the current filters of the substitute search as rows, and opens a picker over them when a
 * row is pressed. The rows get ready-made labels from the selectors, while the organization stays
 * an id that is turned into a name here. Pickers write straight to the store, so a new choice
 * comes back through the same selectors and nothing has to be confirmed or handed back to this
 * page.
 */
import { useState } from 'react';
import { OrganizationRelationshipType } from '#/core/api/schema.generated';
import { useOrgRelationships } from '#/core/organisation/useOrgRelationships';
import { t } from '#/core/text';
import { PageBody } from '#/ui/page/PageBody';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { AbsenceFormOption } from '#/ui/redesign/AbsenceFormOption';
import { AbsenceScreenWrapper } from '../screen/AbsenceScreenWrapper';
import { AbsenceTitleArg } from '../screen/AbsenceTitleArg';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { useMolecule } from '../screen/scopes';
import { absenceV2SubstituteFiltersSelectors } from './absenceV2SubstituteFiltersSelectors';
import { type FilterPickerType, MainPicker } from './MainPicker';

/** Narrows the search for a substitute. Each choice counts at once. */
export const AbsenceV2SubstituteFiltersIos = renderOnlyWhenFocused(({ goBack }: { goBack: () => void }) => {
  const { orgId, smallTitle, bigTitle, filters, isAdmin } = useLoadedAbsenceV2Selector(
    useMolecule(absenceV2SubstituteFiltersSelectors),
  );
  // The first three are already display texts; sourceOrgId is still a raw id, or undefined when no
  // organization narrows the search.
  const { qualified, available, show, sourceOrgId } = filters;
  const related = useOrgRelationships(orgId, OrganizationRelationshipType.DelegatesTo);
  // Undefined means that no picker is mounted. The picker stays mounted until it reports that its
  // modal has hidden, and is then cleared here.
  const [picker, openPicker] = useState<FilterPickerType>();

  // No id reads as "(All)" and the page's own id as "My organization"; another id is looked up
  // among the related ones. The result is undefined while that organization isn't in the list, so
  // the row then has no value.
  const nameSource = () => {
    if (!sourceOrgId) return t('(All)');
    if (sourceOrgId === orgId) return t('My organization');
    return related.find((one) => one.relatesToOrganizationId === sourceOrgId)?.relatesToOrganization?.name;
  };
  return (
    <AbsenceScreenWrapper title={AbsenceTitleArg.compound({ goBack, topTitle: smallTitle, bottomTitle: bigTitle })}>
      <PageBody>
        {isAdmin && (
          <>
            <AbsenceFormOption label={t('Qualified')} value={qualified} onPress={() => openPicker('qualified')} />
            <AbsenceFormOption label={t('Available')} value={available} onPress={() => openPicker('available')} />
          </>
        )}
        <AbsenceFormOption label={t('Show')} value={show} onPress={() => openPicker('show')} />
        {isAdmin && related.length > 0 && (
          <AbsenceFormOption
            label={t('Source organization')}
            value={nameSource()}
            onPress={() => openPicker('sourceOrg')}
          />
        )}
      </PageBody>
      {picker && <MainPicker type={picker} onClose={() => openPicker(undefined)} />}
    </AbsenceScreenWrapper>
  );
});
