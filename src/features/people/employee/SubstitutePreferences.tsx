/*
 * Lists an employee's favourite and blocked substitutes by name, in the order in which they come
 * in. Both lists go through `listNames`, so they treat gaps and emptiness alike.
 */
import { t } from '#/core/text';
import { fullName } from '#/core/utils/fullName';
import { Fact } from '../person/Fact';
import { SectionTitle } from '../person/SectionTitle';
import { SectionWrapper } from '../person/SectionWrapper';

type Substitutes = readonly ({ firstName: string; lastName: string } | null)[];

/** Whom an employee would like to have as a substitute, and whom never. */
export const SubstitutePreferences = ({
  favoriteSubstitutes,
  blockedSubstitutes,
}: {
  favoriteSubstitutes: Substitutes;
  blockedSubstitutes: Substitutes;
}) => (
  <SectionWrapper>
    <SectionTitle title={t('Substitute preferences')} />
    <Fact label={t('Favorites')} values={listNames(favoriteSubstitutes)} />
    <Fact label={t('Blocked')} values={listNames(blockedSubstitutes)} />
  </SectionWrapper>
);

function listNames(substitutes: Substitutes) {
  // Null entries go first, since `fullName` needs a person to read. A list of nothing but nulls
  // therefore ends as not defined, just like an empty one.
  const names = substitutes.filter((one) => one !== null).map(fullName);
  return names.length > 0 ? names : [t('Not defined')];
}
