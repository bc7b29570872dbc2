/*
 * Draws the box for writing or changing a comment, with a drag handle, a send button and, for
 * administrators, a switch for who may read it. The text and the comment being edited live in the
 * draft passed in; only focus, the writing state and the height are kept here. Focusing the field
 * starts writing, and sending or cancelling ends it through `finish`, which hides the keyboard
 * too. On iOS the box asks for one step more height while somebody writes and gives it back
 * afterwards.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Keyboard, StyleSheet, Text, TextInput, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { FormToggle } from '#/ui/forms/FormToggle';
import { usePageEnd } from '#/ui/page/usePageEnd';
import { Touchable } from '#/ui/Touchable';
import { colors, colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { useDraggedHeight } from '#/ui/useDraggedHeight';
import { useTextGrowth } from '#/ui/useTextGrowth';
import type { CommentDraft } from './useCommentDraft';

const INPUT_MIN_HEIGHT = getResponsiveValue(100);
const INPUT_MAX_HEIGHT = getResponsiveValue(290);
/**
 * Serves twice: as the step handed to `useDraggedHeight` and as the height that writing adds on
 * iOS.
 */
const KEYBOARD_STEP = 50;
const FOCUS_DELAY_MS = 100;

type Props = {
  /** How many stand above it. Alone, it can't be resized. */
  numberOfComments: number;
  draft: CommentDraft;
  isAdministrator: boolean;
};

/** Where comments are typed. Its upper edge is dragged for more room. */
export const CommentTextInput = ({ numberOfComments, draft, isAdministrator }: Props) => {
  const { content, setContent, selectedForEdit, isSaving } = draft;
  const field = useRef<TextInput>(null);
  const [isFocused, setIsFocused] = useState(false);
  // It lasts until the comment is sent or given up: what slid away with the focus would slip from under the finger.
  const [isWriting, setIsWriting] = useState(false);
  const { drag, handle, resizeBy, heightStyle } = useDraggedHeight({
    base: INPUT_MIN_HEIGHT,
    lowest: INPUT_MIN_HEIGHT,
    highest: INPUT_MAX_HEIGHT,
    step: KEYBOARD_STEP,
  });
  // Gates both the drag gesture and the handle's props. `setWriting` doesn't look at it, so on iOS
  // the box also changes height when there are no comments.
  const isResizable = numberOfComments > 0;

  // As an effect event it reads the number of comments when the timer fires, not when the page
  // opened. Comments that arrive within the 100 ms therefore keep the keyboard down.
  const onOpen = useEffectEvent(() => numberOfComments === 0 && field.current?.focus());
  useEffect(() => {
    const timer = setTimeout(() => onOpen(), FOCUS_DELAY_MS);
    // Leaving before the delay is over cancels the focus.
    return () => clearTimeout(timer);
  }, []);
  // Runs again for another comment too, so going from one edit straight to the next focuses the
  // field anew. Clearing the selection focuses nothing.
  useEffect(() => {
    if (selectedForEdit) field.current?.focus();
  }, [selectedForEdit]);

  // The early return keeps the height steps in pairs. The field can gain focus several times
  // during one writing, for instance after the switch was used: without the check two focuses
  // would ask for +100 and the single `finish` would take back only 50.
  const setWriting = (next: boolean) => {
    if (next === isWriting) return;
    setIsWriting(next);
    if (isIos) resizeBy(next ? KEYBOARD_STEP : -KEYBOARD_STEP);
  };
  // Dismissing the keyboard blurs the field, but a blur clears only `isFocused`. Writing has to be
  // ended explicitly, or the switch and the extra height would stay.
  const finish = () => {
    Keyboard.dismiss();
    setWriting(false);
  };
  const end = usePageEnd();
  return (
    <View style={[styles.panel, { paddingBottom: isFocused ? 0 : end }]}>
      <Animated.View style={heightStyle}>
        <GestureDetector gesture={drag.enabled(isResizable)}>
          <View {...(isResizable && handle)} style={styles.notch}>
            <View style={styles.notchBar} />
          </View>
        </GestureDetector>
        <View style={styles.line}>
          <TextInput
            ref={field}
            multiline
            accessibilityLabel={t('Add a comment')}
            onBlur={() => setIsFocused(false)}
            onChangeText={setContent}
            onFocus={() => {
              setIsFocused(true);
              setWriting(true);
            }}
            placeholder={t('Add a comment')}
            placeholderTextColor={colorsV2.deepBlue60}
            style={styles.input}
            value={content}
          />
          <View style={styles.buttons}>
            {selectedForEdit && (
              <ScreenActionButton
                icon="close"
                label={t('Cancel')}
                onPress={() => {
                  // Selecting nothing also empties the text, so the field is ready for a new
                  // comment.
                  draft.select(undefined);
                  finish();
                }}
                testID="cancel_edit_btn"
              />
            )}
            <ScreenActionButton
              isFilled
              icon="send"
              label={t(selectedForEdit ? 'Save' : 'Send')}
              disabled={content === '' || isSaving}
              onPress={() => {
                // Runs before the request is sent, so keyboard and switch don't wait for the
                // server. The promise isn't awaited, because the draft reports failures and
                // restores or keeps the text itself.
                finish();
                void (selectedForEdit ? draft.edit() : draft.add());
              }}
              testID={selectedForEdit ? 'confirm_edit_btn' : 'send_btn'}
            />
          </View>
        </View>
      </Animated.View>
      {isAdministrator && isWriting && !selectedForEdit && (
        <AdminVisiblitySwitch {...draft} onChange={() => field.current?.focus()} />
      )}
    </View>
  );
};

