/*
 * Puts together the Android page of people: tabs for the role, the status band and the search
 * above one long list. The state of the filters and the loaded rows come from usePeople; each
 * control writes to it through a setter, and the list asks it for more rows near its end. The same
 * query feeds both the empty state and the footer.
 */
import { useSelectedOrgId } from '#/core/access/useCanDo';
import type { OrgUserRole } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { TabSelector } from '#/ui/android/TabSelector';
import { PageSearch } from '#/ui/forms/PageSearch';
import { LongList } from '#/ui/lists/LongList';
import { ListPage, ListTop } from '#/ui/page/ListPage';
import type { PersonRow } from '../routeParams';
import { ActiveFilter } from './ActiveFilter';
import { adminPeopleFilterOptions, adminPeopleSelectorRoles } from './filterOptions';
import { PeopleEnd } from './PeopleEnd';
import { PeopleState } from './PeopleState';
import { PersonItem } from './PersonItem';
import { useOpenPerson } from './useOpenPerson';
import { usePeople } from './usePeople';

/** Everybody in the organisation. */
export const AdminPeople = () => {
  const orgId = useSelectedOrgId();
  // A new key makes React mount the page afresh, so component state such as the open dialog isn't
  // carried over to another organisation.
  return <People key={orgId} />;
};

const People = () => {
  const { people, query, hasMoreData, loadMore, question, ...filters } = usePeople();
  const openPerson = useOpenPerson();
  return (
    <ListPage
      top={
        <>
          <TabSelector<OrgUserRole | null> options={adminPeopleSelectorRoles} onChange={filters.setRole} />
          <ActiveFilter value={filters.status} onChange={filters.setStatus} options={adminPeopleFilterOptions} />
          <PageSearch placeholder={t('search')} value={filters.text} onSearchChange={filters.setText} />
        </>
      }
    >
      <LongList
        header={<ListTop />}
        rows={people}
        keyExtractor={getId}
        renderItem={(person) => <PersonItem person={person} onPress={openPerson} />}
        question={question}
        onEndReached={loadMore}
        onEndReachedThreshold={0.25}
        ListEmptyComponent={<PeopleState query={query} />}
        ListFooterComponent={<PeopleEnd query={query} hasMoreData={hasMoreData} />}
      />
    </ListPage>
  );
};

/**
 * Declared outside the component, it stays the same function from one drawing to the next.
 */
const getId = ({ id }: PersonRow) => id;
