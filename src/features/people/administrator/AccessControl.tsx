/*
 * Shows which locations and position types an administrator manages, or a single line for a super
 * user, for whom the lists aren't read at all. Location groups and single locations are joined
 * into one list, groups first, before `listNames` turns them into text.
 */
import { t } from '#/core/text';
import { Fact } from '../person/Fact';
import { SectionTitle } from '../person/SectionTitle';
import { SectionWrapper } from '../person/SectionWrapper';

type Named = readonly ({ name: string } | null)[];

type Props = {
  locationGroups: Named;
  locations: Named;
  positionTypes: Named;
  allLocationIdsInScope: boolean;
  allPositionTypeIdsInScope: boolean;
  isSuperUser: boolean;
};

/** What an administrator looks after. */
export const AccessControl = ({
  locationGroups,
  locations,
  positionTypes,
  allLocationIdsInScope,
  allPositionTypeIdsInScope,
  isSuperUser,
}: Props) => (
  <SectionWrapper>
    <SectionTitle title={t('Access control')} />
    {isSuperUser ? (
      <Fact label={t('Organization Super User')} />
    ) : (
      <>
        <Fact
          label={t('Manages Locations')}
          values={listNames([...locationGroups, ...locations], allLocationIdsInScope)}
        />
        <Fact label={t('Manages Position Types')} values={listNames(positionTypes, allPositionTypeIdsInScope)} />
      </>
    )}
  </SectionWrapper>
);

/**
 * The flag for all wins over whatever is listed. Otherwise null entries drop out: `[null, { name:
 * 'North' }]` gives `['North']`, and `[null]` gives the text for none.
 */
function listNames(entries: Named, areAll: boolean) {
  if (areAll) return [t('All')];
  const names = entries.flatMap((entry) => entry?.name ?? []);
  return names.length > 0 ? names : [t('None')];
}
