import { SchoolStatus, schoolStatusArray } from '#/core/constants/interface';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { EditableListTop } from '#/ui/page/EditableListTop';
import { ListPage } from '#/ui/page/ListPage';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { SchoolList } from '../SchoolList';
import { useSchoolPreferenceData } from './useSchoolPreferenceData';

const Schools = () => {
  const { editMode, setEditMode, status, setStatus, selectedGroup, deleteOne, deleteGroup, queries, onRefresh, onAdd } =
    useSchoolPreferenceData();
  return (
    <ListPage
      top={
        <EditableListTop
          title={t('schoolPreferences')}
          editTitle={t('editSchoolPreferences')}
          options={schoolStatusArray}
          value={status}
          onChange={setStatus}
          editMode={editMode}
          setEditMode={setEditMode}
          onAdd={onAdd}
        />
      }
    >
      <SchoolList
        queries={queries}
        sections={selectedGroup}
        action={editMode ? 'remove' : undefined}
        onSchoolPress={({ orgUserId, orgId }, locationId) => deleteOne(orgUserId, orgId, locationId)}
        onGroupPress={({ orgUserId, orgId, id }) => deleteGroup(orgUserId, orgId, id)}
        emptyText={t(status === SchoolStatus.Favorites ? 'No Favorite Schools' : 'No Hidden Schools')}
        question={status}
        onRefresh={onRefresh}
      />
    </ListPage>
  );
};

/** The schools that a substitute favours or hides. */
export const SchoolPreferencesScreen = isIos ? renderOnlyWhenFocused(Schools) : Schools;
