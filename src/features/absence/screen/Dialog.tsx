/*
 * Lays out a dialog as a question, optional further lines and a row of buttons. The texts stand in
 * a ScrollView and the buttons below it, so a long text scrolls while the buttons stay in reach.
 */
import type { PropsWithChildren } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AbsenceTypography } from '#/ui/redesign/AbsenceTypography';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';

/**
 * Lines are joined with line breaks into one text; with none given, or an empty list, that text is
 * left out altogether.
 */
type Props = PropsWithChildren<{
  question: string;
  /** What else there is to know, line by line. */
  lines?: readonly string[];
}>;

/** The panel of a dialog. Its children are its buttons, side by side. */
export const Dialog = ({ question, lines = [], children }: Props) => (
  <View style={styles.panel}>
    <ScrollView style={styles.texts} contentContainerStyle={styles.content}>
      <AbsenceTypography variant="subheader" style={styles.question}>
        {question}
      </AbsenceTypography>
      {lines.length > 0 && (
        <AbsenceTypography variant="mainText" style={styles.lines}>
          {lines.join('\n')}
        </AbsenceTypography>
      )}
    </ScrollView>
    <View style={styles.buttons}>{children}</View>
  </View>
);

/**
 * flexShrink lets the panel give way on a low screen, and flexGrow 0 keeps the texts from taking
 * more height than they need, so a short question makes a small panel.
 */
const styles = StyleSheet.create({
  panel: {
    flexShrink: 1,
    width: '100%',
    maxWidth: getResponsiveValue(420),
    padding: getResponsiveValue(20),
    borderRadius: 10,
    backgroundColor: colorsV2.white,
  },
  texts: { flexGrow: 0 },
  content: { gap: getResponsiveValue(12) },
  question: { textAlign: 'center', lineHeight: getResponsiveValue(26) },
  lines: { textAlign: 'center' },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: getResponsiveValue(8), marginTop: getResponsiveValue(20) },
});
