/*
 * Lists the items with a check box each, below a row that selects or deselects all of them. The
 * owner keeps the selection: it comes in as `selected` and passes through `Ticks`, where each row
 * looks up its own id, while presses go back up with that id. `QueryContent` stands around both
 * the top row and the list.
 */
import { FlashList } from '@shopify/flash-list';
import { StyleSheet, Text } from 'react-native';
import { PageFrame } from '../page/PageFrame';
import { QueryContent } from '../page/QueryContent';
import { usePageEnd } from '../page/usePageEnd';
import { Touchable } from '../Touchable';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '../theme/MaterialIcon';
import { SIDE_PADDING_ANDROID } from '../theme/sizes';
import { type SelectScreenProps, selectAllControl } from './selectScreenProps';
import { type TickProps, Ticks, useIsTicked, useTick } from './ticks';

/** A page on which any number of rows are ticked. `tickIds` does the ticking. */
export const SelectScreen = <Id extends string | number>({
  title,
  items,
  query = [],
  selected,
  onItemPress,
  ...all
}: SelectScreenProps<Id>) => {
  // Label and handler come as a pair, so the row can't say one thing and do the other: with
  // everything selected it reads "Deselect All" and calls `onDeselectAll`.
  const { label, onPress } = selectAllControl(all);
  // One handler serves all rows, as each passes its own id.
  const tick = useTick(onItemPress);
  // Goes into the list's content, so that the space comes after the last row and scrolls with it.
  const paddingBottom = usePageEnd();
  // Here, and not where it stands, it remains the same when something is ticked.
  const rows = (
    <FlashList
      data={items}
      contentContainerStyle={{ paddingBottom }}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => <Row {...item} onPress={tick} />}
    />
  );
  // Without `selected` the set is empty and nothing is ticked. A set compares strictly: the number
  // 1 doesn't tick an item whose id is the string "1".
  return (
    <Ticks value={new Set<string | number>(selected)}>
      <PageFrame title={title} scrolls={false}>
        <QueryContent query={query}>
          {() => (
            <>
              <Touchable accessibilityRole="button" onPress={() => onPress()} style={styles.row}>
                <MaterialIcon
                  set={MATERIAL_ICON_SET}
                  name={all.isAllSelected ? 'indeterminate-check-box' : 'add-box'}
                  color={colors.red}
                  size={ICON_SIZE}
                />
                <Text style={[styles.name, styles.allLabel]}>{label}</Text>
              </Touchable>
              {rows}
            </>
          )}
        </QueryContent>
      </PageFrame>
    </Ticks>
  );
};

/**
 * Gets no tick from `renderItem`, which passes only the item and the handler; it asks for its own
 * by id.
 */
const Row = <Id extends string | number>({ id, name, onPress }: TickProps<Id>) => {
  const isTicked = useIsTicked(id);
  return (
    <Touchable accessibilityRole="checkbox" aria-checked={isTicked} onPress={() => onPress(id)} style={styles.row}>
      <MaterialIcon
        set={MATERIAL_ICON_SET}
        name={isTicked ? 'check-box' : 'check-box-outline-blank'}
        color={isTicked ? colors.red : colors.deepBlue}
        size={ICON_SIZE}
      />
      <Text style={styles.name}>{name}</Text>
    </Touchable>
  );
};

/**
 * The top row and the items' rows share this size, which keeps their names in line. It is read
 * only when they render, so it may stand below them.
 */
const ICON_SIZE = 25;

const styles = StyleSheet.create({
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
