/*
 * Draws one row of the list: picture, name and phone, and on iOS the roles as well. A press hands
 * the whole person to the parent, so one handler can serve all rows. The component is exported in
 * a memoised form that compares props by content, as a new but equal person object needn't be
 * drawn again.
 */
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useCanDo } from '#/core/access/useCanDo';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { isDeepEqual } from '#/core/utils/createDeepEqualSelector';
import { fullName } from '#/core/utils/fullName';
import { Avatar } from '#/ui/Avatar';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { canSee, rolesOf } from '../person/roles';
import type { PersonRow } from '../routeParams';

/**
 * Both props take part in the comparison, so the handler should stay the same between drawings,
 * too.
 */
type Props = { person: PersonRow; onPress: (person: PersonRow) => void };

const Item = ({ person, onPress }: Props) => {
  const canDo = useCanDo();
  const { avatar, formattedPhone } = person;
  // Roles that the viewer may not see are left out. The list is worked out on both platforms,
  // since the hook and the filter run before the platform is asked, but only iOS prints it. With
  // no role left, the label stands there with nothing after it.
  const roles = rolesOf(person).filter(({ value }) => canSee(canDo, value));
  return (
    <Touchable accessibilityRole="button" onPress={() => onPress(person)} style={styles.row}>
      <Avatar source={avatar?.thumbnailDownloadUrl} />
      <View style={styles.texts}>
        <Text style={styles.name}>{fullName(person)}</Text>
        {formattedPhone ? (
          <Text style={styles.detail}>{isIos ? `${t('Phone: ')}${formattedPhone}` : formattedPhone}</Text>
        ) : null}
        {isIos && <Text style={styles.detail}>{`${t('Role: ')}${roles.map(({ label }) => label).join(', ')}`}</Text>}
      </View>
    </Touchable>
  );
};

/** Drawn once, however often the list grows: each of its answers brings all the others again. */
export const PersonItem = memo(Item, isDeepEqual);

const styles = StyleSheet.create({
  row: {
    minHeight: getResponsiveValue(60),
    flexDirection: 'row',
    alignItems: 'center',
    gap: getResponsiveValue(12),
    paddingVertical: getResponsiveValue(9),
    paddingLeft: SIDE_PADDING_IOS,
    // The iOS look has letters over the edge of the list.
    paddingRight: isIos ? getResponsiveValue(32) : SIDE_PADDING_IOS,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.grey3,
  },
  texts: { flex: 1 },
  name: { fontSize: getResponsiveValue(17), lineHeight: getResponsiveValue(22), color: colors.black },
  detail: { fontSize: getResponsiveValue(13), lineHeight: getResponsiveValue(18), color: colors.doveGray },
});
