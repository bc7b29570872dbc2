/*
 * Shows the favourite or the hidden schools under two tabs, with buttons to edit the list and to
 * add to it. State and actions come from `useSchoolPreferenceData`; this component only lays them
 * out. Edit mode brings out both the add button and the remove buttons in the rows, and the chosen
 * tab decides which text an empty list shows.
 */
import { StyleSheet, View } from 'react-native';
import { SchoolStatus, schoolStatusArray } from '#/core/constants/interface';
import { t } from '#/core/text';
import { TabSelector } from '#/ui/android/TabSelector';
import { ListPage } from '#/ui/page/ListPage';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { WINDOW_WIDTH } from '#/ui/theme/sizes';
import { SchoolList } from '../SchoolList';
import { useSchoolPreferenceData } from './useSchoolPreferenceData';

/** The schools that a substitute favours or hides. */
export const SchoolPreferencesScreen = () => {
  const { editMode, setEditMode, status, setStatus, selectedGroup, deleteOne, deleteGroup, queries, onRefresh, onAdd } =
    useSchoolPreferenceData();
  // The rows pass on their group's membership and organisation, so a removal does not depend on a
  // chosen district. No `preferenceId` is given, as removing sets no mark, and the change keys are
  // built without one. The status serves as the question, so that another tab begins at the top of
  // its list.
  return (
    <ListPage
      top={
        <View style={styles.band}>
          <TabSelector
            options={schoolStatusArray}
            onChange={setStatus}
            optionTextStyle={styles.tab}
            customStyles={styles.tabs}
            tabCustomWidth={TAB_WIDTH}
          />
          {editMode && <IconButton label={t('add')} name="add-circle" onPress={onAdd} />}
          <IconButton label={t(editMode ? 'doneEditing' : 'edit')} name="edit" onPress={() => setEditMode(!editMode)} />
        </View>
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

type ButtonProps = { label: string; name: 'add-circle' | 'edit'; onPress: () => void };

/**
 * The icon has no text, so the label is what a screen reader has to go by.
 */
const IconButton = ({ label, name, onPress }: ButtonProps) => (
  <Touchable accessibilityLabel={label} accessibilityRole="button" isIcon onPress={onPress} style={styles.button}>
    <MaterialIcon set={MATERIAL_ICON_SET} name={name} color={colors.white} size={getResponsiveValue(24)} />
  </Touchable>
);

/**
 * A quarter of the window for each of the two tabs: at a width of 400 a tab takes 100 and the pair
 * 200, which leaves the other half to the buttons.
 */
const TAB_WIDTH = WINDOW_WIDTH / 4;

/**
 * The automatic right margin of `tabs` takes up the free space in the band and so pushes the
 * buttons to its right end.
 */
const styles = StyleSheet.create({
  band: { flexDirection: 'row', alignItems: 'center', backgroundColor: colors.deepBlue },
  tabs: { width: 2 * TAB_WIDTH, marginRight: 'auto' },
  tab: { textTransform: 'uppercase' },
  button: {
    width: getResponsiveValue(48),
    height: getResponsiveValue(48),
    alignItems: 'center',
    justifyContent: 'center',
  },
});
