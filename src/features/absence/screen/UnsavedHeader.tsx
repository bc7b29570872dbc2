/*
 * Shows a band above the pages of an absence while it has unsaved changes, and pads the safe area
 * in either case. Whether there are changes comes from the store, and whether the top edge is its
 * concern depends on the platform and on being topmost.
 */
import { StyleSheet, Text } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { isIos } from '#/core/platform';
import { type RootState, useAppSelector } from '#/core/store/rootState';
import { t } from '#/core/text';
import { useIsTopmost } from '#/ui/page/useIsTopmost';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { useLiveRegion } from '#/ui/useLiveRegion';
import { absenceV2SelectorsMolecule, isAbsenceV2LoadedRoot } from './absenceV2Selectors';

/**
 * The loaded check has to come first: this header also renders while no form is loaded, and the
 * second selector reads one.
 */
const hasUnsavedChanges = (state: RootState) =>
  isAbsenceV2LoadedRoot(state) && absenceV2SelectorsMolecule.showUnsavedChangesHeader(state);

/** Says that a saved absence was changed and isn't saved yet. Without changes it only keeps clear of the status bar. */
export const UnsavedHeader = () => {
  const isUnsaved = useAppSelector(hasUnsavedChanges);
  // Called on each render, as hooks must be, with false when there is nothing to say. The sentence
  // is passed whole, since the visible one is split for the bold part.
  const liveRegion = useLiveRegion(isUnsaved && t('You have unsaved changes'));
  // In the Android look the page's header stands above it.
  const isTopmost = useIsTopmost() && isIos;
  // The background lies on the safe area itself, so the strip behind the status bar takes the
  // band's colour too.
  return (
    <SafeAreaView
      edges={isTopmost ? ['top', 'left', 'right'] : ['left', 'right']}
      style={{ backgroundColor: isUnsaved ? colorsV2.blue10 : colorsV2.white }}
    >
      {isUnsaved && (
        <Text {...liveRegion} style={styles.text}>
          {t('You have')} <Text style={styles.bold}>{t('unsaved changes')}</Text>
        </Text>
      )}
    </SafeAreaView>
  );
};

const styles = StyleSheet.create({
  text: {
    paddingVertical: getResponsiveValue(8),
    textAlign: 'center',
    fontSize: getResponsiveValue(15),
    color: colorsV2.deepBlue80,
  },
  bold: { fontWeight: 'bold' },
});
