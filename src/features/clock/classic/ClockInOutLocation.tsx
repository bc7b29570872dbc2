/*
 * Lists the locations to clock in at, once they are loaded, and passes the pressed one to the
 * selection hook.
 */
import { t } from '#/core/text';
import { PageFrame } from '#/ui/page/PageFrame';
import { PageLoading } from '#/ui/page/PageLoading';
import { FormSelectable } from '#/ui/pickers/FormSelectable';
import { useSelectLocation } from './useSelectLocation';

export const ClockInOutLocation = () => {
  const { locations, selectedLocationId, clockStatus, loading, onSelect } = useSelectLocation();
  // Before anything is chosen, the location of the current clock status is marked, if there is
  // one.
  const chosenId = selectedLocationId ?? clockStatus?.location?.id;
  return (
    <PageFrame title={t('Select Location')}>
      {loading ? (
        <PageLoading />
      ) : (
        locations.map(({ id, name }) => (
          <FormSelectable key={id} label={name} selected={id === chosenId} onPress={() => onSelect(id)} />
        ))
      )}
    </PageFrame>
  );
};
