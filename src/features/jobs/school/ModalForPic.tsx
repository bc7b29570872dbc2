/*
 * Shows one picture in a modal, with a spinner while it loads and a way to retry when it fails.
 * The caller owns the link and the visibility, while the progress of loading is kept in Picture.
 */
import { useState } from 'react';
import { ActivityIndicator, Image, StyleSheet, View } from 'react-native';
import { t } from '#/core/text';
import { ModalContainer } from '#/ui/modals/ModalContainer';
import { LoadFailed } from '#/ui/page/LoadFailed';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';

/**
 * The same shape as `viewer` from useProfileFiles, which the pages spread into this component.
 */
type Props = { currImgLink: string; isModalVisible: boolean; setIsModalVisible: (isVisible: boolean) => void };

/** One picture over the page. */
export const ModalForPic = ({ currImgLink, isModalVisible, setIsModalVisible }: Props) => (
  <ModalContainer label={t('Picture')} visible={isModalVisible} setVisibility={setIsModalVisible} withBackdropPress>
    <View style={styles.box}>
      <Picture key={currImgLink} uri={currImgLink} />
      <Touchable
        accessibilityRole="button"
        accessibilityLabel={t('Close')}
        hitSlop={10}
        onPress={() => setIsModalVisible(false)}
        style={styles.close}
      >
        <MaterialIcon set={MATERIAL_ICON_SET} name="close" color={colors.white} size={20} />
      </Touchable>
    </View>
  </ModalContainer>
);

/**
 * Its parent uses the link as key, so another link mounts a new Picture that starts at 'loading'.
 * Without the key, the state of the last picture would be carried over to the next.
 */
const Picture = ({ uri }: { uri: string }) => {
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>('loading');
  // Returning here unmounts the Image. A retry sets 'loading', which mounts a new one with the
  // same link, and so the loading starts again.
  if (state === 'failed') return <LoadFailed onRetry={() => setState('loading')} />;
  // The Image has to be there while the spinner shows, because its own onLoad and onError are what
  // end that state.
  return (
    <>
      {state === 'loading' && <ActivityIndicator size="large" color={colors.red} style={StyleSheet.absoluteFill} />}
      <Image
        accessibilityIgnoresInvertColors
        resizeMode="contain"
        source={{ uri }}
        onLoad={() => setState('loaded')}
        onError={() => setState('failed')}
        style={styles.picture}
      />
    </>
  );
};

const styles = StyleSheet.create({
  box: { width: '100%', height: '40%', backgroundColor: colors.white },
  picture: { width: '100%', height: '100%' },
  close: {
    position: 'absolute',
    top: 8,
    right: 8,
    width: 26,
    height: 26,
    borderRadius: 13,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
});
