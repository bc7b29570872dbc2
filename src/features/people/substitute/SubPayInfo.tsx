import { t } from '#/core/text';
import { Fact } from '../person/Fact';
import { SectionTitle } from '../person/SectionTitle';
import { SectionWrapper } from '../person/SectionWrapper';

export const SubPayInfo = ({ payCode }: { payCode?: { name: string | null } | null }) => (
  <SectionWrapper>
    <SectionTitle title={t('Pay information')} />
    <Fact label={t('Pay code')} values={[payCode?.name || t('None Selected')]} />
  </SectionWrapper>
);
