/*
 * Offers to upload or remove the person's picture, and asks in a panel whether a new one comes
 * from the camera or the gallery. What happens after a press is decided in `useChangeAvatar`,
 * which also says whether the panel is open; here are just the buttons and the panel.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { ModalWindow } from '#/ui/modals/ModalWindow';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { TextButton } from './TextButton';
import { type AvatarChange, useChangeAvatar } from './useChangeAvatar';

/**
 * `changingAvatarDisabled` is used for the buttons alone; the remaining props are passed to the
 * hook as they come.
 */
type Props = AvatarChange & { changingAvatarDisabled: boolean };

/** The two buttons beside the person's picture, and the panel that asks where a new one comes from. */
export const SelectAvatarModal = ({ changingAvatarDisabled, ...change }: Props) => {
  const {
    selectAvatarModalVisible,
    toggleSelectAvatarModal,
    onPanelHidden,
    onCameraPress,
    onGalleryPress,
    onRemoveUserAvatar,
  } = useChangeAvatar(change);
  // `as const` keeps the icon names as literal types, which `MaterialIcon` can check, where a
  // plain array would widen them to string. The icon is also the key of its row, so it must not
  // occur twice.
  const sources = [
    { icon: 'add-a-photo', label: t('Take photo'), onPress: onCameraPress },
    { icon: 'photo-library', label: t('Choose photo from Gallery'), onPress: onGalleryPress },
  ] as const;
  // The panel reports two moments: `onDismiss` asks for it to be closed, and `onHidden` tells the
  // hook that it has gone. They need separate handlers, as the second comes later.
  return (
    <View style={styles.buttons}>
      <TextButton
        label={t('Upload a photo')}
        color={colors.royalBlue}
        disabled={changingAvatarDisabled}
        onPress={() => toggleSelectAvatarModal(true)}
      />
      <TextButton label={t('Remove photo')} disabled={changingAvatarDisabled} onPress={onRemoveUserAvatar} />
      <ModalWindow
        label={t('Upload a photo')}
        visible={selectAvatarModalVisible}
        onDismiss={() => toggleSelectAvatarModal(false)}
        onHidden={onPanelHidden}
      >
        <View style={styles.panel}>
          {sources.map(({ icon, label, onPress }) => (
            <Touchable key={icon} accessibilityRole="button" onPress={onPress} style={styles.source}>
              <MaterialIcon set={MATERIAL_ICON_SET} name={icon} color={colors.deepBlue} size={24} />
              <Text style={styles.label}>{label}</Text>
            </Touchable>
          ))}
        </View>
      </ModalWindow>
    </View>
  );
};

/**
 * `source` has a least height and no fixed one, so a label that wraps or is enlarged makes its row
 * taller.
 */
const styles = StyleSheet.create({
  buttons: { flexShrink: 1, alignItems: 'flex-start', gap: getResponsiveValue(16) },
  panel: {
    paddingVertical: getResponsiveValue(8),
    borderRadius: getResponsiveValue(12),
    backgroundColor: colors.white,
  },
  source: {
    minHeight: getResponsiveValue(56),
    paddingHorizontal: getResponsiveValue(16),
    flexDirection: 'row',
    alignItems: 'center',
    gap: getResponsiveValue(16),
  },
  label: { flexShrink: 1, fontSize: getResponsiveValue(17), color: colors.black },
});
