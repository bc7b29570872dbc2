/*
 * Shows a page of checkable rows, with a row above them that acts on the whole selection. Nothing
 * is remembered here: the ticks follow from `selected`, and a press passes the id to
 * `onItemPress`, so a tick changes only once the caller hands down a new selection.
 */
import { FlashList } from '@shopify/flash-list';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type SelectScreenProps, selectAllControl } from '../selection/selectScreenProps';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '../theme/MaterialIcon';
import { SIDE_PADDING_ANDROID } from '../theme/sizes';
import { PageHeader } from './PageHeader';

export const SelectScreen = <Id extends string | number>({
  title,
  items,
  selected,
  onItemPress,
  ...all
}: SelectScreenProps<Id>) => {
  // `all` holds the props that aren't taken out by name above, so a prop added to
  // `SelectScreenProps` ends up in it as well. Its `isAllSelected` also chooses the icon of the
  // top row.
  const { label, onPress } = selectAllControl(all);
  // A set spares each row a search through the whole selection.
  const chosen = new Set(selected);
  return (
    <View style={styles.screen}>
      <PageHeader title={title} />
      <TouchableOpacity accessibilityRole="button" onPress={() => onPress()} style={styles.row}>
        <MaterialIcon
          set={MATERIAL_ICON_SET}
          name={all.isAllSelected ? 'indeterminate-check-box' : 'add-box'}
          color={colors.red}
          size={ICON_SIZE}
        />
        <Text style={[styles.name, styles.allLabel]}>{label}</Text>
      </TouchableOpacity>
      <View style={styles.screen}>
        <FlashList
          data={items}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item: { id, name } }) => (
            <Row name={name} selected={chosen.has(id)} onPress={() => onItemPress(id)} />
          )}
        />
      </View>
    </View>
  );
};

/**
 * Read out as a checkbox, while the row for all is a plain button. The wrapped `onPress` keeps the
 * press event from the handler.
 */
const Row = ({ name, selected, onPress }: { name: string; selected: boolean; onPress: () => void }) => (
  <TouchableOpacity accessibilityRole="checkbox" aria-checked={selected} onPress={() => onPress()} style={styles.row}>
    <MaterialIcon
      set={MATERIAL_ICON_SET}
      name={selected ? 'check-box' : 'check-box-outline-blank'}
      color={selected ? colors.red : colors.deepBlue}
      size={ICON_SIZE}
    />
    <Text style={styles.name}>{name}</Text>
  </TouchableOpacity>
);

/**
 * Can stand below the components that use it, as they read it only when they render.
 */
const ICON_SIZE = 25;

/**
 * `screen` serves twice: for the page, and for the box around the list, which thereby gets the
 * height that the header and the top row leave.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  row: {
    minHeight: getResponsiveValue(56),
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: SIDE_PADDING_ANDROID,
    paddingVertical: getResponsiveValue(8),
    borderBottomWidth: 0.5,
    borderBottomColor: colors.grey3,
  },
  name: { flexShrink: 1, marginLeft: 20, fontSize: getResponsiveValue(17), color: colors.black },
  allLabel: { fontWeight: 'bold' },
});
