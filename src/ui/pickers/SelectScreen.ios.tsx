import { FlashList } from '@shopify/flash-list';
import { HeaderTextButton } from '../page/HeaderTextButton';
import { PageFrame } from '../page/PageFrame';
import { hasAnswer, QueryContent } from '../page/QueryContent';
import { FormSelectable } from './FormSelectable';
import { type SelectScreenProps, selectAllControl } from './selectScreenProps';

/** A page on which any number of rows are ticked. `SelectIds` also does the ticking. */
export const SelectScreen = <Id extends string | number>({
  title,
  items,
  query = [],
  selected,
  onItemPress,
  onBackPress,
  ...all
}: SelectScreenProps<Id>) => {
  const chosen = new Set(selected);
  return (
    <PageFrame
      title={title}
      scrolls={false}
      onBack={onBackPress}
      headerRight={hasAnswer(query) && <HeaderTextButton {...selectAllControl(all)} />}
    >
      <QueryContent query={query}>
        {() => (
          <FlashList
            data={items}
            keyExtractor={({ id }) => String(id)}
            renderItem={({ item: { id, name } }) => (
              <FormSelectable label={name} selected={chosen.has(id)} onPress={() => onItemPress(id)} />
            )}
          />
        )}
      </QueryContent>
    </PageFrame>
  );
};
