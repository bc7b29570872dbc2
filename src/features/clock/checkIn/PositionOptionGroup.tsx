/*
 * Draws one list of positions as cards, with an optional title and a single network warning above
 * them. Each card shows either the time of the check-in or a button for it. The pressed button
 * calls the option's onCheckIn, while the state of sending comes from the context, so the group
 * must stand inside CheckInProvider.
 */
import { format } from 'date-fns';
import { StyleSheet, Text, View } from 'react-native';
import { settings } from '#/core/settings';
import { t } from '#/core/text';
import { readDate } from '#/core/time/dates';
import { Button } from '#/ui/Button';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_COMMUNITY_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { typographyStyles } from '#/ui/theme/typographyStyles';
import { useTextGrowth } from '#/ui/useTextGrowth';
import { useCheckInContext } from './CheckInProvider';
import type { PositionOption } from './positionOptions';
import { useOpenLink } from './useOpenLink';

/**
 * With scheduled set, the buttons are filled; otherwise they are outlined, as the less expected
 * choice.
 */
type Props = {
  title?: string;
  options: readonly PositionOption[];
  scheduled?: boolean;
};

/**
 * The warning appears once, however many positions fail the network check. An empty list without a
 * title leaves an empty group.
 */
export const PositionOptionGroup = ({ title, options, scheduled = false }: Props) => (
  <View style={styles.group}>
    {title && (
      <Text accessibilityRole="header" style={[typographyStyles.bodySemiBold, styles.pale]}>
        {title}
      </Text>
    )}
    {options.some(({ ipIsValid }) => !ipIsValid) && <NetworkWarning />}
    {options.map((option) => (
      <Card key={option.positionId} {...option} scheduled={scheduled} />
    ))}
  </View>
);

const NetworkWarning = () => {
  // Undefined until the phone has confirmed that it can open the address; until then the text
  // stands without its link.
  const openHelp = useOpenLink(settings.IP_RESTRICTIONS_HELP_URL);
  return (
    <View style={styles.warning}>
      <MaterialIcon
        set={MATERIAL_COMMUNITY_ICON_SET}
        name="alert-outline"
        color={colorsV2.deepBlue100}
        size={getResponsiveValue(20)}
      />
      <Text style={[typographyStyles.bodyRegular, styles.warningText]}>
        {t('Remote check in disabled for one or more positions.')}
        {openHelp && (
          <>
            {'\u00a0'}
            <Text accessibilityRole="link" onPress={openHelp} style={styles.link}>
              {t('Learn more.')}
            </Text>
          </>
        )}
      </Text>
    </View>
  );
};

/**
 * The time decides what stands on the right: a checked-in card has no button, whatever ipIsValid
 * says.
 */
const Card = ({ scheduled, ...option }: PositionOption & { scheduled: boolean }) => {
  const { positionTitle, positionTypeName, locationDisplay, checkInTime } = option;
  // A time of 14:05 reads "2:05 PM". A null or missing time stays falsy, which leads to the button
  // below.
  const time = checkInTime && format(readDate(checkInTime), 'h:mm a');
  // With enlarged text the row may wrap. The automatic left margin of the time and of the button
  // keeps them at the right edge, on a line of their own too.
  return (
    <View style={[styles.card, useTextGrowth() > 1 && styles.enlarged, checkInTime && styles.checkedIn]}>
      <View style={styles.texts}>
        {option.showPositionTypeNames && (
          <Text style={[typographyStyles.bodyRegular, styles.pale]}>{positionTypeName}</Text>
        )}
        <Text style={[typographyStyles.h1, styles.dark]}>{positionTitle}</Text>
        <Text style={[typographyStyles.bodyRegular, checkInTime ? styles.green : styles.pale]}>{locationDisplay}</Text>
      </View>
      {time ? (
        <View accessible accessibilityLabel={t('Checked in at {{time}}', { time })} style={styles.time}>
          <MaterialIcon
            set={MATERIAL_COMMUNITY_ICON_SET}
            name="check-circle"
            color={colorsV2.deepGreen100}
            size={getResponsiveValue(20)}
          />
          <Text style={[typographyStyles.bodySemiBold, styles.green]}>{time}</Text>
        </View>
      ) : (
        <CheckInButton {...option} scheduled={scheduled} />
      )}
    </View>
  );
};

type ButtonProps = Pick<PositionOption, 'positionId' | 'ipIsValid' | 'onCheckIn'> & { scheduled: boolean };

/**
 * Has three looks: scheduled gives white on deep blue, unscheduled gives deep blue on white with a
 * border, and a failed network check gives white on pale blue, disabled, for either kind.
 */
const CheckInButton = ({ positionId, ipIsValid, scheduled, onCheckIn }: ButtonProps) => {
  // One check-in on its way disables the buttons of both groups, but the spinner shows just on the
  // position that is being sent.
  const { sendingId } = useCheckInContext();
  // The label, the spinner and the border follow from this, so it has to agree with the background
  // colours chosen below.
  const isFilled = scheduled || !ipIsValid;
  return (
    <Button
      label={t('Check In')}
      disabled={!ipIsValid || sendingId !== undefined}
      loading={sendingId === positionId}
      onPress={onCheckIn}
      look="ios"
      backgroundColor={ipIsValid ? (scheduled ? colorsV2.deepBlue100 : colorsV2.white) : colorsV2.deepBlue20}
      labelColor={isFilled ? colorsV2.white : colorsV2.deepBlue100}
      spinnerColor={isFilled ? colorsV2.white : colorsV2.deepBlue100}
      style={[styles.button, !isFilled && styles.bordered]}
    />
  );
};

/**
 * The texts may shrink, so that a long title wraps instead of pushing the time or the button out
 * of the card.
 */
const styles = StyleSheet.create({
  group: { gap: getResponsiveValue(12) },
  warning: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: getResponsiveValue(10),
    padding: getResponsiveValue(12),
    borderRadius: 4,
    backgroundColor: colorsV2.yellow20,
  },
  warningText: { flex: 1, color: colorsV2.deepBlue100 },
  link: { color: colorsV2.blue100 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: getResponsiveValue(12),
    padding: getResponsiveValue(12),
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colorsV2.deepBlue60,
    backgroundColor: colorsV2.white,
  },
  /** What doesn't fit beside the position stands below it. */
  enlarged: { flexWrap: 'wrap' },
  checkedIn: { borderColor: colorsV2.deepGreen100, backgroundColor: colorsV2.green10 },
  texts: { flexShrink: 1, gap: getResponsiveValue(2) },
  pale: { color: colorsV2.deepBlue60 },
  dark: { color: colorsV2.deepBlue100 },
  green: { color: colorsV2.deepGreen100 },
  time: { flexDirection: 'row', alignItems: 'center', gap: getResponsiveValue(6), marginLeft: 'auto' },
  button: { marginLeft: 'auto', minWidth: getResponsiveValue(96), paddingHorizontal: getResponsiveValue(12) },
  bordered: { borderWidth: 1, borderColor: colorsV2.deepBlue60 },
});
