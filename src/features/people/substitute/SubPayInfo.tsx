import { t } from '#/core/text';
import { Fact } from '../person/Fact';
import { SectionLoading } from '../person/RecordContent';
import { SectionTitle } from '../person/SectionTitle';
import { SectionWrapper } from '../person/SectionWrapper';

/** Without `payCode` it is still to come. */
export const SubPayInfo = ({ payCode }: { payCode?: { name: string | null } | null }) => (
  <SectionWrapper>
    <SectionTitle title={t('Pay information')} />
    {payCode === undefined ? (
      <SectionLoading />
    ) : (
      <Fact label={t('Pay code')} values={[payCode?.name || t('None Selected')]} />
    )}
  </SectionWrapper>
);
