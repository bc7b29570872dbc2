/*
 * Shows the troubleshooter's window: a row with an icon for each check, and notes on the results
 * once the run is finished. The hook runs the checks and returns their outcomes by key, which the
 * window only looks up and draws. Closing and testing again go back to the hook, while whether the
 * window is visible is decided by the owner.
 */
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';
import { ModalWindow } from '#/ui/modals/ModalWindow';
import { UniversalButton } from '#/ui/redesign/UniversalButton';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { useLiveRegion } from '#/ui/useLiveRegion';
import type { NotificationReason } from '../preferences/notificationReasons';
import { StatusIcon } from './StatusIcon';
import { type Outcome, TroubleshootCheck, TroubleshootMessage, TroubleshootStatus } from './troubleshootChecks';
import { useTroubleshooter } from './useTroubleshooter';

type Props = {
  /**
   * Goes to the window and to the hook alike, so that both follow one flag.
   */
  isVisible: boolean;
  /** Closes the window. */
  toggleVisibility: () => void;
  /**
   * Only handed on to the hook. The settings page passes a memoised list, which stays the same
   * object across renders until the role or the fetched reasons change.
   */
  validMobileNotifications?: readonly NotificationReason[];
};

/**
 * The order of the entries is the order of the rows, and of the notes below them.
 */
const checks = Object.values(TroubleshootCheck);

/** Finds out why notifications don't reach the phone. */
export const TroubleshootNotificationModal = ({ isVisible, toggleVisibility, validMobileNotifications }: Props) => {
  // An outcome may be missing for a check, which then shows as waiting. Once finished, such a
  // check is left out of the notes, since an empty array adds nothing in flatMap.
  const { outcomes, isFinished, run, onClose } = useTroubleshooter(isVisible, validMobileNotifications);
  // Read through the hook so that the card follows a turn of the phone. In a window 800 high it is
  // 680 high.
  const { height } = useWindowDimensions();
  return (
    <ModalWindow label="Troubleshoot Notifications" visible={isVisible} style={styles.window}>
      <View accessibilityViewIsModal style={[styles.card, { height: 0.85 * height }]}>
        <ScrollView bounces={false} contentContainerStyle={styles.content}>
          <Text accessibilityRole="header" style={styles.title}>
            Troubleshoot Notifications
          </Text>
          {checks.map(({ key, label }) => (
            <View key={key} style={styles.check}>
              <Text style={styles.label}>{label}</Text>
              <StatusIcon status={outcomes[key]?.status ?? TroubleshootStatus.Waiting} />
            </View>
          ))}
          <View style={styles.notes}>
            {isFinished && <Notes outcomes={checks.flatMap(({ key }) => outcomes[key] ?? [])} />}
          </View>
        </ScrollView>
        <View style={styles.buttons}>
          <UniversalButton
            title="Close"
            variant="secondary"
            onPress={() => {
              // Both calls are needed: this one tells the owner to hide the window, the next tells
              // the troubleshooter that it was closed.
              toggleVisibility();
              onClose();
            }}
            style={[styles.button, styles.close]}
          />
          <UniversalButton title="Test Again" variant="confirm" onPress={run} style={styles.button} />
        </View>
      </View>
    </ModalWindow>
  );
};

const { Passed, Failed, Unexpected, Warning, Waiting, Loading } = TroubleshootStatus;

/**
 * Every status has an entry, so any outcome can be looked up; undefined leaves the note without a
 * colour of its own. Failed and Unexpected share an icon and are told apart by their shade here.
 */
const backgrounds = {
  [Waiting]: undefined,
  [Loading]: undefined,
  [Passed]: colorsV2.green40,
  [Failed]: colorsV2.red40,
  [Unexpected]: colorsV2.red20,
  [Warning]: colorsV2.yellow20,
};

/**
 * Draws a box for each outcome that has something to say, or a single green one if none has. It
 * depends on labels and not on statuses: three silent outcomes and one warning with a label give
 * one yellow box, and a passed check with a label also keeps the general message away.
 */
const Notes = ({ outcomes }: { outcomes: readonly Outcome[] }) => {
  const notes = outcomes.filter(({ label }) => label);
  // One string for the screen reader: the labels in a row, or just the title when all is well. The
  // boxes themselves are drawn from the notes.
  const news = notes.length > 0 ? notes.map(({ label }) => label).join(' ') : TroubleshootMessage.TestsPassedTitle;
  return (
    <Animated.View {...useLiveRegion(news)} entering={FadeIn} style={styles.faded}>
      {notes.map(({ label, status }) => (
        <View key={`${status} ${label}`} style={[styles.note, { backgroundColor: backgrounds[status] }]}>
          <StatusIcon status={status} />
          <Text style={styles.noteText}>{label}</Text>
        </View>
      ))}
      {notes.length === 0 && (
        <View style={[styles.allGood, { backgroundColor: backgrounds[Passed] }]}>
          <Text style={styles.allGoodTitle}>{TroubleshootMessage.TestsPassedTitle}</Text>
          <Text style={styles.allGoodText}>{TroubleshootMessage.StillHavingTrouble}</Text>
        </View>
      )}
    </Animated.View>
  );
};

/**
 * Spread first in the styles below, so that what follows wins: a note's text ends up with size 15
 * and line height 20 in place of 16 and 22.
 */
const text = { fontSize: getResponsiveValue(16), lineHeight: getResponsiveValue(22), color: colorsV2.gray90 } as const;
const box = { padding: getResponsiveValue(12), borderRadius: 8 } as const;

/**
 * The buttons lie outside the scrolled content and stay in reach however long the notes get. The
 * notes keep at least 40% of the height and grow into what is left, and the card clips its content
 * to the round corners.
 */
const styles = StyleSheet.create({
  window: { paddingHorizontal: 0 },
  card: { flexShrink: 1, borderRadius: 16, backgroundColor: colorsV2.white, overflow: 'hidden' },
  content: { flexGrow: 1, padding: SIDE_PADDING_IOS },
  title: {
    marginVertical: getResponsiveValue(12),
    fontSize: getResponsiveValue(22),
    lineHeight: getResponsiveValue(28),
    fontWeight: 'bold',
    textAlign: 'center',
    color: colorsV2.gray90,
  },
  check: {
    minHeight: getResponsiveValue(44),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: getResponsiveValue(12),
  },
  label: { ...text, flexShrink: 1 },
  notes: { minHeight: '40%', flexGrow: 1, paddingTop: getResponsiveValue(16) },
  faded: { gap: getResponsiveValue(12) },
  note: { ...box, flexDirection: 'row', alignItems: 'center', gap: getResponsiveValue(12) },
  noteText: { ...text, flex: 1, fontSize: getResponsiveValue(15), lineHeight: getResponsiveValue(20) },
  allGood: { ...box, alignItems: 'center', gap: getResponsiveValue(8) },
  allGoodTitle: { ...text, fontWeight: '600', textAlign: 'center' },
  allGoodText: { ...text, fontSize: getResponsiveValue(14), lineHeight: getResponsiveValue(20), textAlign: 'center' },
  buttons: { flexDirection: 'row', gap: getResponsiveValue(12), padding: SIDE_PADDING_IOS },
  button: { flex: 1 },
  close: { borderColor: colorsV2.deepBlue100 },
});
