/*
 * Renders the modal for whichever filter is being changed and stores the choice at once.
 * MainPicker maps the type to a component of its own, so just the hooks of the open picker run.
 * Three of them share Choice, which lists fixed values with their labels; the fourth builds its
 * options from related organizations. They all read the current filters from the loaded absence's
 * selectors and write through the same dispatch helper, and closing is reported after the modal
 * has hidden.
 */
import { OrganizationRelationshipType } from '#/core/api/schema.generated';
import { useOrgRelationships } from '#/core/organisation/useOrgRelationships';
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { OptionPickerModal } from '#/ui/redesign/OptionPickerModal';
import {
  AbsenceAssignmentFiltersAction,
  AbsenceV2Action,
  AbsenceV2UIAction,
  absenceAvailableFilterOptions,
  absenceQualifiedFilterOptions,
  absenceShowFilterOptions,
} from '../machine';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { absenceV2SharedAssignSubSelectors } from '../screen/absenceV2SharedAssignSubSelectors';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { useMolecule } from '../screen/scopes';
import { assignmentFilterLabels } from './assignmentFilterLabels';

/**
 * Also the state of the filters' page, which keeps one of these while a picker is open.
 */
export type FilterPickerType = 'qualified' | 'available' | 'show' | 'sourceOrg';
type Props = { onClose: () => void };

/** The open picker of the filters' page. */
export function MainPicker({ type, onClose }: Props & { type: FilterPickerType }) {
  // There is no default, so a new member of FilterPickerType needs a case here, or nothing would
  // be rendered for it.
  switch (type) {
    case 'qualified':
      return <QualifiedPicker onClose={onClose} />;
    case 'available':
      return <AvailablePicker onClose={onClose} />;
    case 'show':
      return <ShowPicker onClose={onClose} />;
    case 'sourceOrg':
      return <SourceOrgPicker onClose={onClose} />;
  }
}

const { updateAvailable, updateQualified, updateShow, updateSourceOrgId } = AbsenceAssignmentFiltersAction;

/**
 * Wraps a filter action in the two layers that the store expects: first as an action of the UI
 * state, then as one of the whole absence. The pickers thus change what is searched for, not the
 * absence's form.
 */
function usePickerDispatch() {
  const dispatch = useAppDispatch();
  return (action: AbsenceAssignmentFiltersAction) =>
    dispatch(AbsenceV2Action.uiAction(AbsenceV2UIAction.assignmentFilterAction(action)));
}

/**
 * The raw filters, such as 'subs', and not the labels that the filters' page gets from its own
 * selectors. The pickers need the raw value to mark the selected option.
 */
const useFilters = () => useLoadedAbsenceV2Selector(useMolecule(absenceV2SharedAssignSubSelectors).filters);

/**
 * Value ties the four together: labels must have a text for each possible value, and onSelect gets
 * one of the same kind as selected.
 */
type ChoiceProps<Value extends string> = Props & {
  label: string;
  values: readonly Value[];
  labels: Record<Value, string>;
  selected: Value;
  onSelect: (value: Value) => void;
};

/**
 * The modal hands back a plain string id. The cast to Value holds because the option ids are made
 * from values and nothing else. For 'favs' in the show filter, the option is titled "Favorites
 * only" and 'favs' comes back on selection.
 */
const Choice = <Value extends string>({ label, values, labels, selected, onSelect, onClose }: ChoiceProps<Value>) => (
  <OptionPickerModal
    modalVisible
    label={label}
    options={values.map((id) => ({ id, title: labels[id] }))}
    selectedId={selected}
    onSelect={({ id }) => onSelect(id as Value)}
    afterModalHide={onClose}
  />
);

/**
 * Chooses how well a substitute must be qualified. The filters' page offers it to admins alone.
 */
function QualifiedPicker({ onClose }: Props) {
  const dispatch = usePickerDispatch();
  return (
    <Choice
      label={t('Qualified')}
      values={absenceQualifiedFilterOptions}
      labels={assignmentFilterLabels.qualified}
      selected={useFilters().qualified}
      onSelect={(value) => dispatch(updateQualified(value))}
      onClose={onClose}
    />
  );
}

/**
 * Chooses whether people with conflicts are included; like the qualification, it is opened from a
 * row that just admins see.
 */
function AvailablePicker({ onClose }: Props) {
  const dispatch = usePickerDispatch();
  return (
    <Choice
      label={t('Available')}
      values={absenceAvailableFilterOptions}
      labels={assignmentFilterLabels.available}
      selected={useFilters().available}
      onSelect={(value) => dispatch(updateAvailable(value))}
      onClose={onClose}
    />
  );
}

/**
 * Chooses between substitutes, employees, favorites and everybody, and is open to all roles.
 */
function ShowPicker({ onClose }: Props) {
  const dispatch = usePickerDispatch();
  return (
    <Choice
      label={t('Show')}
      values={absenceShowFilterOptions}
      labels={assignmentFilterLabels.show}
      selected={useFilters().show}
      onSelect={(value) => dispatch(updateShow(value))}
      onClose={onClose}
    />
  );
}

/**
 * Doesn't use Choice, because its options depend on the organization. The relationships are asked
 * for with the same arguments as on the filters' page, so both work from the same set of
 * organizations, and a related one without a name still gets a title.
 */
function SourceOrgPicker({ onClose }: Props) {
  const dispatch = usePickerDispatch();
  const orgId = useLoadedAbsenceV2Selector(absenceV2SelectorsMolecule.orgId);
  const related = useOrgRelationships(orgId, OrganizationRelationshipType.DelegatesTo);
  return (
    <OptionPickerModal
      modalVisible
      label={t('Source organization')}
      options={[
        { id: '', title: t('(All)') },
        { id: orgId, title: t('My organization') },
        ...related.map((one) => ({
          id: one.relatesToOrganizationId,
          title: one.relatesToOrganization?.name || t('<Unknown>'),
        })),
      ]}
      selectedId={useFilters().sourceOrgId}
      onSelect={({ id }) => dispatch(updateSourceOrgId(id || undefined))}
      afterModalHide={onClose}
    />
  );
}
