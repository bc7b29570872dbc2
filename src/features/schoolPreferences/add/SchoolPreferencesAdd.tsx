import { useDeferredValue, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SchoolStatus } from '#/core/constants/interface';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { PageHeader } from '#/ui/android/PageHeader';
import { PageSearch } from '#/ui/forms/PageSearch';
import { PageTitle } from '#/ui/ios/PageTitle';
import { EmptyList } from '#/ui/page/EmptyList';
import { HeaderTextButton } from '#/ui/page/HeaderTextButton';
import { ListPage, ListTop } from '#/ui/page/ListPage';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { headerRow } from '../headerRow';
import { SchoolList } from '../SchoolList';
import { DistrictFilter } from './DistrictFilter';
import { useSchoolPrefAddData } from './useSchoolPrefAddData';

const AddSchools = () => {
  const [search, setSearch] = useState('');
  const searchText = useDeferredValue(search);
  const { status, mark, preferenceId, queries, filteredGroups, onRefresh, onDone, ...districts } =
    useSchoolPrefAddData(searchText);
  const isFavorites = status === SchoolStatus.Favorites;
  return (
    <>
      {!isIos && <PageHeader title={t(isFavorites ? 'addToFavouritesAndroid' : 'addToHiddenAndroid')} />}
      <ListPage
        top={
          <>
            {isIos && (
              <>
                <View style={headerRow}>
                  <Text style={styles.caption}>{t(isFavorites ? 'addToFavourites' : 'addToHidden')}</Text>
                  <HeaderTextButton label={t('done')} onPress={onDone} />
                </View>
                <PageTitle title={t('schoolPreferences')} />
              </>
            )}
            {districts.orgOptions.length > 1 && <DistrictFilter {...districts} />}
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
            emptyText={t('No Schools')}
            question={`${districts.districtData} ${searchText}`}
            onRefresh={onRefresh}
          />
        ) : (
          <>
            <ListTop />
            <EmptyList title={t(districts.orgOptions.length > 1 ? 'No district selected' : 'No Schools')} />
          </>
        )}
      </ListPage>
    </>
  );
};

/** Marks schools and whole groups as favourite or hidden, each with one press. */
export const SchoolPreferencesAdd = isIos ? renderOnlyWhenFocused(AddSchools) : AddSchools;

const styles = StyleSheet.create({
  caption: {
    fontSize: getResponsiveValue(13),
    lineHeight: getResponsiveValue(18),
    fontWeight: '500',
    color: colors.red,
  },
});
