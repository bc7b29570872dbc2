/*
 * Lists the issues found in a day and offers the ways on: save regardless, drop the missed breaks
 * and save, or go back. The issues come in as a prop, and the sheet is open as long as that prop
 * is defined. Closing goes through the store, while both ways of saving go through `sendFresh`. A
 * copy of the last issues is kept in local state, so the text and the buttons depend on that copy
 * and not on the prop.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import { HeaderValue } from '#/ui/redesign/HeaderValue';
import { UniversalBottomModal } from '#/ui/redesign/UniversalBottomModal';
import { UniversalButton } from '#/ui/redesign/UniversalButton';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { minToFormattedTime } from '../frame/formatters';
import {
  findMissedBreaks,
  LONGEST_SHIFT,
  TimesheetV2Action,
  type ValidationIssue,
  type ValidationReason,
} from '../machine';

/**
 * The `Record` type makes a reason without a label a type error. `LONGEST_SHIFT` is in minutes:
 * 720 would read as 12 hours. The texts are looked up once, when the module loads.
 */
const labels: Record<ValidationReason, string> = {
  incompleteShift: t('Incomplete entry'),
  negativeShift: t('Negative entry'),
  shiftLongerThanTwelve: t('Entry exceeds {{hours}} hours', { hours: LONGEST_SHIFT / 60 }),
  incompleteBreak: t('Incomplete break'),
  breakFillsShift: t('Break times fill entire shift'),
  breakIsOutsideOfShift: t('Break extends beyond hours worked'),
  breaksOverlap: t('Breaks overlap'),
  entriesOverlap: t('Overlap with saved hours'),
};

type Props = {
  /**
   * Undefined means closed. An empty list would still open the sheet.
   */
  validations: readonly ValidationIssue[] | undefined;
  sendFresh: (action: TimesheetV2Action) => Promise<void>;
};

/** Says what is odd about the day before it is saved. */
export const DayScreenValidationModal = ({ validations, sendFresh }: Props) => {
  const store = useAppStore();
  const close = () => void store.dispatch(TimesheetV2Action.closeValidationDialog());
  /** Who goes home before lunch has none. */
  const removeBreaks = () => {
    // Read at the press and not during render, so the breaks are sought in the state as it is now.
    const { timesheetV2: state } = store.getState();
    // If the day's form has gone in the meantime, nothing is removed, closed or sent.
    if (state.type !== 'dayForm') return;
    // The search runs once, on the state from before the first removal. The removals have to
    // precede `saveDay` below, or the breaks would be sent along.
    for (const one of findMissedBreaks(state)) store.dispatch(TimesheetV2Action.removeBreak(one));
    close();
    void sendFresh(TimesheetV2Action.saveDay());
  };
  // They stand there until the sheet has gone.
  const [shown, setShown] = useState(validations);
  // Setting state during render makes React render again at once, before the old issues are
  // painted. Undefined is not copied, which keeps the text in place during closing. The comparison
  // ends the loop.
  if (validations && validations !== shown) setShown(validations);
  // One issue that forbids saving is enough to take away "Ignore & Save" and to change the
  // explanation.
  const mayBeIgnored = !shown?.some(({ forbidsSave }) => forbidsSave);
  // The height grows with the list: three issues add three times the responsive value of 40 to the
  // base of 320.
  return (
    <UniversalBottomModal
      baseHeight={getResponsiveValue(320) + (validations ?? []).length * getResponsiveValue(40)}
      isVisible={validations !== undefined}
      closeModal={close}
      headerMiddle={HeaderValue.title(t('Possible Issues Detected'))}
      headerRight={HeaderValue.exit()}
    >
      {() => (
        <ScrollView contentContainerStyle={styles.body}>
          <Text style={[styles.text, styles.explanation]}>
            {mayBeIgnored
              ? t('Please review and correct the following issues if needed before saving')
              : t('Please correct the following issues before saving')}
          </Text>
          {shown?.map((issue, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: they never change places
            <Issue key={index} {...issue} />
          ))}
          <View style={styles.divider} />
          {mayBeIgnored && (
            <UniversalButton
              variant="confirm"
              title={t('Ignore & Save')}
              onPress={() => void sendFresh(TimesheetV2Action.acceptDialog('validation'))}
            />
          )}
          {shown?.some(({ hasMissedBreak }) => hasMissedBreak) && (
            <UniversalButton variant="confirm" title={t('Remove the break')} onPress={removeBreaks} />
          )}
          <UniversalButton variant="secondary" title={t('Cancel')} onPress={close} style={styles.plain} />
        </ScrollView>
      )}
    </UniversalBottomModal>
  );
};

/**
 * The spaces belong to the texts, as these are set between the label and the time without any
 * other gap.
 */
const joints = { startsAt: t(' at '), endsAt: t(' ending at ') };

/**
 * Builds one sentence from up to three parts, such as "Breaks overlap for Cook at" and a time. An
 * empty position name drops its part. The time label is tested as an object, so a time of 0 is
 * still shown.
 */
const Issue = ({ reason, positionName, timeLabel }: ValidationIssue) => (
  <View style={styles.issue}>
    <Text style={styles.text}>
      {labels[reason]}
      {Boolean(positionName) && (
        <>
          {t(' for ')}
          <Text style={styles.strong}>{positionName}</Text>
        </>
      )}
      {timeLabel && (
        <>
          {joints[timeLabel.type]}
          <Text style={styles.strong}>{minToFormattedTime(timeLabel.time)}</Text>
        </>
      )}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  body: { paddingVertical: getResponsiveValue(16), gap: getResponsiveValue(10) },
  text: { fontSize: getResponsiveValue(15), lineHeight: getResponsiveValue(21), color: colorsV2.deepBlue100 },
  explanation: { textAlign: 'center' },
  strong: { fontWeight: '600' },
  issue: {
    padding: getResponsiveValue(10),
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colorsV2.yellow80,
    backgroundColor: colorsV2.yellow20,
  },
  divider: { height: 1, backgroundColor: colorsV2.gray30 },
  plain: { borderWidth: 0 },
});
