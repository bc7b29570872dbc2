/*
 * Shows three tiles with the number and share of unfilled and filled items and of those that need
 * no substitute. The numbers come from the grouped report and the selection from the store. A tap
 * sends the tile's key to the store as the status, which comes back as the new selection.
 */
import { StyleSheet, Text, View } from 'react-native';
import { isIos } from '#/core/platform';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { t } from '#/core/text';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { updateAdminHomeFiltersBothStatusAction } from '../adminHomeFilters';
import type { GroupedReport } from '../mapDailyReportDetails';
import { getShares } from './getShares';

/** How many have nobody, have somebody and need nobody. A tap lists only those. */
export const DetailsSwitcher = ({ mappedDetails }: { mappedDetails: GroupedReport }) => {
  const dispatch = useAppDispatch();
  // The status may also be one without a tile, such as `All` or `Closed`, and then no tile is
  // selected.
  const status = useAppSelector((state) => state.adminHomeFilters.filters.STATUS);
  // Its keys are the only ones that `tile` accepts, so a section without a share can't become a
  // tile by mistake.
  const shares = getShares(mappedDetails);
  // One key picks the name, the share, the count and the status to send, so they can't drift
  // apart. The count includes closed absences that have this state: one that is closed and filled
  // counts as filled.
  const tile = (key: keyof typeof shares, name?: string) => (
    <Tile
      label={name ?? mappedDetails[key].name}
      share={shares[key]}
      count={mappedDetails[key].details.length}
      isSelected={status === key}
      onPress={() => dispatch(updateAdminHomeFiltersBothStatusAction(key))}
    />
  );
  // The third tile gets a shorter text than its section's name, as it has only a third of the
  // width.
  return (
    <View style={styles.tiles}>
      {tile('Unfilled')}
      {tile('Filled')}
      {tile('NoSubRequired', t('No sub req'))}
    </View>
  );
};

type TileProps = { label: string; share: string; count: number; isSelected: boolean; onPress: () => void };

/**
 * The selection is seen only in the colour of the count, so `accessibilityState` tells it to
 * screen readers as well.
 */
const Tile = ({ label, share, count, isSelected, onPress }: TileProps) => (
  <Touchable
    accessibilityRole="button"
    accessibilityState={{ selected: isSelected }}
    onPress={onPress}
    style={styles.tile}
  >
    {/* Three tiles beside one another leave a long word no more room. */}
    <Text maxFontSizeMultiplier={1.3} style={styles.label}>
      {label}
    </Text>
    <Text style={styles.share}>{share}</Text>
    <View style={styles.countRow}>
      <Text style={[styles.count, isSelected && styles.selected]}>{count}</Text>
      {isIos && (
        <MaterialIcon set={MATERIAL_ICON_SET} name="chevron-right" color={colors.grey3} size={getResponsiveValue(24)} />
      )}
    </View>
  </Touchable>
);

/**
 * `flex: 1` makes the tiles equally wide, whatever the length of their labels.
 */
const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', gap: getResponsiveValue(8), padding: getResponsiveValue(16) },
  tile: {
    flex: 1,
    paddingHorizontal: getResponsiveValue(8),
    paddingVertical: getResponsiveValue(10),
    borderRadius: getResponsiveValue(8),
    backgroundColor: colors.grey8,
  },
  label: {
    fontSize: getResponsiveValue(12),
    lineHeight: getResponsiveValue(16),
    fontWeight: '600',
    textTransform: 'uppercase',
    color: colors.black,
  },
  share: { fontSize: getResponsiveValue(12), lineHeight: getResponsiveValue(16), color: colors.doveGray },
  countRow: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  count: {
    fontSize: getResponsiveValue(28),
    lineHeight: getResponsiveValue(36),
    fontWeight: 'bold',
    color: colors.deepBlue,
  },
  selected: { color: colors.red },
});
