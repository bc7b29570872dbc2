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

/** A page on which any number of rows are ticked. `SelectIds` also does the ticking. */
export const SelectScreen = <Id extends string | number>({
  title,
  items,
  query = [],
  selected,
  onItemPress,
  ...all
}: SelectScreenProps<Id>) => {
  const { label, onPress } = selectAllControl(all);
  const chosen = new Set(selected);
  const paddingBottom = usePageEnd();
  return (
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
            <FlashList
              data={items}
              contentContainerStyle={{ paddingBottom }}
              keyExtractor={({ id }) => String(id)}
              renderItem={({ item: { id, name } }) => (
                <Row name={name} selected={chosen.has(id)} onPress={() => onItemPress(id)} />
              )}
            />
          </>
        )}
      </QueryContent>
    </PageFrame>
  );
};

const Row = ({ name, selected, onPress }: { name: string; selected: boolean; onPress: () => void }) => (
  <Touchable accessibilityRole="checkbox" aria-checked={selected} onPress={() => onPress()} style={styles.row}>
    <MaterialIcon
      set={MATERIAL_ICON_SET}
      name={selected ? 'check-box' : 'check-box-outline-blank'}
      color={selected ? colors.red : colors.deepBlue}
      size={ICON_SIZE}
    />
    <Text style={styles.name}>{name}</Text>
  </Touchable>
);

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
