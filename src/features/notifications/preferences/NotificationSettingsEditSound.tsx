/*
 * Lets a person choose the notification sound from a group of radio rows. The page itself keeps
 * nothing: useEditSound supplies the query, the stored and the playing sound, and what happens on
 * a press and on leaving. A press passes the whole sound to onPlay, and the marks follow from what
 * the hook then returns.
 */
import { StyleSheet, Text, View } from 'react-native';
import { isIos } from '#/core/platform';
import { notificationSounds } from '#/features/push';
import { formRow } from '#/ui/forms/formRow';
import { PageFrame } from '#/ui/page/PageFrame';
import { QueryContent } from '#/ui/page/QueryContent';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { useOnBackAndroid } from '#/ui/page/useOnBackAndroid';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { useEditSound } from './useEditSound';

export const NotificationSettingsEditSound = renderOnlyWhenFocused(() => {
  const { title, query, playingSound, currentSoundName, onPlay, onBack } = useEditSound();
  // On Android the frame gets no onBack, so going back reaches the hook's handler this way. On iOS
  // the frame calls the same handler.
  useOnBackAndroid({ cb: onBack });
  // The Android look also keeps the stored sound marked.
  const isSelected = (fileName: string) =>
    fileName === playingSound?.name || (fileName === currentSoundName && !(isIos && playingSound));
  // With sound A stored and B playing, iOS marks B alone and Android marks both. With nothing
  // playing, both mark A.
  return (
    <PageFrame title={title} onBack={isIos ? onBack : undefined}>
      <QueryContent query={query}>
        {() => (
          <View accessibilityRole="radiogroup" accessibilityLabel={title}>
            {notificationSounds.map((sound) => (
              <SoundOption
                key={sound.fileName}
                label={sound.label}
                selected={isSelected(sound.fileName)}
                onPress={() => onPlay(sound)}
              />
            ))}
          </View>
        )}
      </QueryContent>
    </PageFrame>
  );
});

type OptionProps = { label: string; selected: boolean; onPress: () => void };

/**
 * The choice looks different on each platform: iOS adds a check mark to the selected row, Android
 * pales the others. Screen readers get it from aria-checked on both.
 */
const SoundOption = ({ label, selected, onPress }: OptionProps) => (
  <Touchable accessibilityRole="radio" aria-checked={selected} onPress={onPress} style={[formRow.row, styles.row]}>
    <Text style={[styles.label, !isIos && !selected && styles.pale]}>{label}</Text>
    {isIos && selected && (
      <MaterialIcon set={MATERIAL_ICON_SET} name="done" color={colors.red} size={getResponsiveValue(24)} />
    )}
  </Touchable>
);

/**
 * `row` comes after formRow.row in the style array, so its horizontal padding wins over one set
 * there.
 */
const styles = StyleSheet.create({
  row: { paddingHorizontal: SIDE_PADDING_IOS },
  label: {
    flexShrink: 1,
    fontSize: getResponsiveValue(17),
    lineHeight: getResponsiveValue(24),
    color: colors.black,
  },
  pale: { opacity: 0.5 },
});
