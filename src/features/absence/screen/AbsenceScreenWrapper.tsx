import type { PropsWithChildren } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { colorsV2 } from '#/ui/theme/colors';
import { AbsenceTitle } from './AbsenceTitle';
import type { AbsenceTitleArg } from './AbsenceTitleArg';

/** What every page of an absence stands in. The header above it keeps clear of the status bar. */
export const AbsenceScreenWrapper = ({ title, children }: PropsWithChildren<{ title: AbsenceTitleArg }>) => (
  <SafeAreaView edges={['left', 'right']} style={styles.page}>
    <AbsenceTitle {...title} />
    {children}
  </SafeAreaView>
);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colorsV2.white } });
