import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import { type ReactElement, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { usePageEnd } from '../page/usePageEnd';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '../theme/sizes';
import { LetterStrip } from './LetterStrip';

type Row<Item> = { letter: string; item?: Item };

type Props<Item> = Pick<
  FlashListProps<Row<Item>>,
  'ListEmptyComponent' | 'ListFooterComponent' | 'ListHeaderComponent' | 'onEndReached' | 'onEndReachedThreshold'
> & {
  sections: readonly { title: string; data: readonly Item[] }[];
  renderItem: (item: Item) => ReactElement;
  keyExtractor: (item: Item) => string;
  /** The search and filters that the rows answer to: for new ones the list begins at its top again. */
  question?: string;
};

/** A list in sections by letter, with a strip of the letters at its right edge. */
export const LetterList = <Item,>({ sections, renderItem, keyExtractor, question, ...listProps }: Props<Item>) => {
  const list = useRef<FlashListRef<Row<Item>>>(null);
  // FlashList crashes when fewer rows are drawn in the background, as for a deferred search: it gets them afterwards.
  const [shown, setShown] = useState(sections);
  useLayoutEffect(() => setShown(sections), [sections]);
  // Only once somebody has moved: at the top it would hide what a wider search finds above the first row.
  const [keepsPlace, setKeepsPlace] = useState(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is the change that counts
  useLayoutEffect(() => {
    setKeepsPlace(false);
    list.current?.scrollToOffset({ offset: 0, animated: false });
  }, [question]);
  const rows = shown.flatMap(({ title, data }): Row<Item>[] => [
    { letter: title },
    ...data.map((item) => ({ letter: title, item })),
  ]);
  const goTo = (title: string) => {
    const index = rows.findIndex(({ letter }) => letter === title);
    setKeepsPlace(true);
    void list.current?.scrollToIndex({ index, animated: false });
  };
  return (
    <View style={styles.list}>
      <FlashList
        ref={list}
        data={rows}
        getItemType={({ item }) => (item === undefined ? 'letter' : 'item')}
        keyExtractor={({ letter, item }) => (item === undefined ? `letter ${letter}` : keyExtractor(item))}
        renderItem={({ item: { letter, item } }) =>
          item === undefined ? (
            <Text role="heading" style={styles.letter}>
              {letter}
            </Text>
          ) : (
            renderItem(item)
          )
        }
        maintainVisibleContentPosition={{ disabled: !keepsPlace }}
        onScrollBeginDrag={() => setKeepsPlace(true)}
        keyboardDismissMode="on-drag"
        contentContainerStyle={{ paddingBottom: usePageEnd() }}
        keyboardShouldPersistTaps="handled"
        {...listProps}
      />
      {shown.length > 1 && <LetterStrip letters={shown.map(({ title }) => title)} onChoose={goTo} />}
    </View>
  );
};

const styles = StyleSheet.create({
  list: { flex: 1 },
  letter: {
    paddingVertical: getResponsiveValue(4),
    paddingHorizontal: SIDE_PADDING_IOS,
    fontSize: getResponsiveValue(15),
    fontWeight: '600',
    color: colors.black,
    backgroundColor: colors.grey6,
  },
});
