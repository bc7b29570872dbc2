/*
 * Shows the places that useSelectLocation offers. The page keeps no state: the hook says which
 * place is selected and what a press does.
 */
import { t } from '#/core/text';
import { PageFrame } from '#/ui/page/PageFrame';
import { FormSelectable } from '#/ui/pickers/FormSelectable';
import { useSelectLocation } from './useSelectLocation';

export const ClockInOutLocation = () => {
  const { locations, selectedLocationId, onSelect } = useSelectLocation();
  return (
    <PageFrame title={t('Select Location')}>
      {locations.map(({ id, name }) => (
        <FormSelectable key={id} label={name} selected={id === selectedLocationId} onPress={() => onSelect(id)} />
      ))}
    </PageFrame>
  );
};
