/*
 * Puts a pressable row on top of its actions, which SwipeRow draws only once the row is moved
 * aside. Each menu option becomes one section that gets the row's progress and its way to close;
 * the option's text is also its key, so texts must differ within a row. While the row is busy it
 * shows a spinner and passes no actions, so it can't be swiped. Touching a row closes whichever
 * one stands open, even before the press is complete.
 */
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { t } from '#/core/text';
import { Spinner } from '../Spinner';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '../theme/sizes';
import type { ListRowProps } from './listRowProps';
import { SwipeableRightSection } from './SwipeableRightSection';
import { closeSwipedRow, SwipeRow } from './SwipeRow';

/** A row of a list that opens a page. What else can be done with it shows when it is swiped. */
export const ListRow = ({ onPress, menuOpts = [], isBusy = false, children }: ListRowProps) => (
  <SwipeRow
    renderActions={
      menuOpts.length > 0 && !isBusy
        ? (progress, close) =>
            menuOpts.map(({ text, handler, color = colors.red, staysOpen }) => (
              <SwipeableRightSection
                key={text}
                progress={progress}
                onPressButton={handler}
                onClose={close}
                buttonColor={color}
                buttonLabel={text}
                staysOpen={staysOpen}
              />
            ))
        : undefined
    }
  >
    <TouchableOpacity
      accessibilityRole="button"
      activeOpacity={0.8}
      onPress={onPress}
      onPressIn={closeSwipedRow}
      style={styles.row}
    >
      {children}
      {isBusy && (
        <View accessible accessibilityLabel={t('Loading')} accessibilityRole="progressbar">
          <Spinner size={getResponsiveValue(20)} color={colors.grey1} />
        </View>
      )}
    </TouchableOpacity>
  </SwipeRow>
);

/**
 * The background has to be opaque: the actions lie under the row and would show through while it
 * slides over them.
 */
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
