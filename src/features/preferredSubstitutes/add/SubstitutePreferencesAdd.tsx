/*
 * Shows a search field over a list of substitutes, each with a button that adds them to the
 * favorites. The typed text goes to useAddFavorites, which returns the rows, the state of the
 * search and the function for the next page. The two platforms differ only in what stands above
 * the list. Loading, failure and an empty result appear inside the list, so that it stays mounted
 * throughout.
 */
import { ActivityIndicator, StyleSheet } from 'react-native';
import { isIos } from '#/core/platform';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { t } from '#/core/text';
import { PageSearch } from '#/ui/forms/PageSearch';
import { AddHeader } from '#/ui/ios/AddHeader';
import { LongList } from '#/ui/lists/LongList';
import { ListPage, ListTop } from '#/ui/page/ListPage';
import { LoadFailed } from '#/ui/page/LoadFailed';
import { PageLoading } from '#/ui/page/PageLoading';
import { QueryContent } from '#/ui/page/QueryContent';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SubstituteRow } from '../SubstituteRow';
import { Search } from './Search';
import { type Substitute, useAddFavorites } from './useAddFavorites';

/** Finds substitutes by name and adds them to the employee's favorites. */
export const SubstitutePreferencesAdd = () => {
  // Only the iOS header uses it. The Android look has no button for it here.
  const { goBack } = useTypedNavigation();
  const { text, setSearchString, loading, queries, substitutes, failure, onRetry, onAddFavourite, ...more } =
    useAddFavorites();
  // The list may call loadMore at any time, as the hook ignores calls that come too early. After
  // the first page of 100 it moves on to offset 100, and a second call does nothing until that
  // page has arrived.
  const { hasMoreData, loadMore, question } = more;
  // Without rows the empty component speaks: loading first, then a failure or the text for no
  // results. With rows the footer takes over. There a failure has to be tested before hasMoreData,
  // which still holds true from the last page that came, so the spinner would otherwise hide the
  // retry.
  return (
    <ListPage
      top={
        isIos ? (
          <>
            <AddHeader title={t('Substitute Preferences')} caption={t('addToFavourites')} onDone={goBack} />
            <PageSearch placeholder={t('Search for substitute')} value={text} onSearchChange={setSearchString} />
          </>
        ) : (
          <Search value={text} onChange={setSearchString} />
        )
      }
    >
      {/* Always there: on a small phone it holds the field in which one types. */}
      <LongList
        header={<ListTop />}
        rows={substitutes}
        keyExtractor={getId}
        renderItem={(substitute) => (
          <SubstituteRow person={substitute} action="add" onPress={() => onAddFavourite(substitute.id)} />
        )}
        question={question}
        onEndReached={loadMore}
        ListEmptyComponent={
          loading ? (
            <PageLoading />
          ) : (
            <QueryContent query={queries} emptyText={t('No substitutes found')}>
              {() => null}
            </QueryContent>
          )
        }
        ListFooterComponent={
          substitutes.length === 0 ? undefined : failure ? (
            <LoadFailed error={failure} onRetry={onRetry} />
          ) : hasMoreData ? (
            <ActivityIndicator
              accessibilityLabel={t('Loading')}
              accessibilityRole="progressbar"
              size="large"
              color={colors.red}
              style={styles.more}
            />
          ) : undefined
        }
      />
    </ListPage>
  );
};

/**
 * The ids can serve as keys because the hook keeps one row for each id, even if two pages contain
 * the same substitute.
 */
const getId = ({ id }: Substitute) => id;

const styles = StyleSheet.create({ more: { paddingVertical: getResponsiveValue(16) } });
