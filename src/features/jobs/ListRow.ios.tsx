/*
 * Puts a pressable row inside a swipe container and turns each menu option into a red button
 * behind it. The buttons are made by a callback that receives the swipe's progress and a function
 * to close the row, and hands both to every button.
 */
import type { ReactNode } from 'react';
import { StyleSheet, TouchableOpacity } from 'react-native';
import { SwipeableRightSection } from '#/ui/ios/SwipeableRightSection';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { SwipeRow } from '#/ui/widgets/SwipeRow';

/**
 * The Android row of the same name also takes `isBusy`; this one has no such prop and shows no
 * spinner.
 */
type Props = {
  onPress: () => void;
  /**
   * The text doubles as the React key, so two options of one row must not share it. An empty list
   * passes undefined instead of a callback.
   */
  menuOpts: readonly { text: string; handler: () => void }[];
  children: ReactNode;
};

/** A job or a day in a list. What can be done with it shows when it is swiped. */
export const ListRow = ({ onPress, menuOpts, children }: Props) => (
  <SwipeRow
    renderActions={
      menuOpts.length > 0
        ? (progress, close) =>
            menuOpts.map(({ text, handler }) => (
              <SwipeableRightSection
                key={text}
                progress={progress}
                onPressButton={handler}
                onClose={close}
                buttonColor={colors.red}
                buttonLabel={text}
              />
            ))
        : undefined
    }
  >
    <TouchableOpacity accessibilityRole="button" activeOpacity={0.8} onPress={onPress} style={styles.row}>
      {children}
    </TouchableOpacity>
  </SwipeRow>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(12),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.grey3,
    backgroundColor: colors.white,
  },
});
