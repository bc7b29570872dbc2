/*
 * Supplies the dialog of the Android editors: a window over the dimmed page, and a card to fill it
 * with a title, rows that scroll and a submit button. Neither part holds state. Whoever opens the
 * dialog owns `isOpen` and the values, and has to close it after a submit, because `Editor` does
 * no more than call `onSubmit`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '#/ui/Button';
import { ModalWindow } from '#/ui/modals/ModalWindow';
import { KeyboardScrollView } from '#/ui/page/KeyboardScrollView';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_ANDROID } from '#/ui/theme/sizes';

type ModalProps = { label: string; isOpen: boolean; setIsOpen: (isOpen: boolean) => void; children: ReactNode };

/** The Android look edits in a dialog over the page. It outlives a visit to another app, as a page does. */
export const EditorModal = ({ label, isOpen, setIsOpen, children }: ModalProps) => (
  <ModalWindow label={label} visible={isOpen} onDismiss={() => setIsOpen(false)} backdropColor="rgba(0, 0, 0, 0.54)">
    {children}
  </ModalWindow>
);

type EditorProps = {
  title: string;
  submitLabel: string;
  onSubmit: () => void;
  isComplete: boolean;
  isSaving: boolean;
  children: ReactNode;
};

/**
 * Missing values and a running save both disable the button, but only missing values fade it.
 * While saving it keeps its full colour and shows that it is loading.
 */
export const Editor = ({ title, submitLabel, onSubmit, isComplete, isSaving, children }: EditorProps) => {
  const color = isComplete ? colors.deepBlue : 'rgba(5, 0, 57, 0.54)';
  return (
    <View style={styles.card}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      <KeyboardScrollView style={styles.rows}>{children}</KeyboardScrollView>
      <View style={styles.foot}>
        <Button
          label={submitLabel}
          onPress={onSubmit}
          disabled={!isComplete || isSaving}
          loading={isSaving}
          backgroundColor={color}
          borderColor={isComplete ? color : 'transparent'}
        />
      </View>
    </View>
  );
};

/**
 * The card is as tall as its content and may shrink; the rows then scroll between title and foot,
 * which stay in view. `overflow` clips the red title to the rounded corners.
 */
const styles = StyleSheet.create({
  // With the keyboard there is less room.
  card: { flexShrink: 1, borderRadius: getResponsiveValue(4), overflow: 'hidden', backgroundColor: colors.white },
  title: {
    paddingHorizontal: SIDE_PADDING_ANDROID,
    paddingVertical: getResponsiveValue(16),
    fontSize: getResponsiveValue(18),
    lineHeight: getResponsiveValue(24),
    fontWeight: '500',
    color: colors.white,
    backgroundColor: colors.red,
  },
  rows: { flexGrow: 0, paddingTop: getResponsiveValue(8) },
  foot: { alignItems: 'flex-end', padding: SIDE_PADDING_ANDROID },
});
