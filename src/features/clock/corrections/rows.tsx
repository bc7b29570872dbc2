/*
 * Draws the rows of a form: a label with an optional note, and with it a fixed value, a value that
 * can be pressed or a text field. Label is shared by these rows and decides how something missing
 * or wrong looks. The rows keep no values of their own: values, errors and flags come in as props,
 * and changes go out through onPress and setValue.
 */
import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { t } from '#/core/text';
import { formRow } from '#/ui/forms/formRow';
import { Touchable } from '#/ui/Touchable';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_COMMUNITY_ICON_SET, MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { useLiveRegion } from '#/ui/useLiveRegion';
import { useTextGrowth } from '#/ui/useTextGrowth';

type LabelProps = { label: string; isMissing?: boolean; error?: string };

/** Says in red what is still needed, or wrong. */
const Label = ({ label, isMissing = false, error }: LabelProps) => {
  // Called with or without an error, since React needs the same hooks at each render. Its props
  // are put on the note only for an error, not for a mere "Required".
  const liveRegion = useLiveRegion(error);
  // An error takes the place of "Required", while the icon and the red label depend on `isMissing`
  // alone. So an empty required row with an error keeps its icon and shows the error's text.
  const note = error ?? (isMissing && t('Required'));
  return (
    <View style={[styles.label, note && styles.withNote]}>
      {isMissing && (
        <MaterialIcon
          set={MATERIAL_COMMUNITY_ICON_SET}
          name="alert-circle-outline"
          color={colorsV2.deepRed100}
          size={getResponsiveValue(16)}
        />
      )}
      <Text style={[styles.text, styles.labelText, isMissing && styles.red]}>{label}</Text>
      {note && (
        <Text {...(error ? liveRegion : undefined)} style={[styles.small, styles.red]}>
          {note}
        </Text>
      )}
    </View>
  );
};

/**
 * This is a hook, so call it unconditionally while a component renders, as both rows do inside
 * their JSX. Text enlarged beyond a growth of 1 adds the enlarged layout.
 */
const useRowStyle = () => [styles.row, useTextGrowth() > 1 && formRow.enlarged];

type DisplayProps = { label: string; value?: string | null; subValue?: string | null };

/**
 * Passes neither `isMissing` nor `error` to Label, so this row never shows a note.
 */
export const DisplayRow = ({ label, value, subValue }: DisplayProps) => (
  <View style={useRowStyle()}>
    <Label label={label} />
    <View style={styles.value}>
      <Text style={[styles.text, styles.right]}>{value}</Text>
      {subValue && <Text style={[styles.small, styles.right]}>{subValue}</Text>}
    </View>
  </View>
);

type InputProps = {
  label: string;
  value?: string;
  subValue?: string;
  /**
   * Shown in the pale colour for as long as there is no value.
   */
  placeholder: string;
  /**
   * Overrides the row's own text styles, but the pale colour of an empty or disabled row comes
   * later and wins. The type is that of Animated.Text, so an animated style fits too.
   */
  textStyle?: ComponentProps<typeof Animated.Text>['style'];
  /**
   * Marks the row only while `value` is empty.
   */
  required?: boolean;
  disabled?: boolean;
  onPress: () => void;
  error?: string;
};

/**
 * The press is wrapped as `() => onPress()` so that the handler never receives the touch event as
 * an argument.
 */
export const InputRow = ({
  label,
  value,
  subValue,
  placeholder,
  textStyle,
  required = false,
  disabled = false,
  onPress,
  error,
}: InputProps) => (
  <Touchable accessibilityRole="button" disabled={disabled} onPress={() => onPress()} style={useRowStyle()}>
    <Label label={label} isMissing={required && !value} error={error} />
    <View style={[styles.value, styles.input]}>
      <View style={styles.value}>
        <Animated.Text style={[styles.text, styles.right, textStyle, (!value || disabled) && styles.pale]}>
          {value || placeholder}
        </Animated.Text>
        {subValue && <Text style={[styles.small, styles.right]}>{subValue}</Text>}
      </View>
      <MaterialIcon
        set={MATERIAL_ICON_SET}
        name="chevron-right"
        color={disabled ? colorsV2.deepBlue20 : colorsV2.deepBlue100}
        size={getResponsiveValue(22)}
      />
    </View>
  </Touchable>
);

type CommentProps = {
  value?: string;
  setValue: (text: string) => void;
  required?: boolean;
  disabled?: boolean;
  error?: string;
};

/**
 * An undefined value becomes an empty text, which keeps the field controlled; with undefined, the
 * native field would hold on to its own text. A disabled field still shows its comment but drops
 * the placeholder that invites to write one.
 */
export const Comment = ({ value, setValue, required = false, disabled = false, error }: CommentProps) => (
  <View style={styles.comment}>
    <Label label={t('Comment')} isMissing={required && !value} error={error} />
    <TextInput
      multiline
      accessibilityLabel={t('Comment')}
      aria-disabled={disabled}
      editable={!disabled}
      onChangeText={setValue}
      placeholder={disabled ? undefined : t('Add comment')}
      placeholderTextColor={colorsV2.deepBlue60}
      style={[styles.text, styles.commentInput]}
      value={value ?? ''}
    />
  </View>
);

/**
 * The line lies above the children, so this goes around the lower of two neighbouring rows.
 */
export const Divided = ({ children }: { children: ReactNode }) => <View style={styles.divided}>{children}</View>;

/**
 * In a style array the later entry wins. `input` therefore takes back the flexShrink of `value`,
 * and `red` and `pale` replace the colours of `small` and `text`; keep that order where they are
 * combined.
 */
const styles = StyleSheet.create({
  divided: { borderTopWidth: 1, borderTopColor: colorsV2.deepBlue20 },
  row: {
    minHeight: getResponsiveValue(48),
    paddingVertical: getResponsiveValue(8),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: getResponsiveValue(12),
  },
  label: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: getResponsiveValue(6) },
  withNote: { flexShrink: 1 },
  labelText: { fontWeight: '600' },
  value: { flexShrink: 1, marginLeft: 'auto' },
  input: { flexShrink: 0, flexDirection: 'row', alignItems: 'center' },
  text: { fontSize: getResponsiveValue(15), lineHeight: getResponsiveValue(20), color: colorsV2.deepBlue100 },
  small: { fontSize: getResponsiveValue(13), lineHeight: getResponsiveValue(18), color: colorsV2.deepBlue60 },
  right: { textAlign: 'right' },
  red: { color: colorsV2.deepRed100 },
  pale: { color: colorsV2.deepBlue60 },
  comment: { paddingVertical: getResponsiveValue(12) },
  commentInput: {
    minHeight: getResponsiveValue(56),
    paddingVertical: getResponsiveValue(6),
    textAlignVertical: 'top',
  },
});
