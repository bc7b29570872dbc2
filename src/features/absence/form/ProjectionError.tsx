/*
 * Shows why a projection failed, with a way to ask for it again. The lines come from the server's
 * refusals if there are any, otherwise from the error itself.
 */
import { StyleSheet, View } from 'react-native';
import { errorText, serverRefusals } from '#/core/api/errors';
import { t } from '#/core/text';
import { useServerBack } from '#/ui/page/useServerBack';
import { AbsenceTypography } from '#/ui/redesign/AbsenceTypography';
import { UniversalButton } from '#/ui/redesign/UniversalButton';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { translateErrorCodeToMessage } from '../screen/translateErrorCodeToMessage';

/** Why the server could not say what the days lead to. Until it has, the absence can't be saved. */
export function ProjectionError({ error, onRetry }: { error: unknown; onRetry: () => void }) {
  // The hook gets the same callback as the button, so both ways of trying again do the same.
  useServerBack(onRetry);
  return (
    <View style={styles.box}>
      <AbsenceTypography variant="bold" error>
        {getProjectionErrorLines(error).join('\n')}
      </AbsenceTypography>
      <UniversalButton title={t('Try again')} variant="secondary" onPress={onRetry} />
    </View>
  );
}

export function getProjectionErrorLines(error: unknown) {
  // Warnings are left out, as they don't explain a failure.
  const refusals = serverRefusals(error).filter(({ severity }) => severity === 'Error');
  // A translated message for the code wins, then the server's own text, then the bare code.
  const lines = refusals.map(({ code, text }) => translateErrorCodeToMessage(code, t) ?? text ?? code ?? '');
  // Without a single refusal, as when the phone is offline, the general text of the error stands
  // in, so the heading never stays alone.
  return [t('Error:'), ...(lines.length > 0 ? lines : [errorText(error)])];
}

const styles = StyleSheet.create({
  box: { gap: getResponsiveValue(12), paddingHorizontal: SIDE_PADDING_IOS, paddingVertical: getResponsiveValue(16) },
});
