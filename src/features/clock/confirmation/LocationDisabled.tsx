/*
 * Draws a bordered notice with an icon, a title, an explanation and a link that opens the phone's
 * settings. The action prop must be text ready for display, since it goes straight into the
 * translated sentence. The live region is given the same string as the visible title, so change
 * both together.
 */
import { StyleSheet, Text, View } from 'react-native';
import { log } from '#/core/log';
import { t } from '#/core/text';
import { openPhoneSettings } from '#/device/links';
import { TextLink } from '#/ui/links/TextLink';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_COMMUNITY_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { useLiveRegion } from '#/ui/useLiveRegion';

/**
 * Catches the rejection here, since onPress does nothing with a returned promise and a failure
 * would otherwise go unhandled. The error is turned into a string before it is logged.
 */
const openSettings = () =>
  void openPhoneSettings().catch((error) => log.error('Error opening settings:', { error: String(error) }));

/** The district wants to know where people clock, and the phone doesn't tell. */
export const LocationDisabled = ({ action }: { action: string }) => (
  <View {...useLiveRegion(t('Your location is disabled'))} style={styles.box}>
    <MaterialIcon
      set={MATERIAL_COMMUNITY_ICON_SET}
      name="information-outline"
      color={colorsV2.deepBlue100}
      size={getResponsiveValue(22)}
    />
    <View style={styles.texts}>
      <Text style={[styles.text, styles.title]}>{t('Your location is disabled')}</Text>
      <Text style={styles.text}>
        {t('Please go to the settings and allow Velmora to determine your location to {{action}}', { action })}.
      </Text>
      <TextLink text={t('Go to settings')} onPress={openSettings} />
    </View>
  </View>
);

/**
 * flex: 1 on texts gives the column the width left beside the icon, so long sentences wrap inside
 * the box.
 */
const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    gap: getResponsiveValue(10),
    margin: SIDE_PADDING_IOS,
    paddingTop: getResponsiveValue(12),
    paddingHorizontal: getResponsiveValue(12),
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colorsV2.deepBlue20,
  },
  texts: { flex: 1 },
  text: { fontSize: getResponsiveValue(15), lineHeight: getResponsiveValue(20), color: colorsV2.deepBlue100 },
  title: { fontWeight: '500' },
});
