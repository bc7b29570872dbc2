import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { LargeTitle } from './LargeTitle';
import { titleTexts } from './titleTexts';

/** The number under which an absence was saved. */
export const ConfirmationPanel = ({ confirmationNumber }: { confirmationNumber: string }) => (
  <View accessibilityLiveRegion="polite" style={styles.panel}>
    <Text style={styles.caption}>{t('Your absence has been saved')}</Text>
    <LargeTitle>{t('Confirmed #{{confirmationNumber}}', { confirmationNumber })}</LargeTitle>
  </View>
);

const styles = StyleSheet.create({
  panel: {
    marginHorizontal: SIDE_PADDING_IOS,
    marginVertical: getResponsiveValue(8),
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(12),
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colorsV2.green100,
    backgroundColor: colorsV2.green20,
  },
  caption: { ...titleTexts.caption, color: colorsV2.black },
});
