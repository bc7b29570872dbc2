import { useEffect, useState } from 'react';
import { Alert, StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { Button } from '../Button';
import { colors } from '../theme/colors';
import { ModalWindow } from './ModalWindow';

type Shown = Parameters<typeof Alert.alert>;

export const AlertHost = () => {
  const [alert, setAlert] = useState<Shown>();
  useEffect(() => {
    Alert.alert = (...next: Shown) => setAlert(next);
  }, []);
  if (!alert) return null;

  const [title, message, buttons = [{ text: 'OK' }], options] = alert;
  const close = (answer?: () => void) => {
    setAlert(undefined);
    answer?.();
  };
  return (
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
  );
};

const styles = StyleSheet.create({
  alert: { padding: 16, gap: 12, borderRadius: 12, backgroundColor: colors.white },
  title: { fontSize: 17, fontWeight: '600' },
});
