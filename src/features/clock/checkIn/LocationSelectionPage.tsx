/*
 * Lists the locations of the position named in the route params, and checks in at the one that is
 * pressed. It has no provider of its own, so it must be rendered inside CheckInProvider, or the
 * context hook throws.
 */
import { currentPositionsOf } from '#/core/access/timeKeeping';
import { CheckInRoutes } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { t } from '#/core/text';
import { truthy } from '#/core/utils/typing';
import { ClockPage } from '../ClockPage';
import { SimpleSelector } from '../selection/SimpleSelector';
import { useEmployment } from '../useEmployment';
import { useCheckInContext } from './CheckInProvider';

/** Asks at which of a position's schools somebody is. */
export const LocationSelectionPage = () => {
  const navigation = useTypedNavigation();
  const { positionId } = useRouteParams(CheckInRoutes.locationSelection);
  const { checkIn } = useCheckInContext();
  const employment = useEmployment();
  const position = employment && currentPositionsOf(employment).find(({ id }) => id === positionId);
  // Without an employment, or when the position isn't among the current ones, the list is empty.
  const items = (position?.locations ?? [])
    .filter(truthy)
    .map(({ id, name }) => ({ label: name, value: id, hasMoreInfo: false }));
  return (
    <ClockPage title={t('Select location')} goBack={() => navigation.goBack()}>
      <SimpleSelector
        items={items}
        onSelect={(locationId) => {
          // Closes the page first: the check-in isn't waited for, and the provider tells its
          // outcome.
          navigation.goBack();
          void checkIn(positionId, locationId);
        }}
      />
    </ClockPage>
  );
};
