/*
 * Stacks a header row, the title and the switch between the lists, all following the owner's
 * `editMode`. Outside edit mode an empty `View` stands in for the add button, so the row has two
 * children either way. Props not named here go on to `SectionsToggle`.
 */
import { StyleSheet, View } from 'react-native';
import { t } from '#/core/text';
import { HeaderRow } from '../ios/HeaderRow';
import { PageTitle } from '../ios/PageTitle';
import { SectionsToggle } from '../ios/SectionsToggle';
import type { EditableListTopProps } from './editableListTopProps';
import { HeaderTextButton } from './HeaderTextButton';

/** The top of a `ListPage` with several lists, which can be edited and added to. */
export const EditableListTop = <Value,>({
  title,
  editTitle,
  editMode,
  setEditMode,
  onAdd,
  ...toggle
}: EditableListTopProps<Value>) => (
  <>
    <HeaderRow>
      {editMode ? <HeaderTextButton label={t('add')} onPress={onAdd} /> : <View />}
      <HeaderTextButton label={t(editMode ? 'doneEditing' : 'edit')} onPress={() => setEditMode(!editMode)} />
    </HeaderRow>
    <PageTitle title={editMode ? editTitle : title} />
    <View style={styles.toggle}>
      <SectionsToggle {...toggle} />
    </View>
  </>
);

const styles = StyleSheet.create({ toggle: { margin: 16 } });
