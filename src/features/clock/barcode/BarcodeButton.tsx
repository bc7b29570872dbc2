/*
 * Links to the barcode page, or renders nothing where that route isn't there. The returnTo it
 * passes on names the page that Android's back action goes to from there.
 */
import { type CHECKIN_STACK, CLOCK_STACK, MY_BARCODE, MY_BARCODE_ROUTE } from '#/core/routes/routeNames';
import { useHasPage } from '#/core/routes/useHasPage';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { t } from '#/core/text';
import { MATERIAL_COMMUNITY_ICON_SET } from '#/ui/theme/MaterialIcon';
import { IconLink } from '../IconLink';

/** Leads to the barcode that a kiosk reads. */
export const BarcodeButton = ({ returnTo = CLOCK_STACK }: { returnTo?: typeof CLOCK_STACK | typeof CHECKIN_STACK }) => {
  // Both hooks run before the early return, so their order stays the same whether or not the page
  // exists.
  const navigation = useTypedNavigation();
  if (!useHasPage(MY_BARCODE_ROUTE)) return null;
  return (
    <IconLink
      icon={{ set: MATERIAL_COMMUNITY_ICON_SET, name: 'barcode' }}
      label={t('Show\nBarcode')}
      onPress={() => navigation.navigate(MY_BARCODE_ROUTE, { screen: MY_BARCODE, params: { returnTo } })}
    />
  );
};
