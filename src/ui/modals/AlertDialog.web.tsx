/*
 * Draws the arguments of an `Alert.alert` call as a dialog with a column of buttons. Every way out
 * goes through `close`, which is handed the callback that belongs to it: the pressed button's
 * `onPress`, or `onDismiss` when a cancelable alert is dismissed. The `WindowGround` around it
 * supplies a window place of its own, apart from the one the app's windows share.
 */
import { type Alert, StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { Button } from '../Button';
import { colors } from '../theme/colors';
import { ModalWindow } from './ModalWindow';
import { createWindowPlace, WindowGround } from './windowPlace';

/**
 * The argument tuple of `Alert.alert`: title, message, buttons and options, in that order.
 */
export type Shown = Parameters<typeof Alert.alert>;

/** An alert is the phone's: it waits for no window of the app. */
const phone = { place: createWindowPlace(), isOpen: true };

/** What the phones' own alerts look like in the browser. */
export const AlertDialog = ({ alert, close }: { alert: Shown; close: (answer?: () => void) => void }) => {
  // An alert called without buttons still gets one to leave by; its OK has no `onPress`, so
  // `close` receives undefined and just takes the alert away.
  const [title, message, buttons = [{ text: 'OK' }], options] = alert;
  return (
    <WindowGround value={phone}>
      <ModalWindow
        visible
        label={title || message || t('Notice')}
        onDismiss={options?.cancelable ? () => close(options.onDismiss) : undefined}
      >
        <View accessibilityRole="alert" style={styles.alert}>
          {Boolean(title) && <Text style={styles.title}>{title}</Text>}
          {Boolean(message) && <Text>{message}</Text>}
          {buttons.map(({ text, style, onPress }) => (
            <Button
              look="android"
              key={text}
              label={text}
              width="100%"
              backgroundColor={style === 'destructive' ? colors.red : colors.deepBlue}
              onPress={() => close(onPress)}
            />
          ))}
        </View>
      </ModalWindow>
    </WindowGround>
  );
};

const styles = StyleSheet.create({
  alert: { padding: 16, gap: 12, borderRadius: 12, backgroundColor: colors.white },
  title: { fontSize: 17, fontWeight: '600' },
});
