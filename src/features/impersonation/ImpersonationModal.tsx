/*
 * Shows the dialog in which a user ID is typed and sent, or the current impersonation ended. The
 * modal hands its content a function that closes it, which goes on to the impersonation hook: the
 * buttons themselves never close the dialog. While the hook is loading, the field and the
 * Impersonate button are locked, and a problem it reports appears under the buttons.
 */
import { useState } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { t } from '#/core/text';
import { FloatingModal } from '#/ui/modals/FloatingModal';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { useLiveRegion } from '#/ui/useLiveRegion';
import { ScreenActionButton } from './ScreenActionButton';
import { useActingUserId } from './useActingUserId';
import { useImpersonate } from './useImpersonate';

/**
 * The parent owns the open state and learns of closing through onClose.
 */
type Props = { isActive: boolean; onClose: () => void };

/** Lets a system administrator act as another user. */
export const ImpersonationModal = ({ isActive, onClose }: Props) => (
  <FloatingModal label={t('Impersonation')} isOpen={isActive} onClose={onClose}>
    {(closeModal) => <Choice close={() => closeModal()} />}
  </FloatingModal>
);

/**
 * A component of its own because it needs hooks, which don't belong in the function that the modal
 * calls for its content.
 */
const Choice = ({ close }: { close: () => void }) => {
  const actingUserId = useActingUserId();
  const [text, setText] = useState('');
  const { impersonate, stop, isLoading, problem } = useImpersonate(close);
  const liveRegion = useLiveRegion(problem);
  // Serves as placeholder and as accessibility label, so the current ID can still be read out once
  // typed text has covered the placeholder.
  const hint = actingUserId
    ? `Change impersonation... (current: ${actingUserId})`
    : "Set impersonated user's ID (not org user ID)";
  // The text is kept as typed and converted only for the button. Number() drops outer spaces, so "
  // 12 " is sent as 12, and "x" becomes NaN, which disables the button. Blank text needs the check
  // with trim, since Number(" ") is 0 and would pass as an ID.
  return (
    <>
      <TextInput
        accessibilityLabel={hint}
        editable={!isLoading}
        keyboardType="number-pad"
        onChangeText={setText}
        placeholder={hint}
        placeholderTextColor={colorsV2.gray70}
        style={styles.field}
        value={text}
      />
      <View style={styles.buttons}>
        {actingUserId && <ScreenActionButton color={colorsV2.deepRed100} text="Stop Impersonating" onPress={stop} />}
        <ScreenActionButton
          color={colorsV2.green100}
          disabled={isLoading || !text.trim() || Number.isNaN(Number(text))}
          text="Impersonate"
          onPress={() => impersonate(Number(text))}
        />
      </View>
      {problem && (
        <Text accessibilityRole="alert" {...liveRegion} style={styles.problem}>
          {problem}
        </Text>
      )}
    </>
  );
};

const styles = StyleSheet.create({
  field: {
    width: '100%',
    minHeight: getResponsiveValue(48),
    paddingHorizontal: getResponsiveValue(12),
    borderRadius: getResponsiveValue(8),
    backgroundColor: colorsV2.white,
    color: colorsV2.black,
    fontSize: getResponsiveValue(14),
  },
  buttons: {
    flexDirection: 'row',
    justifyContent: 'center',
    gap: getResponsiveValue(12),
    marginTop: getResponsiveValue(12),
  },
  problem: {
    marginTop: getResponsiveValue(12),
    padding: getResponsiveValue(12),
    borderRadius: getResponsiveValue(8),
    backgroundColor: colorsV2.white,
    color: colorsV2.deepRed100,
    fontSize: getResponsiveValue(14),
    textAlign: 'center',
  },
});
