/*
 * Draws the two buttons of a decision side by side and leaves the deciding to the props. Each
 * button has its own disabled and loading flag, and its colours follow the disabled one alone.
 */
import { StyleSheet, View } from 'react-native';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { Button } from '#/ui/Button';
import { colors } from '#/ui/theme/colors';
import { SIDE_PADDING_ANDROID } from '#/ui/theme/sizes';
import type { Decision } from './useDecision';

/** At the foot of a timesheet that waits for a decision. */
export const ApproveButtons = (props: Decision) => {
  const reject = props.rejectDisabled ? fadedRed : fullRed;
  const approve = props.approveDisabled ? fadedApprove : fullApprove;
  return (
    <View style={styles.bar}>
      <Button
        look="android"
        label={t('Reject')}
        onPress={props.onReject}
        disabled={props.rejectDisabled}
        loading={props.isRejecting}
        {...reject}
        style={styles.button}
      />
      <Button
        look="android"
        label={t('Approve')}
        onPress={props.onApprove}
        disabled={props.approveDisabled}
        loading={props.isApproving}
        {...approve}
        style={styles.button}
      />
    </View>
  );
};

const full = (color: string) => ({ backgroundColor: color, borderColor: color });
/**
 * Takes the channels as bare text, because they are set into `rgba()`: '255, 85, 85' gives a
 * background of `rgba(255, 85, 85, 0.3)` and a border of `rgba(255, 85, 85, 0.1)`.
 */
const faded = (rgb: string) => ({ backgroundColor: `rgba(${rgb}, 0.3)`, borderColor: `rgba(${rgb}, 0.1)` });

const fullRed = full(colors.red);
const fadedRed = faded('255, 85, 85');
const fullApprove = full(isIos ? colors.emerald : colors.deepBlue);
const fadedApprove = faded(isIos ? '76, 193, 124' : '5, 0, 57');

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', gap: SIDE_PADDING_ANDROID },
  button: { flex: 1 },
});
