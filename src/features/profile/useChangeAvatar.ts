/*
 * Lets the signed-in person pick, upload or remove a picture. A source chosen in the panel is held
 * until the panel reports itself hidden; then the picture is picked and uploaded as a form.
 * Removal goes from a confirmation dialog to a mutation. Both paths meet in `changePicture`, which
 * keeps the caller's avatar control disabled while the change is sent, checked and read again.
 */
import { use, useRef, useState } from 'react';
import { Alert } from 'react-native';
import { errorText, RequestError } from '#/core/api/errors';
import { post } from '#/core/api/post';
import { log } from '#/core/log';
import { UserContext } from '#/core/session/contexts';
import { sendSignedIn } from '#/core/session/getAccessToken';
import { settings } from '#/core/settings';
import { useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import { type PictureSource, pickSquarePicture } from '#/device/pictures';
import { notify } from '#/ui/notify';
import { useIsMounted } from '#/ui/useIsMounted';
import { useRemoveUserAvatarMutation } from './operations.generated';
import { useChangeUser } from './useChangeUser';

export interface AvatarChange {
  /** Shows what has become of the picture. */
  refetchUser: () => Promise<unknown>;
  setChangingAvatarDisabled: (isDisabled: boolean) => void;
}

const SIDE = 400;

const texts = { failed: t('Photo not changed'), unknown: t('Your photo may have changed') };

/** Gives the signed-in person a new picture, or none. */
export function useChangeAvatar({ refetchUser, setChangingAvatarDisabled }: AvatarChange) {
  const userId = use(UserContext)?.id;
  const store = useAppStore();
  const change = useChangeUser();
  const [removeUserAvatar] = useRemoveUserAvatarMutation();
  const [selectAvatarModalVisible, toggleSelectAvatarModal] = useState(false);
  const isMounted = useIsMounted();

  const changePicture = async (wish: Pick<Parameters<typeof change>[0], 'send' | 'isCarriedOut'>) => {
    setChangingAvatarDisabled(true);
    // A rejected send comes back from `change` as false, already reported, so the refetch is
    // skipped and the control is still enabled below.
    if (await change({ ...wish, ...texts })) await refetchUser();
    if (isMounted.current) setChangingAvatarDisabled(false);
  };

  const upload = async (id: string, picture: Blob) => {
    const body = new FormData();
    body.append('userId', id);
    body.append('file', picture);
    await sendSignedIn(store.getState, store.dispatch, (token) =>
      post(settings.UPLOAD_AVATAR_URI, { headers: { Accept: '*/*', Authorization: `Bearer ${token}` }, body }),
    ).catch((error: RequestError) => {
      throw inServersWords(error);
    });
  };

  const onPick = async (source: PictureSource) => {
    if (!userId) return;
    try {
      const picture = await pickSquarePicture(source, SIDE);
      await changePicture({
        send: () => upload(userId, picture),
        // Asked when the upload's answer failed. Another id than the cached record's means
        // success: 'a1' before and 'a2' now, or none before and 'a2' now.
        isCarriedOut: (now, before) => now.avatar?.id !== before?.avatar?.id,
      });
    } catch (error) {
      // Failures of picking the picture end here. A rejected upload does not, since `change` has
      // dealt with it.
      notify({ alertType: 'error', title: errorText(error) });
    }
  };

  // An iPhone can't close the panel while the camera or the gallery stands on it.
  const chosen = useRef<PictureSource>(undefined);
  const choose = (source: PictureSource) => {
    chosen.current = source;
    toggleSelectAvatarModal(false);
  };
  const onPanelHidden = () => {
    if (chosen.current) void onPick(chosen.current);
    // Cleared so that closing the panel later without a choice does not start the last source
    // again.
    chosen.current = undefined;
  };

  const onRemoveUserAvatar = () =>
    Alert.alert(t('Remove Velmora Avatar'), t("Are you sure you want to remove your's avatar?"), [
      { text: t('No'), style: 'cancel' },
      {
        text: t('Yes'),
        onPress() {
          // The monitoring service's searches know it by this name.
          if (!userId) return log.error('src/pages/Profile/SelectAvatarModal/util/useChangeAvatar');
          void changePicture({
            send: () => removeUserAvatar({ variables: { userId } }),
            // Needs no earlier record to compare with: a record without an avatar is what was
            // wished.
            isCarriedOut: (now) => !now.avatar,
          });
        },
      },
    ]);

  return {
    toggleSelectAvatarModal,
    selectAvatarModalVisible,
    onPanelHidden,
    onCameraPress: () => choose('camera'),
    onGalleryPress: () => choose('gallery'),
    onRemoveUserAvatar,
  };
}

/** The upload's server says in plain words why it takes no picture. A gateway in front of it answers with a page. */
function inServersWords(error: RequestError) {
  const { answer, status } = error;
  // One '<', '{' or '[' anywhere rules the answer out: 'File too large' passes, while '<h1>Bad
  // gateway</h1>' and '{"code":1}' leave the original error as it is.
  const isText = typeof answer === 'string' && /^[^<{[]*$/.test(answer) && answer.trim() !== '';
  return isText && status ? new RequestError('refused', answer.trim(), { status, cause: error }) : error;
}
