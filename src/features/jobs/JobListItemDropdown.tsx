/*
 * Opens a popup menu from a three-dot icon and passes the options on unchanged, so their order and
 * handlers are the caller's.
 */
import { StyleSheet } from 'react-native';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { PopupMenu } from '#/ui/widgets/PopupMenu';

type Props = { menuOpts: readonly { text: string; handler: () => void }[] };

/** What can be done with a row of the Android look's lists. */
export const JobListItemDropdown = ({ menuOpts }: Props) => (
  <PopupMenu options={menuOpts} style={styles.button}>
    <MaterialIcon set={MATERIAL_ICON_SET} name="more-vert" color={colors.grey1} size={getResponsiveValue(24)} />
  </PopupMenu>
);

/**
 * The same width as the menu column in the Android ListRow, so the button fills that column and
 * its icon stays centred.
 */
const styles = StyleSheet.create({ button: { width: 44, alignItems: 'center' } });
