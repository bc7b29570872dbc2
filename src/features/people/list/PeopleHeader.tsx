/*
 * Stacks the title, the search, the status filter and the role selector. Nothing chosen here is
 * stored here: values come in from the parent and changes go back through its callbacks. The
 * status row shows the current label and opens a wheel panel with the options, while the search
 * and the roles are changed in place.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { OrgUserRole } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { FormOption } from '#/ui/forms/FormOption';
import { PageSearch } from '#/ui/forms/PageSearch';
import { PageTitle } from '#/ui/ios/PageTitle';
import { WheelPanel } from '#/ui/pickers/WheelPanel';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { RoleSelector } from '../RoleSelector';
import { adminPeopleFilterOptions, adminPeopleSelectorRoles } from './filterOptions';
import { statusLabel } from './statusLabel';
import type { Status } from './usePeople';

type Props = {
  searchText: string;
  onSearchChange: (text: string) => void;
  /**
   * Goes both to the label in the row and to the wheel, so the two agree once the parent has taken
   * over a change.
   */
  selectedFilter: Status;
  onFilterChange: (status: Status) => void;
  roleFilter: OrgUserRole | null;
  /**
   * Null is a permitted choice, too, so a handler must not take it for a missing argument.
   */
  onRoleChange: (role: OrgUserRole | null) => void;
};

/** What the iOS look has above the list of people. */
export const PeopleHeader = ({
  searchText,
  onSearchChange,
  selectedFilter,
  onFilterChange,
  roleFilter,
  onRoleChange,
}: Props) => {
  // The row opens the panel and the panel's onClose shuts it; choosing an option only calls
  // onFilterChange.
  const [isPanelOpen, setIsPanelOpen] = useState(false);
  return (
    <>
      <PageTitle title={t('allEmployees')} />
      <PageSearch placeholder={t('search')} value={searchText} onSearchChange={onSearchChange} />
      <FormOption label={t('filter')} value={statusLabel(selectedFilter)} onPress={() => setIsPanelOpen(true)} />
      <RoleSelector<OrgUserRole | null>
        roles={adminPeopleSelectorRoles}
        roleFilter={roleFilter}
        onRoleChange={onRoleChange}
        customStyles={styles.roles}
      />
      <WheelPanel
        isOpen={isPanelOpen}
        onClose={() => setIsPanelOpen(false)}
        label={t('filter')}
        options={adminPeopleFilterOptions}
        value={selectedFilter}
        onChange={onFilterChange}
      />
    </>
  );
};

const styles = StyleSheet.create({
  roles: { marginHorizontal: SIDE_PADDING_IOS, marginVertical: getResponsiveValue(12) },
});
