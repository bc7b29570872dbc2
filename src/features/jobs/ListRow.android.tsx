import type { ReactNode } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { t } from '#/core/text';
import { Spinner } from '#/ui/Spinner';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_ANDROID } from '#/ui/theme/sizes';
import { JobListItemDropdown } from './JobListItemDropdown';

type Props = {
  onPress: () => void;
  menuOpts: readonly { text: string; handler: () => void }[];
  /** Something is being done with it. */
  isBusy?: boolean;
  children: ReactNode;
};

/** A job or a day in a list. What can be done with it stands in its menu. */
export const ListRow = ({ onPress, menuOpts, isBusy = false, children }: Props) => (
  <View style={styles.row}>
    <TouchableOpacity accessibilityRole="button" onPress={onPress} style={styles.body}>
      {children}
    </TouchableOpacity>
    {/* Also without a menu, so that what stands at the right ends at the same place in every row. */}
    <View style={styles.menu}>
      {isBusy ? (
        <View accessible accessibilityLabel={t('Loading')}>
          <Spinner size={getResponsiveValue(24)} color={colors.grey1} />
        </View>
      ) : (
        menuOpts.length > 0 && <JobListItemDropdown menuOpts={menuOpts} />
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
