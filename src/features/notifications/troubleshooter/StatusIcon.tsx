/*
 * Shows the status of a check as a coloured icon, or as a spinner while it runs. The status text
 * itself is the accessibility label, so the meaning doesn't hang on colour.
 */
import { View } from 'react-native';
import { Spinner } from '#/ui/Spinner';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_COMMUNITY_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { TroubleshootStatus } from './troubleshootChecks';

const SIZE = getResponsiveValue(24);

/**
 * Shared by two statuses, which look alike here and differ only in their label.
 */
const failed = { name: 'close-circle-outline', color: colorsV2.deepRed100 } as const;
/**
 * Loading has no entry because the spinner is drawn for it before the table is read. Any other
 * status without an entry would no longer type-check.
 */
const icons = {
  [TroubleshootStatus.Waiting]: { name: 'dashed-circle-outline', color: colorsV2.gray60 },
  [TroubleshootStatus.Passed]: { name: 'check-circle-outline', color: colorsV2.green100 },
  [TroubleshootStatus.Failed]: failed,
  [TroubleshootStatus.Unexpected]: failed,
  [TroubleshootStatus.Warning]: { name: 'alert-outline', color: colorsV2.yellow100 },
} as const;

export const StatusIcon = ({ status }: { status: TroubleshootStatus }) => (
  <View accessible role="img" accessibilityLabel={status}>
    {status === TroubleshootStatus.Loading ? (
      <Spinner size={SIZE} color={colorsV2.deepBlue100} />
    ) : (
      <MaterialIcon set={MATERIAL_COMMUNITY_ICON_SET} size={SIZE} {...icons[status]} />
    )}
  </View>
);
