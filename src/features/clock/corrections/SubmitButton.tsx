/*
 * Draws the button that sends a correction, held back by its own form or by any other correction
 * that the clock state shows as being sent.
 */
import { t } from '#/core/text';
import { Button } from '#/ui/Button';
import { colorsV2 } from '#/ui/theme/colors';
import { useClockSelector } from '../clockContext';
import { selectAnyCorrectionIsSending } from './correctionStatuses';

type Props = { disabled: boolean; loading: boolean; onPress: () => void };

/** Only one correction is sent at a time. */
export const SubmitButton = ({ disabled, loading, onPress }: Props) => {
  const isOneSending = useClockSelector(selectAnyCorrectionIsSending);
  // Only `loading` is passed on as such; while another correction is being sent, this button is
  // merely disabled and pale.
  const isDisabled = disabled || loading || isOneSending;
  return (
    <Button
      label={t('Submit missed entry').toUpperCase()}
      disabled={isDisabled}
      loading={loading}
      onPress={onPress}
      backgroundColor={isDisabled ? colorsV2.deepBlue20 : colorsV2.green100}
      look="ios"
      width="100%"
    />
  );
};
