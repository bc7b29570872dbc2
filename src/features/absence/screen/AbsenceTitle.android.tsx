import { StyleSheet } from 'react-native';
import { useSetHeaderValue } from '#/ui/page/headerValue';
import { useOnBackAndroid } from '#/ui/page/useOnBackAndroid';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_ANDROID } from '#/ui/theme/sizes';
import { type AbsenceTitleArg, getHeaderText } from './AbsenceTitleArg';
import { ConfirmationPanel } from './ConfirmationPanel';
import { LargeTitle } from './LargeTitle';

/** The header above the page shows the rest. */
export const AbsenceTitle = (arg: AbsenceTitleArg) => {
  useSetHeaderValue(getHeaderText(arg), arg.goBack);
  // The form is left by its own buttons and by the menu, never by accident.
  useOnBackAndroid({ cb: () => arg.goBack?.() });
  switch (arg.type) {
    case 'simple':
      return null;
    case 'compound':
      return <LargeTitle style={styles.title}>{arg.bottomTitle}</LargeTitle>;
    case 'confirmation':
      return <ConfirmationPanel confirmationNumber={arg.confirmationNumber} />;
  }
};

const styles = StyleSheet.create({
  title: {
    marginHorizontal: SIDE_PADDING_ANDROID,
    marginTop: getResponsiveValue(12),
    marginBottom: getResponsiveValue(4),
  },
});
