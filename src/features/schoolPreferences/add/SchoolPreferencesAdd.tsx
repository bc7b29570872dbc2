/*
 * Lists the schools of one district that do not yet have the mark named by the route's status, and
 * gives it to a school or a whole group with one press. The search text is held here and goes,
 * deferred, to `useSchoolPrefAddData`, which holds the chosen district, runs the queries and
 * returns the filtered groups with the functions that set marks. As long as no district is known
 * there are no queries, and a hint takes the place of the list.
 */
import { useDeferredValue, useState } from 'react';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { PageHeader } from '#/ui/android/PageHeader';
import { FormOption } from '#/ui/forms/FormOption';
import { PageSearch } from '#/ui/forms/PageSearch';
import { AddHeader } from '#/ui/ios/AddHeader';
import { EmptyList } from '#/ui/page/EmptyList';
import { ListPage, ListTop } from '#/ui/page/ListPage';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { SchoolStatus } from '../districts';
import { SchoolList } from '../SchoolList';
import { DistrictPicker } from './DistrictPicker';
import { useSchoolPrefAddData } from './useSchoolPrefAddData';

const AddSchools = () => {
  const [search, setSearch] = useState('');
  // The field shows `search` at once, while the filtering follows this later copy, so that a long
  // list does not hold up typing.
  const searchText = useDeferredValue(search);
  const [isPickerOpen, setIsPickerOpen] = useState(false);
  // What remains in `districts` is the options, the choice and its setter, which go to the picker
  // as they are.
  const { status, mark, preferenceId, queries, filteredGroups, setOne, setGroup, onRefresh, navigation, ...districts } =
    useSchoolPrefAddData(searchText);
  const { orgOptions, districtData } = districts;
  const isFavorites = status === SchoolStatus.Favorites;
  // `without` is needed although the groups come filtered: with no search text a group comes
  // whole, with the schools that have the mark already. The question joins district and text, so
  // district 5 and "Oak" give "5 Oak", and a change of either brings the list back to its top.
  return (
    <>
      {!isIos && <PageHeader title={t(isFavorites ? 'addToFavouritesAndroid' : 'addToHiddenAndroid')} />}
      <ListPage
        top={
          <>
            {isIos && (
              <AddHeader
                title={t('schoolPreferences')}
                caption={t(isFavorites ? 'addToFavourites' : 'addToHidden')}
                onDone={navigation.goBack}
              />
            )}
            <FormOption
              label={t('district')}
              value={districtData?.label ?? t('Select a district')}
              onPress={() => setIsPickerOpen(true)}
              visible={orgOptions.length > 1}
            />
            <PageSearch placeholder={t('Search for school')} value={search} onSearchChange={setSearch} />
          </>
        }
      >
        {queries ? (
          <SchoolList
            queries={queries}
            sections={[{ schoolGroups: filteredGroups }]}
            without={mark}
            action="add"
            preferenceId={preferenceId}
            onSchoolPress={(_, locationId) => setOne(locationId)}
            onGroupPress={({ id }) => setGroup(id)}
            emptyText={t('No Schools')}
            question={`${districtData?.value} ${searchText}`}
            onRefresh={onRefresh}
          />
        ) : (
          <>
            <ListTop />
            <EmptyList title={t(orgOptions.length > 1 ? 'No district selected' : 'No Schools')} />
          </>
        )}
      </ListPage>
      {/* Not beside its row, which finds another place when the schools have come. */}
      <DistrictPicker {...districts} isOpen={isPickerOpen} setIsOpen={setIsPickerOpen} />
    </>
  );
};

/** Marks schools and whole groups as favourite or hidden, each with one press. */
export const SchoolPreferencesAdd = isIos ? renderOnlyWhenFocused(AddSchools) : AddSchools;
