/*
 * Shows a substitute's favourite and blocked pools in the same form, and below them the locations
 * of automatic assignment. The two pools stand even when their lists are empty, while the
 * automatic part appears only if it has a name to show. Lists may be missing and entries may be
 * null at each level, and the helpers for names take care of both.
 */
import { StyleSheet, View } from 'react-native';
import { t } from '#/core/text';
import { fullName } from '#/core/utils/fullName';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import type { GetSubstituteByIdQuery } from '../operations.generated';
import { Fact } from '../person/Fact';
import { SectionTitle } from '../person/SectionTitle';
import { SectionWrapper } from '../person/SectionWrapper';
import { type Named, namesOf, orNotDefined } from './namesOf';

/**
 * Derived from the generated query type, so a change of the query's fields shows here as a type
 * error.
 */
type Person = NonNullable<NonNullable<GetSubstituteByIdQuery['orgUser']>['byId']>;
type Membership = NonNullable<Person['substitute']>['substitutePoolMembership'];

/** For whom and where a substitute is a favourite, or isn't wanted. */
export function SubstitutePools({ substitutePoolMembership: pools }: { substitutePoolMembership?: Membership }) {
  // Taken before the markup because its length decides whether the last part stands; entries
  // without a name don't count.
  const automatic = namesIn(pools?.autoAssignToLocations);
  return (
    <SectionWrapper>
      <SectionTitle title={t('Substitute pools')} />
      <Pool
        heading={t('Favorite for')}
        employees={pools?.favoriteForEmployees}
        positionTypes={pools?.favoriteForPositionTypes}
        groups={pools?.favoriteForLocationGroups}
        locations={pools?.favoriteForLocations}
      />
      <Pool
        heading={t('Blocked by')}
        employees={pools?.blockedFromEmployees}
        positionTypes={pools?.blockedFromPositionTypes}
        groups={pools?.blockedFromLocationGroups}
        locations={pools?.blockedFromLocations}
      />
      {automatic.length > 0 && (
        <View style={styles.pool}>
          <Fact label={t('Auto-assigned to')} />
          <Fact label={t('Locations')} values={automatic} />
        </View>
      )}
    </SectionWrapper>
  );
}

type PoolProps = {
  heading: string;
  /**
   * The entries have the type that `fullName` takes first, so they can go to it as they are.
   */
  employees?: readonly Parameters<typeof fullName>[0][] | null;
  positionTypes?: Named | null;
  groups?: Named | null;
  locations?: Named | null;
};

/**
 * Groups and single locations share one fact, groups first and marked as such: a group `North` and
 * a location `Main` give `North (Group)` and `Main`. `orNotDefined` gets the joined list, so it
 * judges both together.
 */
const Pool = ({ heading, employees, positionTypes, groups, locations }: PoolProps) => (
  <View style={styles.pool}>
    <Fact label={heading} />
    <Fact label={t('Employees')} values={orNotDefined((employees ?? []).map(fullName))} />
    <Fact label={t('Position Types')} values={namesOf(positionTypes)} />
    <Fact
      label={t('Locations')}
      values={orNotDefined([...namesIn(groups).map((name) => `${name} (Group)`), ...namesIn(locations)])}
    />
  </View>
);

/**
 * `flatMap` lets an empty array vanish, so null entries and empty names leave no gap: `[{ name:
 * 'A' }, null, { name: '' }]` gives `['A']`. A missing list gives an empty one.
 */
const namesIn = (entries?: Named | null) => (entries ?? []).flatMap((entry) => entry?.name || []);

const styles = StyleSheet.create({ pool: { gap: getResponsiveValue(8) } });
