/*
 * Draws the top of an absence page in the iOS look: a back button where there is a way back, then
 * one of three titles by the type of the argument. It also publishes a header text and the back
 * handler through useSetHeaderValue.
 */
import { StyleSheet, Text, View } from 'react-native';
import { HeaderBackButton } from '#/ui/ios/HeaderBackButton';
import { PageTitle } from '#/ui/ios/PageTitle';
import { useSetHeaderValue } from '#/ui/page/headerValue';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { type AbsenceTitleArg, getHeaderText } from './AbsenceTitleArg';
import { ConfirmationPanel } from './ConfirmationPanel';
import { LargeTitle, MOST_TITLE_LINES } from './LargeTitle';
import { titleTexts } from './titleTexts';

export const AbsenceTitle = (arg: AbsenceTitleArg) => {
  // The text is topTitle for a compound title and title for the other two. A confirmation's title
  // goes nowhere else, because its panel writes its own text from the number.
  useSetHeaderValue(getHeaderText(arg), arg.goBack);
  return (
    <>
      {arg.goBack && <HeaderBackButton onPress={arg.goBack} style={styles.back} />}
      {arg.type === 'simple' && <PageTitle title={arg.title} numberOfLines={MOST_TITLE_LINES} style={styles.simple} />}
      {arg.type === 'compound' && (
        <View style={styles.compound}>
          <Text style={titleTexts.caption}>{arg.topTitle}</Text>
          <LargeTitle>{arg.bottomTitle}</LargeTitle>
        </View>
      )}
      {arg.type === 'confirmation' && <ConfirmationPanel confirmationNumber={arg.confirmationNumber} />}
    </>
  );
};

const styles = StyleSheet.create({
  back: { marginLeft: SIDE_PADDING_IOS, marginTop: getResponsiveValue(10) },
  simple: { marginBottom: getResponsiveValue(8) },
  compound: { marginHorizontal: SIDE_PADDING_IOS, marginTop: SIDE_PADDING_IOS, marginBottom: getResponsiveValue(8) },
});
