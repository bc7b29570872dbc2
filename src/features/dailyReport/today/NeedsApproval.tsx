/*
 * Shows a boxed line with a count and a link to the approvals page, and nothing when the count is
 * zero or less. The count comes from the caller; the press handler needs no state, so it stands
 * outside the component. The comparison with 0 yields a boolean, so no bare 0 is rendered outside
 * a `Text`.
 */
import { StyleSheet, Text } from 'react-native';
import { isIos } from '#/core/platform';
import { inside, openInShell } from '#/core/routes/openInShell';
import { ADMIN_APPROVAL, ADMIN_TASKS_ROUTE } from '#/core/routes/routeNames';
import { t } from '#/core/text';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';

/**
 * On iOS the approvals page is reached through the tasks route, with the approval page nested
 * inside its params. Elsewhere it is a page of its own.
 */
const openApprovals = () =>
  openInShell(
    isIos ? { page: ADMIN_TASKS_ROUTE, params: inside([ADMIN_APPROVAL], undefined) } : { page: ADMIN_APPROVAL },
  );

/** Leads to what waits for a decision, if anything does. */
export const NeedsApproval = ({ needsApprovalcount }: { needsApprovalcount: number }) =>
  needsApprovalcount > 0 && (
    <Text style={styles.box}>
      {`You have ${needsApprovalcount} items waiting for your approval. `}
      <Text accessibilityRole="link" onPress={openApprovals} style={styles.link}>
        {t('Review')}
      </Text>
    </Text>
  );

const styles = StyleSheet.create({
  box: {
    marginHorizontal: SIDE_PADDING_IOS,
    marginTop: getResponsiveValue(16),
    paddingHorizontal: getResponsiveValue(12),
    paddingVertical: getResponsiveValue(11),
    borderWidth: 1,
    borderRadius: getResponsiveValue(4),
    borderColor: colors.yellow,
    backgroundColor: colors.barleyWhite,
    fontSize: getResponsiveValue(15),
    lineHeight: getResponsiveValue(22),
    color: colors.black,
  },
  link: { color: colors.blue, textDecorationLine: 'underline' },
});
