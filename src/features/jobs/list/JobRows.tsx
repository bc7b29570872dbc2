import { type ReactElement, useEffect, useRef } from 'react';
import { FlatList, RefreshControl, StyleSheet } from 'react-native';
import { t } from '#/core/text';
import { EmptyList } from '#/ui/EmptyList';
import { LoadFailed } from '#/ui/LoadFailed';
import { PageLoading } from '#/ui/PageLoading';
import type { Job } from './findJobs';
import type { useGetList } from './useGetList';

type Props = ReturnType<typeof useGetList>['rows'] & { renderItem: (row: { item: Job }) => ReactElement };

/**
 * The rows of the available jobs, or what stands in their place. FlashList would crash here: it can't be drawn in the
 * background while somebody types.
 */
export const JobRows = ({ text, filteredJobList, isLoading, hasFailed, refresh, onRefresh, renderItem }: Props) => {
  const list = useRef<FlatList<Job>>(null);
  // However far one had scrolled, what a search finds begins at the top.
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is the change that counts
  useEffect(() => list.current?.scrollToOffset({ offset: 0, animated: false }), [text]);
  return (
    <FlatList
      ref={list}
      data={filteredJobList}
      keyExtractor={({ vacancy }) => vacancy.id}
      renderItem={renderItem}
      ListEmptyComponent={
        isLoading ? (
          <PageLoading />
        ) : hasFailed ? (
          <LoadFailed onRetry={onRefresh} />
        ) : (
          <EmptyList title={t('No assignments available')} />
        )
      }
      refreshControl={<RefreshControl refreshing={refresh} onRefresh={onRefresh} />}
      // A screenful, then a few at a time and not far ahead: there may be thousands.
      initialNumToRender={6}
      maxToRenderPerBatch={2}
      windowSize={5}
      keyboardDismissMode="on-drag"
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={styles.rows}
    />
  );
};

const styles = StyleSheet.create({ rows: { flexGrow: 1 } });
