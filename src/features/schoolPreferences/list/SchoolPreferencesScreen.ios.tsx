/*
 * Draws the iOS page of marked schools from the state that useSchoolPreferenceData holds. The
 * toggle of statuses picks which marks are listed, and edit mode swaps the title, the header
 * buttons and what SchoolList offers on its rows. Presses in the list come back with the ids of
 * the district and of the school or group, and go on to deleteOne or deleteGroup, which take the
 * mark away.
 */
import { StyleSheet, View } from 'react-native';
import { SchoolStatus, schoolStatusArray } from '#/core/constants/interface';
import { t } from '#/core/text';
import { PageTitle } from '#/ui/ios/PageTitle';
import { SectionsToggle } from '#/ui/ios/SectionsToggle';
import { HeaderTextButton } from '#/ui/page/HeaderTextButton';
import { ListPage } from '#/ui/page/ListPage';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { headerRow } from '../headerRow';
import { SchoolList } from '../SchoolList';
import { useSchoolPreferenceData } from './useSchoolPreferenceData';

/** The schools that a substitute favours or hides. */
export const SchoolPreferencesScreen = renderOnlyWhenFocused(() => {
  const { editMode, setEditMode, status, setStatus, selectedGroup, deleteOne, deleteGroup, queries, onRefresh, onAdd } =
    useSchoolPreferenceData();
  // The empty View keeps two children in the header row outside edit mode, so the edit button
  // stays the second one.
  return (
    <ListPage
      top={
        <>
          <View style={headerRow}>
            {editMode ? <HeaderTextButton label={t('add')} onPress={onAdd} /> : <View />}
            <HeaderTextButton label={t(editMode ? 'doneEditing' : 'edit')} onPress={() => setEditMode(!editMode)} />
          </View>
          <PageTitle title={t(editMode ? 'editSchoolPreferences' : 'schoolPreferences')} />
          <View style={styles.toggle}>
            <SectionsToggle options={schoolStatusArray} value={status} onChange={setStatus} />
          </View>
        </>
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
});

const styles = StyleSheet.create({ toggle: { margin: 16 } });
