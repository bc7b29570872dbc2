import { t } from '#/core/text';
import { FilterButtons } from './FilterButtons';
import type { FilterPageProps } from './filterPageProps';
import { PageFrame } from './PageFrame';
import { useOnBackAndroid } from './useOnBackAndroid';

/** A list's filters, edited on a copy until they are applied. */
export const FilterPage = ({ children, onCancel, ...buttons }: FilterPageProps) => {
  useOnBackAndroid({ cb: onCancel });
  return (
    <PageFrame title={t('Filters')} footer={<FilterButtons {...buttons} />}>
      {children}
    </PageFrame>
  );
};
