/*
 * Shows a substitute's position types and attributes as two facts, whose texts `namesOf` makes
 * from the lists.
 */
import { t } from '#/core/text';
import { Fact } from '../person/Fact';
import { SectionTitle } from '../person/SectionTitle';
import { SectionWrapper } from '../person/SectionWrapper';
import { type Named, namesOf } from './namesOf';

/**
 * The caller must give a list of attributes, even an empty one, while the position types may be
 * null or left out.
 */
type Props = { attributes: Named; qualifiedPositionTypes?: Named | null };

/** For what work a substitute may be taken. */
export const PositionTypesAndAttributes = ({ attributes, qualifiedPositionTypes }: Props) => (
  <SectionWrapper>
    <SectionTitle title={t('Position types & Attributes')} />
    <Fact label={t('Qualified for position types')} values={namesOf(qualifiedPositionTypes)} />
    <Fact label={t('Attributes')} values={namesOf(attributes)} />
  </SectionWrapper>
);
