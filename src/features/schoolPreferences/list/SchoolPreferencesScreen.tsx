/*
 * Draws the page of marked schools with EditableListTop above a SchoolList. Status and edit mode
 * live in useSchoolPreferenceData, so the top and the list below it change together. A press on a
 * school or group takes its mark away through the hook, while adding opens another route.
 */
import { isIos } from '#/core/platform';
import { SCHOOL_PREFERENCES_ADD } from '#/core/routes/routeNames';
import { t } from '#/core/text';
import { EditableListTop } from '#/ui/page/EditableListTop';
import { ListPage } from '#/ui/page/ListPage';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { SchoolStatus, schoolStatusArray } from '../districts';
import { SchoolList } from '../SchoolList';
import { useSchoolPreferenceData } from './useSchoolPreferenceData';

const Schools = () => {
  // What isn't named here stays together in answer, of which the list needs the queries and
  // onRefresh.
  const { editMode, setEditMode, status, setStatus, navigation, selectedGroup, deleteOne, deleteGroup, ...answer } =
    useSchoolPreferenceData();
  // The add route gets the status now shown: from the list of favourites, chosen schools are to
  // become favourites.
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
          onAdd={() => navigation.navigate(SCHOOL_PREFERENCES_ADD, { status })}
        />
      }
    >
      <SchoolList
        queries={answer.queries}
        sections={selectedGroup}
        action={editMode ? 'remove' : undefined}
        onSchoolPress={({ orgUserId, orgId }, locationId) => deleteOne(orgUserId, orgId, locationId)}
        onGroupPress={({ orgUserId, orgId, id }) => deleteGroup(orgUserId, orgId, id)}
        emptyText={t(status === SchoolStatus.Favorites ? 'No Favorite Schools' : 'No Hidden Schools')}
        question={status}
        onRefresh={answer.onRefresh}
      />
    </ListPage>
  );
};

/** The schools that a substitute favours or hides. */
export const SchoolPreferencesScreen = isIos ? renderOnlyWhenFocused(Schools) : Schools;
