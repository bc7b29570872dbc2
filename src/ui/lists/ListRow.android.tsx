import { StyleSheet, View } from 'react-native';
import { t } from '#/core/text';
import { Spinner } from '../Spinner';
import { Touchable } from '../Touchable';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { SIDE_PADDING_ANDROID } from '../theme/sizes';
import type { ListRowProps } from './listRowProps';
import { RowMenu } from './RowMenu';

/** A row of a list that opens a page. What else can be done with it stands in its menu. */
export const ListRow = ({ onPress, menuOpts = [], isBusy = false, children }: ListRowProps) => (
  <View style={styles.row}>
    <Touchable accessibilityRole="button" onPress={onPress} style={styles.body}>
      {children}
    </Touchable>
    {/* Also without a menu, so that what stands at the right ends at the same place in every row. */}
    <View style={styles.menu}>
      {isBusy ? (
        <View accessible accessibilityLabel={t('Loading')} accessibilityRole="progressbar">
          <Spinner size={getResponsiveValue(24)} color={colors.grey1} />
        </View>
      ) : (
        menuOpts.length > 0 && <RowMenu menuOpts={menuOpts} />
      )}
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    paddingLeft: SIDE_PADDING_ANDROID,
    paddingVertical: getResponsiveValue(12),
    borderBottomWidth: 1,
    borderColor: colors.mercury,
  },
  menu: { width: 44, alignItems: 'center' },
  body: { flex: 1, flexDirection: 'row' },
});
