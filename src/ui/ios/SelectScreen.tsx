/*
 * Shows a full screen for ticking items in a long list, with back and select-all controls above
 * the title. The ticks belong to the caller: a press reports an id and the new selection comes
 * back through props.
 */
import { FlashList } from '@shopify/flash-list';
import { StyleSheet, View } from 'react-native';
import { ScreenWrapper } from '../ScreenWrapper';
import { AdminHomeFiltersSelectAll } from '../selection/AdminHomeFiltersSelectAll';
import { FormSelectable } from '../selection/FormSelectable';
import { type SelectScreenProps, selectAllControl } from '../selection/selectScreenProps';
import { SIDE_PADDING_IOS } from '../theme/sizes';
import { PageTitle } from './PageTitle';

export const SelectScreen = <Id extends string | number>({
  title,
  items,
  selected,
  onItemPress,
  onBackPress,
  ...all
}: SelectScreenProps<Id>) => {
  // The props not named above go to selectAllControl, which turns them into the label and action
  // of the header's control.
  const { label, onPress } = selectAllControl(all);
  // A set lets each row look up its tick directly instead of searching the array, which matters
  // with hundreds of rows.
  const chosen = new Set(selected);
  return (
    <ScreenWrapper>
      <AdminHomeFiltersSelectAll label={label} onSelectAllPress={onPress} onBackPress={onBackPress} />
      <PageTitle title={title} />
      <View style={styles.list}>
        <FlashList
          data={items}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item: { id, name } }) => (
            <FormSelectable label={name} selected={chosen.has(id)} onPress={() => onItemPress(id)} />
          )}
          contentContainerStyle={styles.rows}
        />
      </View>
    </ScreenWrapper>
  );
};

/**
 * The flexible box gives FlashList the bounded height it needs. The top padding belongs to the
 * content and scrolls away with it.
 */
const styles = StyleSheet.create({
  list: { flex: 1 },
  rows: { paddingTop: SIDE_PADDING_IOS },
});
