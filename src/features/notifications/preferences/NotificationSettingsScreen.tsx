/*
 * Draws the page where a person chooses which notifications reach the phone, which come by email,
 * and which sounds they make. The settings hook supplies the person, the reasons and the save
 * handler; for each of the two ways the reasons are narrowed to the deliverable ones and become
 * switches. Moving a switch hands a whole preference back to the hook, which drops it while an
 * earlier save is running. The troubleshooter window stands beside the page frame, gets the same
 * reasons, and is opened by a flag kept here.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { PageFrame } from '#/ui/page/PageFrame';
import { QueryContent } from '#/ui/page/QueryContent';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { TroubleshootNotificationButton } from '../troubleshooter/TroubleshootNotificationButton';
import { TroubleshootNotificationModal } from '../troubleshooter/TroubleshootNotificationModal';
import { defaultOf, isAboutNewJobs, type NotificationReason, UserNotificationType } from './notificationReasons';
import { Option } from './Option';
import { SoundLink } from './SoundLink';
import { EDIT_SOUND_MODE } from './useEditSound';
import { useNotificationSettings } from './useNotificationSettings';

/**
 * The values are the field names of a stored preference, so one value picks both the delivery
 * methods to look for and the boolean to read or write.
 */
const { ReceiveEmailNotifications, ReceiveSmsNotifications } = UserNotificationType;

const Settings = () => {
  const { query, user, reasons, isSaving, onValueChange } = useNotificationSettings();
  // Kept here and not in the button, because the button can be drawn in either of two places while
  // there is one window for both.
  const [isTroubleshooting, setIsTroubleshooting] = useState(false);
  const troubleshoot = <TroubleshootNotificationButton troubleshootNotifications={() => setIsTroubleshooting(true)} />;
  // Builds the props for one section's switches, in the order of the reasons. A reason that can
  // only be pushed gets a row under mobile and none under email.
  const optionsFor = (notificationType: UserNotificationType) => {
    // Only undefined means that there is no such way. 'OFF' is a default too and keeps its row, so
    // a plain truth test on the method's presence is not replaced by one on its setting.
    const deliverable = reasons.filter((reason) => defaultOf(reason, notificationType) !== undefined);
    // Some things are always told.
    const isLocked = (reason: NotificationReason) => defaultOf(reason, notificationType) === 'ALWAYS_ON';
    return deliverable.map((reason) => ({ reason, disabled: isLocked(reason), notificationType, onValueChange }));
  };
  return (
    <View style={styles.page}>
      <PageFrame title={t('notificationPreferences')} isFirst>
        <QueryContent query={query}>
          {() =>
            user && (
              <>
                <Heading text={t('mobile')} />
                {optionsFor(ReceiveSmsNotifications).map((option) => (
                  <View key={option.reason.enumValue}>
                    <Option {...option} user={user} />
                    {isAboutNewJobs(option.reason) && (
                      <SoundLink
                        label={t('New available job sound')}
                        editingMode={EDIT_SOUND_MODE.NEW_ASSIGNMENT_SOUND}
                        value={user.preferences?.mobileAppAvailableAssignmentSound}
                      />
                    )}
                  </View>
                ))}
                {reasons.length > 0 && (
                  <SoundLink
                    label={t('Other notification sound')}
                    editingMode={EDIT_SOUND_MODE.DEFAULT_SOUND}
                    value={user.preferences?.mobileAppDefaultSound}
                  />
                )}
                {troubleshoot}
                <Heading text={t('email')} />
                {optionsFor(ReceiveEmailNotifications).map((option) => (
                  <Option key={option.reason.enumValue} {...option} user={user} />
                ))}
              </>
            )
          }
        </QueryContent>
        {/* Whoever is cut off can find out why. */}
        {!user && query.some(({ isError }) => isError) && troubleshoot}
      </PageFrame>
      {/* On an iPhone a switch moves under the finger, also when nothing comes of it. */}
      {isIos && isSaving && <View style={StyleSheet.absoluteFill} />}
      <TroubleshootNotificationModal
        isVisible={isTroubleshooting}
        toggleVisibility={() => setIsTroubleshooting(false)}
        validMobileNotifications={reasons}
      />
    </View>
  );
};

/** Android's page stays below that of the sounds. */
export const NotificationSettingsScreen = isIos ? renderOnlyWhenFocused(Settings) : Settings;

/**
 * Settings uses this and the styles although they are declared further down. That works because it
 * reads them when it renders, after the module has been loaded.
 */
const Heading = ({ text }: { text: string }) => (
  <Text accessibilityRole="header" style={styles.heading}>
    {text}
  </Text>
);

const styles = StyleSheet.create({
  page: { flex: 1 },
  heading: {
    marginTop: getResponsiveValue(24),
    marginBottom: getResponsiveValue(4),
    marginHorizontal: SIDE_PADDING_IOS,
    fontSize: getResponsiveValue(20),
    lineHeight: getResponsiveValue(26),
    fontWeight: 'bold',
    color: colors.black,
  },
});
