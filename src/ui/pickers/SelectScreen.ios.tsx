/*
 * Shows the items as a list of rows with check marks, and puts the control for all of them in the
 * page's header. The owner keeps the selection: it comes in as `selected`, passes through `Ticks`
 * to the rows, and each press goes back with the row's id.
 */
import { FlashList } from '@shopify/flash-list';
import { HeaderTextButton } from '../page/HeaderTextButton';
import { PageFrame } from '../page/PageFrame';
import { hasAnswer, QueryContent } from '../page/QueryContent';
import { FormSelectable } from './FormSelectable';
import { type SelectScreenProps, selectAllControl } from './selectScreenProps';
import { type TickProps, Ticks, useIsTicked, useTick } from './ticks';

/** A page on which any number of rows are ticked. `tickIds` does the ticking. */
export const SelectScreen = <Id extends string | number>({
  title,
  items,
  query = [],
  selected,
  onItemPress,
  onBackPress,
  ...all
}: SelectScreenProps<Id>) => {
  const tick = useTick(onItemPress);
  // The header gets its button only when `hasAnswer` holds for the query.
  return (
    <PageFrame
      title={title}
      scrolls={false}
      onBack={onBackPress}
      headerRight={hasAnswer(query) && <HeaderTextButton {...selectAllControl(all)} />}
    >
      <Ticks value={new Set<string | number>(selected)}>
        <QueryContent query={query}>
          {() => (
            <FlashList
              data={items}
              keyExtractor={({ id }) => String(id)}
              renderItem={({ item }) => <Row {...item} onPress={tick} />}
            />
          )}
        </QueryContent>
      </Ticks>
    </PageFrame>
  );
};

/**
 * Each row looks up its own tick, since `renderItem` passes only the item and the handler.
 */
const Row = <Id extends string | number>({ id, name, onPress }: TickProps<Id>) => (
  <FormSelectable label={name} selected={useIsTicked(id)} onPress={() => onPress(id)} />
);
