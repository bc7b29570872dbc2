/*
 * Draws its children in a white card with rounded top corners over a half-transparent black
 * backdrop, with a small grey handle centred above them. Pressing the handle calls goBack on the
 * shared navigation reference, so the page needs no navigation prop and keeps no state.
 */
import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { goBack } from '#/core/routes/navigationRef';
import { t } from '#/core/text';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { touchSlop } from '#/ui/theme/touchSlop';

/** A page of the iOS look that lies as a card over the one before it. It is swiped away, or its handle is pressed. */
export const SheetPage = ({ children }: PropsWithChildren) => (
  <SafeAreaView edges={['top', 'left', 'right']} style={styles.backdrop}>
    <View style={styles.card}>
      <Touchable
        accessibilityLabel={t('Close')}
        accessibilityRole="button"
        hitSlop={touchSlop(HANDLE_HEIGHT)}
        onPress={() => goBack()}
        style={styles.handle}
      />
      {children}
    </View>
  </SafeAreaView>
);

/**
 * The drawn height and the touch slop both come from this one value, so they change together. The
 * component above may use it because its body runs only at render, after the module has loaded.
 */
const HANDLE_HEIGHT = getResponsiveValue(5);

/**
 * The card clips its content, or a child with a background would paint over the rounded corners.
 */
const styles = StyleSheet.create({
  backdrop: { flex: 1, backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  card: {
    flex: 1,
    marginTop: getResponsiveValue(12),
    borderTopLeftRadius: getResponsiveValue(10),
    borderTopRightRadius: getResponsiveValue(10),
    backgroundColor: colors.white,
    overflow: 'hidden',
  },
  handle: {
    alignSelf: 'center',
    width: getResponsiveValue(40),
    height: HANDLE_HEIGHT,
    marginVertical: getResponsiveValue(8),
    borderRadius: getResponsiveValue(3),
    backgroundColor: colors.grey3,
  },
});
