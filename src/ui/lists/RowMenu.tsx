/*
 * Wraps a three-dot icon in a popup menu that offers the given options.
 */
import { StyleSheet } from 'react-native';
import { PopupMenu } from '../modals/PopupMenu';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '../theme/MaterialIcon';

type Props = { menuOpts: readonly { text: string; handler: () => void }[] };

/** What can be done with a row of the Android look's lists. */
export const RowMenu = ({ menuOpts }: Props) => (
  <PopupMenu options={menuOpts} style={styles.button}>
    <MaterialIcon set={MATERIAL_ICON_SET} name="more-vert" color={colors.grey1} size={getResponsiveValue(24)} />
  </PopupMenu>
);

/**
 * As wide as the column that the Android row keeps free at its right, so the button fills it and
 * the icon stays centred.
 */
const styles = StyleSheet.create({ button: { width: 44, alignItems: 'center' } });
