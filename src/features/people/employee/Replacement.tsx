/*
 * Shows four groups of replacement criteria, each made of what the position itself asks for and
 * what it inherits from its type. The groups appear in the order of the `groups` list, and one
 * without entries says that nothing is defined.
 */
import { t } from '#/core/text';
import type { EmployeeReplacementCriteria } from '../operations.generated';
import { Fact } from '../person/Fact';
import { SectionTitle } from '../person/SectionTitle';
import { SectionWrapper } from '../person/SectionWrapper';

type Criteria = EmployeeReplacementCriteria | null | undefined;

const groups = [
  { category: 'mustHave', label: t('Substitutes must have') },
  { category: 'mustNotHave', label: t('Substitutes must not have') },
  { category: 'preferToHave', label: t('Prefer that substitutes have') },
  { category: 'preferToNotHave', label: t('Prefer that substitutes not have') },
] as const;

type Props = {
  /** Of the position. */
  replacementCriteria: Criteria;
  /** Of all positions of its type. */
  inheritedReplacementCriteria: Criteria;
};

/** What a substitute must bring, and must not. */
export const Replacement = ({ replacementCriteria, inheritedReplacementCriteria }: Props) => (
  <SectionWrapper>
    <SectionTitle title={t('replacementCritieria')} />
    {groups.map(({ category, label }) => {
      // Either source may be missing and then adds nothing. The position's own entries come first.
      const entries = [replacementCriteria, inheritedReplacementCriteria].flatMap((one) => one?.[category] ?? []);
      // The set removes names that both sources have and keeps the order: Spanish from the
      // position, with Spanish and Nursing from its type, gives Spanish, Nursing.
      const names = new Set(entries.flatMap((entry) => entry?.name ?? []));
      return <Fact key={category} label={label} values={names.size > 0 ? [...names] : [t('Not defined')]} />;
    })}
  </SectionWrapper>
);
