/*
 * Puts together the iOS page of people, with the rows from usePeople grouped into sections by
 * letter. The header above the list reads and sets the search text, status and role, which live in
 * that same hook.
 */
import { useMemo } from 'react';
import { groupByLetter } from '#/ui/lists/groupByLetter';
import { LetterList } from '#/ui/lists/LetterList';
import { ListPage, ListTop } from '#/ui/page/ListPage';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { PeopleEnd } from './PeopleEnd';
import { PeopleHeader } from './PeopleHeader';
import { PeopleState } from './PeopleState';
import { PersonItem } from './PersonItem';
import { useOpenPerson } from './useOpenPerson';
import { usePeople } from './usePeople';

/** Everybody in the organisation, by the first letter of their last names. */
export const AdminPeople = renderOnlyWhenFocused(() => {
  // What is left over in filters are the three values and their setters.
  const { people, query, hasMoreData, loadMore, question, ...filters } = usePeople();
  const openPerson = useOpenPerson();
  // Grouping is repeated only when people is another array. Its useMemo is called within the JSX,
  // so an early return before this point would break React's rule that hooks run in the same
  // order.
  return (
    <ListPage
      top={
        <PeopleHeader
          searchText={filters.text}
          onSearchChange={filters.setText}
          selectedFilter={filters.status}
          onFilterChange={filters.setStatus}
          roleFilter={filters.role}
          onRoleChange={filters.setRole}
        />
      }
    >
      <LetterList
        sections={useMemo(() => groupByLetter(people), [people])}
        keyExtractor={({ id }) => id}
        renderItem={(person) => <PersonItem person={person} onPress={openPerson} />}
        question={question}
        onEndReached={loadMore}
        onEndReachedThreshold={0}
        ListHeaderComponent={<ListTop />}
        ListEmptyComponent={<PeopleState query={query} />}
        ListFooterComponent={<PeopleEnd query={query} hasMoreData={hasMoreData} />}
      />
    </ListPage>
  );
});
