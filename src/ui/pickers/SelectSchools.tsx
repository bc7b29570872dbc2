import { useLocations } from '#/core/organisation/useLocations';
import { t } from '#/core/text';
import { SelectIds, type SelectIdsProps } from './SelectIds';

type Props = Partial<Pick<SelectIdsProps<string>, 'title'>> &
  Omit<SelectIdsProps<string>, 'title' | 'items' | 'query'> & {
    /** Whose schools; without one, those of all organisations that the person belongs to. */
    orgId?: string | null;
  };

/** A filter's page for an organisation's schools. */
export const SelectSchools = ({ orgId, title = t('Select Schools'), ...choice }: Props) => {
  const { locations, query } = useLocations(orgId);
  return <SelectIds title={title} items={locations} query={query} {...choice} />;
};
