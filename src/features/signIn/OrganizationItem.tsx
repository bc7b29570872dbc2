/*
 * Shows one organisation with its name, its id and a button that starts work there as
 * administrator. The press hands the store and the chosen organisation user to workAs, so the row
 * keeps no state of its own.
 */
import { StyleSheet, Text, View } from 'react-native';
import { UserInterfaceType } from '#/core/constants/interface';
import type { OrgUser } from '#/core/session/person';
import { workAs } from '#/core/session/workAs';
import { useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import { Button } from '#/ui/Button';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { useLineLimit } from '#/ui/useLineLimit';

export const OrganizationItem = ({ orgUser }: { orgUser: OrgUser }) => {
  const store = useAppStore();
  // Each row's button bears the same word, so the accessibility label adds the organisation's name
  // to tell them apart. Without administrator rights the button is disabled, and its paler
  // background shows it.
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <Text numberOfLines={useLineLimit(2)} style={styles.name}>
          {orgUser.organization.name}
        </Text>
        <Text style={styles.id}>{orgUser.orgId}</Text>
      </View>
      <Button
        look="ios"
        label={t('select')}
        accessibilityLabel={`${t('select')} ${orgUser.organization.name}`}
        disabled={!orgUser.isAdmin}
        backgroundColor={orgUser.isAdmin ? colors.deepBlue : 'rgba(5, 0, 57, 0.6)'}
        onPress={() => workAs(store, { role: UserInterfaceType.ADMIN_TYPE, orgUser })}
        style={styles.select}
      />
    </View>
  );
};

/**
 * The texts take the width that the button leaves, so a long name wraps or is cut instead of
 * pushing the button out of the row.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(12),
    borderBottomWidth: 0.5,
    borderBottomColor: 'rgba(0, 0, 0, 0.2)',
  },
  texts: { flex: 1, marginRight: getResponsiveValue(16) },
  name: {
    color: colors.black,
    fontSize: getResponsiveValue(17),
    lineHeight: getResponsiveValue(22),
    fontWeight: 'bold',
  },
  select: { minWidth: getResponsiveValue(88), paddingHorizontal: getResponsiveValue(12) },
  id: { color: colors.grey1, fontSize: getResponsiveValue(14) },
});
