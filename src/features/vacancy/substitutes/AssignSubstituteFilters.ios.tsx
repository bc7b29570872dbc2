import { goBack } from '#/core/routes/navigationRef';
import { t } from '#/core/text';
import { FormOption } from '#/ui/forms/FormOption';
import { FormSwitch } from '#/ui/forms/FormSwitch';
import { HeaderTextButton } from '#/ui/page/HeaderTextButton';
import { PageFrame } from '#/ui/page/PageFrame';
import { WheelPanel } from '#/ui/pickers/WheelPanel';
import { useAssignSubFilters } from './useAssignSubFilters';

export const AssignSubstituteFilters = () => {
  const { rows, favoritesOnly, onFavoritesChange, picker, closePicker } = useAssignSubFilters();
  return (
    <PageFrame
      title={t('Filter Assign substitute')}
      headerRight={<HeaderTextButton label={t('done')} onPress={goBack} />}
    >
      {rows.map((row) => (
        <FormOption {...row} key={row.key} />
      ))}
      <FormSwitch visible label={t('Favorites only')} value={favoritesOnly} onChange={onFavoritesChange} />
      {picker && <WheelPanel isOpen onClose={closePicker} {...picker} />}
    </PageFrame>
  );
};
