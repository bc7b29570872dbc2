/*
 * Draws one labelled switch for one reason and one way of telling. It keeps no state: the value
 * comes from the preferences passed in, and a move is turned into the reason's complete
 * preference, which the caller has to save and pass back down for the new value to show.
 */
import { StyleSheet, Text, View } from 'react-native';
import { isIos } from '#/core/platform';
import type { NotificationPreference, UserRecord } from '#/features/profile';
import { FormToggle } from '#/ui/forms/FormToggle';
import { formRow } from '#/ui/forms/formRow';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import {
  changePreference,
  type NotificationReason,
  preferenceOf,
  type UserNotificationType,
} from './notificationReasons';

type Props = {
  reason: NotificationReason;
  /**
   * Nothing but the preferences is read, so a whole user record will do as well as a smaller
   * object.
   */
  user: Pick<UserRecord, 'preferences'>;
  disabled: boolean;
  /** Takes the reason's preference as it is to be. */
  onValueChange: (preference: NotificationPreference) => void;
  /** Which of the reason's switches this is. */
  notificationType: UserNotificationType;
};

/** Whether somebody is told something in one way. */
export const Option = ({ reason, user, disabled, onValueChange, notificationType }: Props) => {
  // May be null or undefined, which both helpers accept. The switch then reads as off, and the
  // first move fills in the other ways from the server's defaults.
  const preferences = user.preferences?.notificationPreferences;
  // The description may be missing, while the text and the switch's label both get a string.
  const label = reason.description ?? '';
  return (
    <View style={[formRow.row, styles.row]}>
      <Text style={[styles.label, disabled && styles.disabledLabel]}>{label}</Text>
      <FormToggle
        label={label}
        value={preferenceOf(preferences, reason)?.[notificationType] ?? false}
        disabled={disabled}
        onChange={(value) => onValueChange(changePreference(preferences, reason, notificationType, value))}
        style={!isIos && disabled && styles.disabledSwitch}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { gap: getResponsiveValue(12), paddingHorizontal: SIDE_PADDING_IOS },
  label: {
    flexShrink: 1,
    maxWidth: '80%',
    fontSize: getResponsiveValue(16),
    lineHeight: getResponsiveValue(22),
    color: colors.black,
  },
  disabledLabel: { color: 'rgba(0, 0, 0, 0.5)' },
  disabledSwitch: { opacity: 0.3 },
});
