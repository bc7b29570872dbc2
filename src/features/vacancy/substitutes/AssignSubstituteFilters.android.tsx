import { t } from '#/core/text';
import { FormOption } from '#/ui/forms/FormOption';
import { FormSwitch } from '#/ui/forms/FormSwitch';
import { ChoiceDialog } from '#/ui/modals/ChoiceDialog';
import { PageFrame } from '#/ui/page/PageFrame';
import { useAssignSubFilters } from './useAssignSubFilters';

export const AssignSubstituteFilters = () => {
  const { rows, favoritesOnly, onFavoritesChange, picker, closePicker } = useAssignSubFilters();
  return (
    <PageFrame title={t('Filter Assign substitute')}>
      {rows.map((row) => (
        <FormOption {...row} key={row.key} />
      ))}
      <FormSwitch visible label={t('Favorites only')} value={favoritesOnly} onChange={onFavoritesChange} />
      {picker && <ChoiceDialog isOpen setIsOpen={closePicker} {...picker} />}
    </PageFrame>
  );
};
