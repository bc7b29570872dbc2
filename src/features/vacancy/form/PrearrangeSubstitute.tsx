import { StyleSheet, Text, View } from 'react-native';
import { Can } from '#/core/access/Can';
import { PermissionEnum } from '#/core/api/schema.generated';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { Avatar } from '#/ui/Avatar';
import { ListRow } from '#/ui/lists/ListRow';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import type { Substitute } from '../record/VacancyForm';

type Props = {
  substitute: Substitute | undefined;
  onPress: () => void;
  disabled: boolean;
  /** For a vacancy that isn't saved yet. */
  isCreate: boolean;
  visibilityPending: boolean;
  onRemove: () => void;
};

/** Who takes the vacancy, and the way to choose somebody. */
export const PrearrangeSubstitute = ({
  substitute,
  onPress,
  disabled,
  isCreate,
  visibilityPending,
  onRemove,
}: Props) => {
  const remove = { text: t('Remove'), handler: onRemove, color: colors.deepBlue };
  const actions = isIos ? [remove] : [{ text: t('Reassign'), handler: onPress }, remove];
  return (
    <View>
      <Text accessibilityRole="header" style={styles.heading}>
        {substitute || disabled ? t('substitute') : t(isCreate ? 'prearrangeSub' : 'assignSub')}
      </Text>
      {visibilityPending && <Text style={styles.pending}>{t('Visibility pending approval')}</Text>}
      {disabled ? (
        <View style={[styles.still, styles.disabled]}>
          <Person substitute={substitute} />
        </View>
      ) : (
        <ListRow onPress={onPress} menuOpts={substitute ? actions : []}>
          <Person substitute={substitute} hint={t('Tap to select')} />
          {isIos && (
            <MaterialIcon
              set={MATERIAL_ICON_SET}
              name="chevron-right"
              color={colors.grey3}
              size={28}
              style={styles.chevron}
            />
          )}
        </ListRow>
      )}
    </View>
  );
};

type PersonProps = { substitute: Substitute | undefined; hint?: string };

const Person = ({ substitute, hint }: PersonProps) => (
  <View style={styles.person}>
    <Avatar source={substitute?.avatarThumbUrl} />
    {substitute ? (
      <View style={styles.texts}>
        <Text style={styles.name}>{`${substitute.firstName} ${substitute.lastName}`}</Text>
        {substitute.formattedPhone && (
          <Can do={[PermissionEnum.SubstituteViewPhone]}>
            <Text style={styles.detail}>{substitute.formattedPhone}</Text>
          </Can>
        )}
        {substitute.email && (
          <Can do={[PermissionEnum.SubstituteViewEmail]}>
            <Text style={styles.detail}>{substitute.email}</Text>
          </Can>
        )}
      </View>
    ) : (
      <View style={styles.texts}>
        <Text style={styles.name}>{t('No substitute selected')}</Text>
        {hint && <Text style={styles.detail}>{hint}</Text>}
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  heading: {
    marginTop: getResponsiveValue(24),
    marginHorizontal: SIDE_PADDING_IOS,
    fontSize: getResponsiveValue(17),
    lineHeight: getResponsiveValue(22),
    fontWeight: 'bold',
  },
  pending: {
    marginHorizontal: SIDE_PADDING_IOS,
    fontSize: getResponsiveValue(13),
    lineHeight: getResponsiveValue(18),
    color: colors.doveGray,
  },
  still: { paddingHorizontal: SIDE_PADDING_IOS, paddingVertical: getResponsiveValue(12) },
  disabled: { opacity: 0.5 },
  person: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: getResponsiveValue(12) },
  texts: { flex: 1 },
  name: { fontSize: getResponsiveValue(17), lineHeight: getResponsiveValue(22) },
  detail: { fontSize: getResponsiveValue(15), lineHeight: getResponsiveValue(20), color: colors.doveGray },
  chevron: { alignSelf: 'center' },
});
