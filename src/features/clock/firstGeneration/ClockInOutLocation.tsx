import { CLOCK_JOB, CLOCK_LOCATION } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { t } from '#/core/text';
import { PageFrame } from '#/ui/page/PageFrame';
import { FormSelectable } from '#/ui/pickers/FormSelectable';
import { useGetClockStatusQuery } from '../operations.generated';
import { useEmployment } from '../useEmployment';
import { nextPageAfterChoice } from './nextPageAfterChoice';
import { getJobs, getLocations } from './workPlaces';

export const ClockInOutLocation = () => {
  const navigation = useTypedNavigation();
  const params = useRouteParams(CLOCK_LOCATION);
  const employment = useEmployment();
  const running = useGetClockStatusQuery({ fetchPolicy: 'cache-only' }).data?.user?.clockInStatus?.location;
  const selectedId = params.locationId ?? running?.id;
  const onSelect = (locationId: string) => {
    const isJobOpen = !params.jobId || getJobs(employment).length > 1;
    navigation.navigate(isJobOpen ? CLOCK_JOB : nextPageAfterChoice(params), { ...params, locationId });
  };
  return (
    <PageFrame title={t('Select Location')}>
      {getLocations(employment).map(({ id, name }) => (
        <FormSelectable key={id} label={name} selected={id === selectedId} onPress={() => onSelect(id)} />
      ))}
    </PageFrame>
  );
};
