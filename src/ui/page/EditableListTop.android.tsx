/*
 * Draws one band with the tabs at the left and the edit button at the right, joined by an add
 * button while editing. It keeps no state: `editMode` belongs to the owner, and a press hands the
 * opposite value to `setEditMode`.
 */
import { StyleSheet, View } from 'react-native';
import { t } from '#/core/text';
import { TabSelector } from '../android/TabSelector';
import { Touchable } from '../Touchable';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '../theme/MaterialIcon';
import { WINDOW_WIDTH } from '../theme/sizes';
import type { EditableListTopProps } from './editableListTopProps';

/** The top of a `ListPage` with several lists, which can be edited and added to. The page's header has the title. */
export const EditableListTop = <Value,>({
  options,
  onChange,
  editMode,
  setEditMode,
  onAdd,
}: EditableListTopProps<Value>) => (
  <View style={styles.band}>
    <TabSelector
      options={options}
      onChange={onChange}
      optionTextStyle={styles.tab}
      customStyles={styles.tabs}
      tabCustomWidth={TAB_WIDTH}
    />
    <IconButton label={t(editMode ? 'doneEditing' : 'edit')} name="edit" onPress={() => setEditMode(!editMode)} />
    {editMode && <IconButton label={t('add')} name="add-circle" onPress={onAdd} />}
  </View>
);

type ButtonProps = { label: string; name: 'add-circle' | 'edit'; onPress: () => void };

/**
 * The icon for editing is the same in both modes, so the label is what tells a screen reader
 * whether a press starts or ends it.
 */
const IconButton = ({ label, name, onPress }: ButtonProps) => (
  <Touchable accessibilityLabel={label} accessibilityRole="button" isIcon onPress={onPress} style={styles.button}>
    <MaterialIcon set={MATERIAL_ICON_SET} name={name} color={colors.white} size={getResponsiveValue(24)} />
  </Touchable>
);

/**
 * Two tabs fill half the window: at a width of 360, 90 each. This must stay above `styles`, which
 * reads it as the module loads.
 */
const TAB_WIDTH = WINDOW_WIDTH / 4;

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
