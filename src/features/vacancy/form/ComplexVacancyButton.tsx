/*
 * Shows a line of text that works as a link and opens a vacancy's page in the web app. The address
 * is built from the configured base, the organisation and the vacancy, then handed to the system.
 * When it can't be opened, the user gets a notification.
 */
import { Linking, StyleSheet, Text } from 'react-native';
import { errorText } from '#/core/api/errors';
import { isIos } from '#/core/platform';
import { settings } from '#/core/settings';
import { t } from '#/core/text';
import { notify } from '#/ui/notify';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';

/**
 * The organisation is part of the path, as in /admin/5/vacancy/12, so the button can't be drawn
 * before it is known.
 */
type Props = { vacancyId: string | undefined; orgId: string };

/** Leads to the vacancy's page in the web app, which can do what this form can't. */
export const ComplexVacancyButton = ({ vacancyId, orgId }: Props) => (
  <Touchable
    accessibilityRole="link"
    onPress={() => openAddress(`${settings.WEB_APP_URI}/admin/${orgId}/vacancy/${vacancyId}`)}
    style={styles.row}
  >
    <Text style={styles.text}>
      {t(
        isIos
          ? 'This Vacancy has details that cannot yet be edited in the Velmora mobile app.  Tap here to view and edit on the web.'
          : 'This vacancy has details that cannot yet be edited in the Velmora mobile app.  Tap here to view and edit on the web.',
      )}
    </Text>
  </Touchable>
);

/**
 * The press handler doesn't wait for this promise, so failures have to be dealt with in here.
 */
async function openAddress(address: string) {
  try {
    // An address that the system can't handle gets its own message. The second await matters too:
    // without it a failed opening would slip past the catch below.
    if (await Linking.canOpenURL(address)) await Linking.openURL(address);
    else notify({ alertType: 'error', title: t('Current address is not supported') });
  } catch (error) {
    notify({ alertType: 'error', title: errorText(error) });
  }
}

const styles = StyleSheet.create({
  row: {
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(12),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.grey3,
  },
  text: { fontSize: getResponsiveValue(16), lineHeight: getResponsiveValue(22), fontWeight: 'bold' },
});
