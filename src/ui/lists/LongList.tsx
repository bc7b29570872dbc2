import { type ReactElement, useEffect, useMemo, useRef, useState } from 'react';
import { FlatList, type FlatListProps, StyleSheet, View, type ViewStyle } from 'react-native';
import { EmptyList } from '../page/EmptyList';
import { usePageEnd } from '../page/usePageEnd';
import { createListPlace, type ListPlace } from './listPlace';
import { closeSwipedRow } from './SwipeRow';
import { usePullToRefresh } from './usePullToRefresh';

type Props<Row> = Pick<
  FlatListProps<Row>,
  'onEndReached' | 'onEndReachedThreshold' | 'ListEmptyComponent' | 'ListFooterComponent' | 'windowSize'
> & {
  rows: readonly Row[];
  keyExtractor: (row: Row) => string;
  renderItem: (row: Row) => ReactElement;
  /** Stands there when there are no rows. */
  emptyText?: string;
  /** Pulled down, the list asks for fresh rows. */
  onRefresh?: () => Promise<unknown>;
  /** The search and filters that the rows answer to: for new ones the list begins at its top again. */
  question?: string;
  /** For a list that is left and comes back: it begins where it was. */
  place?: ListPlace;
  /** Stands above the rows and leaves with them. */
  header?: ReactElement;
};

/** A list of any length: only the rows around those in sight exist. With letters at its edge it is a `LetterList`. */
export const LongList = <Row,>({
  rows,
  keyExtractor,
  renderItem,
  emptyText,
  onRefresh,
  question,
  place,
  header,
  onEndReached,
  ...listProps
}: Props<Row>) => {
  const list = useRef<FlatList<Row>>(null);
  const [ownPlace] = useState(createListPlace);
  const { heights, find, leave } = place ?? ownPlace;
  const [headerHeight, setHeaderHeight] = useState(0);
  const sight = useRef({ top: 0, height: 0, content: 0 });
  // Within a screenful: the last rows may turn out higher than they were thought to be.
  const isNearEnd = () => {
    const { top, height, content } = sight.current;
    return height > 0 && content - height - top < height;
  };
  const onHeight = (row: Row, height: number) => {
    heights.measured(keyExtractor(row), height);
    // After a quick swipe the last row comes when FlatList no longer looks for the end: it does so while one scrolls.
    if (row === rows.at(-1) && isNearEnd()) onEndReached?.({ distanceFromEnd: 0 });
  };
  const keys = useMemo(() => rows.map(keyExtractor), [rows, keyExtractor]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is the change that counts
  useEffect(() => list.current?.scrollToOffset({ offset: find(question), animated: false }), [question]);
  return (
    // FlashList would crash here: it can't be drawn in the background while somebody types.
    <FlatList
      ref={list}
      data={rows}
      keyExtractor={keyExtractor}
      getItemLayout={(_, index) => {
        const { offset, ...row } = heights.find(keys, index);
        return { ...row, offset: headerHeight + offset };
      }}
      renderItem={({ item }) => <Cell row={item} draw={renderItem} onHeight={onHeight} />}
      ListEmptyComponent={<EmptyList title={emptyText} />}
      ListHeaderComponent={
        header && <View onLayout={({ nativeEvent }) => setHeaderHeight(nativeEvent.layout.height)}>{header}</View>
      }
      refreshControl={usePullToRefresh(onRefresh)}
      onLayout={({ nativeEvent }) => {
        sight.current.height = nativeEvent.layout.height;
      }}
      onContentSizeChange={(_, height) => {
        sight.current.content = height;
      }}
      onScroll={({ nativeEvent }) => {
        closeSwipedRow();
        leave(nativeEvent.contentOffset.y);
        sight.current.top = nativeEvent.contentOffset.y;
      }}
      onEndReached={onEndReached}
      ListFooterComponentStyle={styles.footer}
      // A screenful, then a few at a time and not far ahead: there may be thousands.
      initialNumToRender={6}
      maxToRenderPerBatch={2}
      windowSize={5}
      keyboardDismissMode="on-drag"
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={[styles.rows, { paddingBottom: usePageEnd() }]}
      style={styles.list}
      {...listProps}
    />
  );
};

type CellProps<Row> = {
  row: Row;
  draw: (row: Row) => ReactElement;
  onHeight: (row: Row, height: number) => void;
};

/** A component of its own, as FlatList asks for all rows anew whenever a few more come into sight. */
const Cell = <Row,>({ row, draw, onHeight }: CellProps<Row>) => (
  <View onLayout={({ nativeEvent }) => onHeight(row, nativeEvent.layout.height)}>{draw(row)}</View>
);

const styles = StyleSheet.create({
  list: { flex: 1 },
  rows: { flexGrow: 1 },
  // A browser would hold on to the footer, and so take people past the rows that come before it.
  footer: { overflowAnchor: 'none' } as ViewStyle,
});
