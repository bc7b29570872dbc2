/*
 * Flattens sections of school groups into one list of rows and draws them once the queries that
 * supply them have an answer. A section gives a district heading if it has a name, then each group
 * followed by its schools. The row's type picks either a plain heading or a `LocationItem`, whose
 * button calls back with the group and, for a school, the school's id. The change key given to a
 * row lets it look up its own change in the shared marks.
 */
import type { ReactElement } from 'react';
import { StyleSheet, Text } from 'react-native';
import type { PersonalPreference } from '#/core/api/schema.generated';
import { LongList } from '#/ui/lists/LongList';
import { ListTop } from '#/ui/page/ListPage';
import { hasAnswer, type Query, QueryContent } from '#/ui/page/QueryContent';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import type { SchoolEntry, SchoolGroup } from './districts';
import { LocationItem } from './LocationItem';
import { keyOfGroup, keyOfSchool } from './useChangeMarks';

interface Section {
  /**
   * Used only in the key of the district heading, so it matters where a section has a name.
   */
  id?: string;
  /** Stands above its groups, where the list has several. */
  name?: string;
  /**
   * A group gets its heading even if `without` leaves none of its schools, so groups with nothing
   * to show must be left out beforehand.
   */
  schoolGroups: readonly SchoolGroup[];
}

/**
 * Keys must differ across all three kinds, as they share one list. A school's key starts with its
 * group's id: school 7 in groups a and b gives "a 7" and "b 7".
 */
type Row =
  | { type: 'district'; key: string; name: string }
  | { type: 'group'; key: string; group: SchoolGroup }
  | { type: 'school'; key: string; group: SchoolGroup; school: SchoolEntry };

type Props = {
  queries: readonly Query[];
  sections: readonly Section[];
  /** Schools that have this mark already stand in no row. */
  without?: SchoolEntry['preference'];
  /**
   * Left out, the rows have no button at all.
   */
  action?: 'add' | 'remove';
  /** The mark that "add" gives. */
  preferenceId?: PersonalPreference;
  /**
   * The group comes along because it holds the organisation and the membership, which a school
   * entry does not.
   */
  onSchoolPress: (group: SchoolGroup, locationId: string) => void;
  onGroupPress: (group: SchoolGroup) => void;
  emptyText: string;
  /** With a new one the list begins at its top. */
  question: string;
  onRefresh: () => Promise<unknown>;
};

/** Schools in their groups. Their buttons change their marks, or those of a whole group. */
export const SchoolList = ({
  queries,
  sections,
  without,
  action,
  preferenceId,
  onSchoolPress,
  onGroupPress,
  ...list
}: Props) => {
  const renderItem = (row: Row): ReactElement => {
    switch (row.type) {
      case 'district':
        return (
          <Text accessibilityRole="header" style={styles.district}>
            {row.name}
          </Text>
        );
      case 'group':
        return (
          <LocationItem
            headerItem
            title={row.group.title}
            action={action}
            changeKey={keyOfGroup(row.group.orgUserId, row.group.id, preferenceId)}
            onIconPress={() => onGroupPress(row.group)}
          />
        );
      case 'school':
        return (
          <LocationItem
            title={row.school.name}
            action={action}
            changeKey={keyOfSchool(row.group.orgUserId, row.school.id, preferenceId)}
            onIconPress={() => onSchoolPress(row.group, row.school.id)}
          />
        );
    }
  };
  // `ListTop` stands here only while there is no answer. After that the list brings its own as its
  // header, so that it scrolls with the rows and is not there twice.
  return (
    <>
      {!hasAnswer(queries) && <ListTop />}
      <QueryContent query={queries}>
        {() => (
          <LongList
            {...list}
            header={<ListTop />}
            rows={listRows(sections, without)}
            keyExtractor={getKey}
            renderItem={renderItem}
          />
        )}
      </QueryContent>
    </>
  );
};

/**
 * Kept outside the component, so that it is the same function on each render.
 */
const getKey = ({ key }: Row) => key;

/** A school may stand in several groups. */
const listRows = (sections: readonly Section[], without?: SchoolEntry['preference']): Row[] =>
  sections.flatMap(({ id, name, schoolGroups }) => [
    ...(name ? [{ type: 'district' as const, key: `district ${id}`, name }] : []),
    ...schoolGroups.flatMap((group): Row[] => [
      { type: 'group', key: group.id, group },
      ...group.data
        .filter(({ preference }) => preference !== without)
        .map((school): Row => ({ type: 'school', key: `${group.id} ${school.id}`, group, school })),
    ]),
  ]);

const styles = StyleSheet.create({
  district: {
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingTop: getResponsiveValue(20),
    paddingBottom: getResponsiveValue(8),
    fontSize: getResponsiveValue(17),
    lineHeight: getResponsiveValue(22),
    fontWeight: 'bold',
    color: colors.black,
  },
});
