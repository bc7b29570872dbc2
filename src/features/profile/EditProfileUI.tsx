/*
 * Lays out the profile page: the picture with its buttons, the rows of the record, a save button
 * in the footer and the dialog for the email. All data and actions come from `useProfile`; the
 * page itself holds just whether the dialog is open. `ProfileRows` opens the dialog, which is
 * drawn beside the content and not inside it.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { Avatar } from '#/ui/Avatar';
import { Button } from '#/ui/Button';
import { PageFrame } from '#/ui/page/PageFrame';
import { PageLoading } from '#/ui/page/PageLoading';
import { QueryContent } from '#/ui/page/QueryContent';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { EditEmailModal } from './EditEmailModal';
import { ProfileRows } from './ProfileRows';
import { SelectAvatarModal } from './SelectAvatarModal';
import { useProfile } from './useProfile';

/** Who the person is, and what they may change of it. */
export const EditProfileUI = () => {
  // What isn't named here goes to `ProfileRows` as `rows`, so a value added to the hook's result
  // reaches the rows as well.
  const { query, record, isSaving, onUpdateUser, onUpdateLoginEmail, avatar, ...rows } = useProfile();
  const [isEmailOpen, setChangeEmailIsOpen] = useState(false);
  // Without a record, or during a save, there is neither a name to serve as title nor a button to
  // save with.
  const isShown = record && !isSaving;
  // During a save the loading sign replaces the rows and unmounts them, so the typed values have
  // to live in `useProfile`. The email dialog stands outside that switch and keeps its text
  // through a save.
  return (
    <PageFrame
      title={t(isIos ? 'profile' : 'myProfile')}
      isFirst
      // The person's name.
      hasOwnTitle={isShown}
      footer={
        isShown && (
          <Button
            label={t('save')}
            // A new picture is a new version of the record, which a save at the same time would not name.
            disabled={avatar.changingAvatarDisabled}
            backgroundColor={avatar.changingAvatarDisabled ? colors.deepBlue2 : colors.deepBlue}
            width="100%"
            onPress={onUpdateUser}
          />
        )
      }
      footerScrolls={isIos}
    >
      {isSaving ? (
        <PageLoading />
      ) : (
        <QueryContent query={query}>
          {() =>
            record && (
              <>
                <View style={styles.picture}>
                  <Avatar
                    size="big"
                    source={record.avatar?.originalFileDownloadUrl}
                    loading={avatar.changingAvatarDisabled}
                  />
                  <SelectAvatarModal {...avatar} />
                </View>
                <ProfileRows {...rows} record={record} onEditEmail={() => setChangeEmailIsOpen(true)} />
              </>
            )
          }
        </QueryContent>
      )}
      <EditEmailModal
        isVisible={isEmailOpen}
        setChangeEmailIsOpen={setChangeEmailIsOpen}
        onUpdateLoginEmail={onUpdateLoginEmail}
      />
    </PageFrame>
  );
};

/**
 * The space above the picture is the one measure that differs by platform, 24 on iOS and 16
 * elsewhere.
 */
const styles = StyleSheet.create({
  picture: {
    paddingTop: getResponsiveValue(isIos ? 24 : 16),
    paddingHorizontal: SIDE_PADDING_IOS,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SIDE_PADDING_IOS,
  },
});
