/*
 * Draws the one or two buttons at the foot of a job in a row, taking before giving up. A button
 * whose props are missing is left out, and the other then fills the width, since each has `flex:
 * 1`.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '#/ui/Button';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import type { JobButtonsProps } from './jobButtonsProps';

export const JobButtons = ({ giveUp, take }: JobButtonsProps) => {
  // Fill and border share this value, so a disabled button pales as a whole. Without `take` it is
  // still worked out, but nothing reads it.
  const blue = take?.disabled ? 'rgba(5, 0, 57, 0.5)' : colors.deepBlue;
  return (
    <View style={styles.row}>
      {take && <Button {...take} backgroundColor={blue} borderColor={blue} style={styles.button} />}
      {giveUp && (
        <Button
          {...giveUp}
          backgroundColor={colors.white}
          borderColor={colors.mischka}
          labelColor={giveUp.disabled ? 'rgba(255, 85, 85, 0.5)' : colors.red}
          spinnerColor={colors.red}
          style={styles.button}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: getResponsiveValue(17) },
  button: { flex: 1 },
});