type SwitchProps = Pick<CommentDraft, 'isAdminOnly' | 'setIsAdminOnly'> & { onChange: () => void };

/** Administrators may write for each other only. */
const AdminVisiblitySwitch = ({ isAdminOnly, setIsAdminOnly, onChange }: SwitchProps) => (
  <Animated.View style={[styles.visibility, rising]}>
    <FormToggle
      label="Visible to everyone"
      value={!isAdminOnly}
      onChange={(isForAll) => {
        // The toggle says the opposite of the stored flag: switched on means visible to everyone,
        // which stores `isAdminOnly` as false.
        setIsAdminOnly(!isForAll);
        onChange();
      }}
    />
    <Text style={styles.visibilityLabel}>Visible to everyone</Text>
  </Animated.View>
);

/**
 * Plays whenever the switch is mounted, which happens each time the conditions for showing it
 * become true: it fades in while moving up 50 points within 300 ms.
 */
const rising = {
  animationName: {
    from: { opacity: 0, transform: [{ translateY: 50 }] },
    to: { opacity: 1, transform: [{ translateY: 0 }] },
  },
  animationDuration: 300,
} as const;

type ButtonProps = {
  icon: 'send' | 'close';
  label: string;
  isFilled?: boolean;
  disabled?: boolean;
  onPress: () => void;
  testID: string;
};

/**
 * The button grows with the text size, but by 1.3 at most, so that it leaves room for the field
 * beside it. From a base of 45, a growth of 1.2 gives 54, and a growth of 2 is capped at 58.5. The
 * icon inside doesn't follow that growth.
 */
const ScreenActionButton = ({ icon, label, isFilled = false, disabled = false, onPress, testID }: ButtonProps) => {
  const size = getResponsiveValue(45) * Math.min(1.3, useTextGrowth());
  return (
    <Touchable
      accessibilityLabel={label}
      accessibilityRole="button"
      disabled={disabled}
      onPress={() => onPress()}
      style={[styles.button, { width: size, height: size }, isFilled && styles.filled, disabled && styles.disabled]}
      testID={testID}
    >
      <MaterialIcon
        set={MATERIAL_ICON_SET}
        name={icon}
        color={isFilled ? colorsV2.white : colorsV2.deepBlue100}
        size={getResponsiveValue(24)}
      />
    </Touchable>
  );
};

const styles = StyleSheet.create({
  panel: { borderTopWidth: 2, borderTopColor: colorsV2.gray30, backgroundColor: colors.white },
  notch: { height: getResponsiveValue(16), alignItems: 'center', justifyContent: 'center' },
  notchBar: { width: '20%', height: 5, borderRadius: 4, backgroundColor: colorsV2.deepBlue20 },
  input: {
    flex: 1,
    padding: getResponsiveValue(4),
    marginLeft: getResponsiveValue(-4),
    fontSize: getResponsiveValue(15),
    lineHeight: getResponsiveValue(21),
    textAlignVertical: 'top',
    color: colorsV2.deepBlue100,
  },
  line: {
    flex: 1,
    flexDirection: 'row',
    gap: getResponsiveValue(8),
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingBottom: getResponsiveValue(12),
  },
  visibility: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: getResponsiveValue(8),
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingBottom: getResponsiveValue(12),
  },
  visibilityLabel: { flexShrink: 1, fontSize: getResponsiveValue(14), color: colorsV2.deepBlue100 },
  buttons: { flexDirection: 'row', alignItems: 'flex-end', gap: getResponsiveValue(8) },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colorsV2.deepBlue20,
    backgroundColor: colorsV2.white,
  },
  filled: { backgroundColor: colorsV2.deepBlue100 },
  disabled: { opacity: 0.5 },
});
