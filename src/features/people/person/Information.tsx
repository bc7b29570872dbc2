/*
 * Shows a person's contact details and account facts, and lets those with the permission send a
 * password reset. Most of it comes ready in `orgUser` from the tab around it; the last login alone
 * is asked for here, so the section can be drawn before that answer. Small helpers below turn
 * nullable fields into lines of text, and a value that isn't there gets a wording of its own
 * instead of a blank line.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Can } from '#/core/access/Can';
import { skipToken } from '#/core/api/queryLayer';
import { OrgUserRole, PermissionEnum } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { formatIsoDateIfPossible } from '#/core/time/dates';
import { Button } from '#/ui/Button';
import { PhoneLink } from '#/ui/links/PhoneLink';
import { notify } from '#/ui/notify';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { useResetPassword } from '#/ui/useResetPassword';
import { useGetOrgUserLastLoginQuery } from '../operations.generated';
import { Fact, factStyles } from './Fact';
import { SectionTitle } from './SectionTitle';
import { SectionWrapper } from './SectionWrapper';

type Maybe = string | null;

type Props = {
  orgUser: {
    id: string;
    userId: Maybe;
    orgId: string;
    email: Maybe;
    formattedPhone: Maybe;
    address1: Maybe;
    /** Only an employee's record has a second line. */
    address2?: Maybe;
    city: Maybe;
    state: Maybe;
    postalCode: Maybe;
    dateOfBirth: Maybe;
    loginEmail: Maybe;
  };
  permissionSet?: { name: Maybe } | null;
  isSuperUser?: boolean;
  selectedRole: OrgUserRole;
};

/** How to reach a person, and their account. */
export const Information = ({ orgUser, permissionSet, isSuperUser = false, selectedRole }: Props) => {
  const { id, email, formattedPhone, loginEmail, dateOfBirth } = orgUser;
  const resetPassword = useResetPassword();
  // Without an id nothing is asked. Otherwise a cached login time shows at once and is replaced
  // when the server answers.
  const { data } = useGetOrgUserLastLoginQuery({
    variables: id ? { id } : skipToken,
    fetchPolicy: 'cache-and-network',
  });
  // Undefined while the answer is on its way as well as when there is no login; both read 'Not
  // Available'.
  const lastLogin = data?.orgUser?.lastLoginById?.lastLogin;

  const onResetPassword = async () => {
    const resetPasswordInput = { id: orgUser.userId ?? '', orgId: orgUser.orgId };
    const answer = await resetPassword({ variables: { resetPasswordInput } });
    // Success is announced only when the server confirms it; an answer without data passes
    // silently here.
    if (answer.data?.user?.resetPassword) {
      notify({ alertType: 'success', title: t('Reset password email has been sent') });
    }
  };

  // Administrators get no line for permissions. For the phone, `values` is empty when there is a
  // number, because the link below the label takes the place of the plain line.
  return (
    <SectionWrapper>
      <SectionTitle title={t('information')} />
      {selectedRole !== OrgUserRole.Administrator && (
        <Fact label={t('permissions')} values={[describePermissions(permissionSet, isSuperUser)]} />
      )}
      <Fact label={t('email')} values={[email || t('Not specified')]} />
      <Fact label={t('phone')} values={formattedPhone ? [] : [t('Not specified')]}>
        {formattedPhone && (
          <View style={styles.phone}>
            <PhoneLink formattedPhone={formattedPhone} />
          </View>
        )}
      </Fact>
      <Fact label={t('address')} values={listAddress(orgUser)} />
      <Fact label={t('dateOfBirth')}>
        <Text style={[factStyles.value, styles.date]}>
          {dateOfBirth ? formatIsoDateIfPossible(toDay(dateOfBirth), 'MMM d, yyyy') : t('Not Specified')}
        </Text>
      </Fact>
      <Fact label={t('username')} values={[loginEmail || t('Not specified')]} />
      <Can do={[PermissionEnum.UserResetPassword]}>
        <View style={styles.password}>
          <View style={styles.passwordLabel}>
            <Text style={factStyles.label}>{t('password')}</Text>
            <MaterialIcon set={MATERIAL_ICON_SET} name="info" color={colors.black} size={getResponsiveValue(16)} />
          </View>
          <Button
            label={t('reset')}
            onPress={onResetPassword}
            backgroundColor={colors.red}
            borderColor={colors.red}
            width={getResponsiveValue(97)}
            style={styles.reset}
          />
        </View>
      </Can>
      <Fact
        label={t('lastLogin')}
        values={[lastLogin ? formatIsoDateIfPossible(lastLogin, 'MMM d, yyyy h:mm a') : t('Not Available')]}
      />
    </SectionWrapper>
  );
};

/**
 * A permission set wins over the super user flag: `{ name: null }` reads 'No Permissions Defined'
 * even for a super user. 'Org Admin' needs the flag and no set at all; with neither, the line is
 * empty.
 */
const describePermissions = (permissionSet: Props['permissionSet'], isSuperUser: boolean) =>
  permissionSet ? permissionSet.name || t('No Permissions Defined') : isSuperUser ? t('Org Admin') : '';

function listAddress({ address1, address2, city, state, postalCode }: Props['orgUser']) {
  // The first address line decides: a city or postal code without it isn't shown.
  if (!address1) return [t('Not specified')];
  // Filtering before joining avoids stray blanks: a null state with '12345' gives '12345', not '
  // 12345'.
  const region = [state, postalCode].filter(Boolean).join(' ');
  // '4 Elm St', null, 'Springfield' and 'IL 62701' give two lines, '4 Elm St' and 'Springfield, IL
  // 62701'. If city and region are both empty, their line is dropped too.
  return [address1, address2, [city, region].filter(Boolean).join(', ')].filter((line) => line) as string[];
}

/** A birthday is the same day everywhere, also when the server adds a time. */
const toDay = (date: string) => date.replace(/T.*/, '');

/**
 * The margin in `phone` is negative: where 22 isn't scaled it is (22 - 44) / 2 = -11 above and
 * below, so a link 44 high takes up 22 in the layout.
 */
const styles = StyleSheet.create({
  /** The link is as high as a finger, the line isn't. */
  phone: { marginVertical: (getResponsiveValue(22) - 44) / 2 },
  date: { color: colors.grey2 },
  password: { gap: getResponsiveValue(8) },
  passwordLabel: { flexDirection: 'row', alignItems: 'center', gap: getResponsiveValue(6) },
  reset: { minHeight: getResponsiveValue(44) },
});
