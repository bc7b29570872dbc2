/*
 * Shows a barcode for each membership that applies, for a kiosk to scan. The user state supplies
 * the memberships and a last resort for the number, and Barcode does the drawing. The route's
 * returnTo matters on Android alone, where BackTo sends the back action to the page it names. The
 * symbols are sized by the window, so they follow its changes.
 */
import { Image, ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { UserInterfaceType } from '#/core/constants/interface';
import { isIos } from '#/core/platform';
import { MY_BARCODE } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import type { UserState } from '#/core/session/user';
import { selectUser, useAppSelector } from '#/core/store/rootState';
import { t } from '#/core/text';
import { truthy } from '#/core/utils/typing';
import { PageHeader } from '#/ui/android/PageHeader';
import { createSingleScreenStack } from '#/ui/page/createSingleScreenStack';
import { useOnBackAndroid } from '#/ui/page/useOnBackAndroid';
import { usePageEnd } from '#/ui/page/usePageEnd';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { Barcode } from './Barcode';

/** Each organisation's kiosks know its own badges. */
const listMemberships = ({ selectedOrgUser, interfaceType, user }: Omit<UserState, 'externalId'>) =>
  selectedOrgUser
    ? [selectedOrgUser]
    : (user?.orgUsers ?? [])
        .filter(truthy)
        .filter((orgUser) =>
          interfaceType === UserInterfaceType.SUBSTITUTE_TYPE ? orgUser.isReplacementEmployee : orgUser.isEmployee,
        );

/** Held to a kiosk, the phone takes the place of a badge. */
const MyBarcodeComponent = () => {
  const { returnTo } = useRouteParams(MY_BARCODE);
  // The externalId is split off because it doesn't help to choose memberships. It is the last
  // number tried, after the badge number and the membership's own externalId. With none of the
  // three, Barcode gets an empty text and draws nothing.
  const { externalId, ...user } = useAppSelector(selectUser);
  // In a window 900 high each barcode has a room of 150, and the band on iOS is 180 before
  // scaling.
  const { width, height } = useWindowDimensions();
  // A selected membership stands alone. Otherwise the interface type decides: substitutes see the
  // memberships where they replace, others those where they are employees. Names of organisations
  // appear from two memberships on, and an empty list leaves just the band and the instruction.
  const memberships = listMemberships(user);
  // The number is printed below a barcode just when it is a badge number; one drawn from an
  // externalId has no such line.
  return (
    <View style={styles.page}>
      {returnTo && !isIos && <BackTo page={returnTo} />}
      {!isIos && <PageHeader title={t('myBarcode')} />}
      <ScrollView contentContainerStyle={{ paddingBottom: usePageEnd() }}>
        <View style={[styles.band, { height: getResponsiveValue(isIos ? height / 5 : 120) }]}>
          <Image
            accessible
            accessibilityLabel="Velmora"
            resizeMode="contain"
            source={require('#/assets/image/icon-foreground.png')}
            style={styles.logo}
          />
        </View>
        <Text style={styles.line}>{t('Please scan barcode at a kiosk')}</Text>
        {memberships.map(({ id, badgeNumber, organization, ...membership }) => (
          <View key={id}>
            {memberships.length > 1 && <Text style={styles.organisation}>{organization.name}</Text>}
            <Barcode
              value={badgeNumber || membership.externalId || externalId || ''}
              svgWidth={width}
              svgHeight={height / 6}
            />
            {badgeNumber && <Text style={styles.number}>{`${t('myBarcode')}: ${badgeNumber}`}</Text>}
          </View>
        ))}
      </ScrollView>
    </View>
  );
};

/**
 * Taken from the route's own parameters, so that BackTo accepts exactly the pages the route can
 * name.
 */
type Origin = NonNullable<ReturnType<typeof useRouteParams<typeof MY_BARCODE>>['returnTo']>;

/**
 * A component rather than a hook call in the page: hooks can't be called conditionally, but a
 * component can be left out. So the back action is taken over just where there is a page to return
 * to.
 */
const BackTo = ({ page }: { page: Origin }) => {
  const navigation = useTypedNavigation();
  useOnBackAndroid({ cb: () => navigation.navigate(page) });
  return null;
};

/**
 * The name has to be the one that BarcodeButton passes as its screen and that useRouteParams reads
 * above.
 */
export const MyBarcode = createSingleScreenStack(MY_BARCODE, MyBarcodeComponent);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  band: { alignItems: 'center', justifyContent: 'flex-end', backgroundColor: colors.deepBlue },
  logo: { width: getResponsiveValue(96), height: getResponsiveValue(96) },
  line: {
    marginVertical: getResponsiveValue(24),
    marginHorizontal: getResponsiveValue(16),
    fontSize: getResponsiveValue(17),
    textAlign: 'center',
    color: colors.black,
  },
  organisation: {
    marginTop: getResponsiveValue(8),
    marginHorizontal: getResponsiveValue(16),
    fontSize: getResponsiveValue(17),
    fontWeight: '600',
    textAlign: 'center',
    color: colors.black,
  },
  number: {
    margin: getResponsiveValue(16),
    fontSize: getResponsiveValue(26),
    textAlign: 'center',
    color: colors.black,
  },
});
