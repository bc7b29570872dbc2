import { useGetPositionTypes } from '#/core/organisation/useGetPositionTypes';
import { t } from '#/core/text';
import { SelectIds, type SelectIdsProps } from './SelectIds';

type Props = Omit<SelectIdsProps<string>, 'title' | 'items' | 'query'> & { orgId?: string | null };

/** A filter's page for the kinds of positions that an organisation has. */
export const SelectPositionTypes = ({ orgId, ...choice }: Props) => {
  const { positionTypes, query } = useGetPositionTypes({ orgId });
  return <SelectIds title={t('Select Position Types')} items={positionTypes} query={query} {...choice} />;
};
