/*
 * Offers the locations that came with the route params and hands the chosen one back to the main
 * screen, which does the sending. Its provider is separate from the main screen's, so the two
 * share no state but the params.
 */
import { CheckInRoutes } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { t } from '#/core/text';
import { ClockPage } from '../ClockPage';
import { SimpleSelector } from '../selection/SimpleSelector';
import { CheckInProvider, useCheckInContext } from './CheckInProvider';

/** Asks at which of a position's schools somebody is. */
export const LocationSelectionScreen = () => (
  <CheckInProvider>
    <InnerScreen />
  </CheckInProvider>
);

const InnerScreen = () => {
  const navigation = useTypedNavigation();
  // The locations are ready-made selector items, with label and value.
  const { positionId, locations } = useRouteParams(CheckInRoutes.locationSelection);
  const { selectLocation } = useCheckInContext();
  return (
    <ClockPage title={t('Select location')} goBack={() => navigation.goBack()}>
      <SimpleSelector items={locations} onSelect={(locationId) => selectLocation(locationId, positionId)} />
    </ClockPage>
  );
};
