/*
 * Shows a green panel saying that the absence was saved, with its confirmation number as a large
 * title. The same two texts are joined for the live region.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { useLiveRegion } from '#/ui/useLiveRegion';
import { LargeTitle } from './LargeTitle';
import { titleTexts } from './titleTexts';

/** The number under which an absence was saved. */
export const ConfirmationPanel = ({ confirmationNumber }: { confirmationNumber: string }) => {
  const caption = t('Your absence has been saved');
  const title = t('Confirmed #{{confirmationNumber}}', { confirmationNumber });
  // For the number 123 the live region gets "Your absence has been saved. Confirmed #123" in
  // English, one message instead of two fragments.
  return (
    <View {...useLiveRegion(`${caption}. ${title}`)} style={styles.panel}>
      <Text style={styles.caption}>{caption}</Text>
      <LargeTitle>{title}</LargeTitle>
    </View>
  );
};

/**
 * The colour has to follow the spread, or the caption style's own colour could win.
 */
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
