/*
 * Draws the large clock buttons, in one row or in two when breaks are shown, and sends the pressed
 * action to the store. A press passes through a fixed order: the check for clocking in, the
 * shading of the button, one frame to draw it, and then the dispatch. The state that shades the
 * button also keeps further presses out until the dispatch is done.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ClockEventAction } from '#/core/api/schema.generated';
import { useAppDispatch } from '#/core/store/rootState';
import { nextFrame } from '#/core/utils/nextFrame';
import { Touchable } from '#/ui/Touchable';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { clockActionIcon, printClockAction } from '../clockActions';
import { ClockAction } from '../machine';

const { ClockIn, ClockOut, StartBreak, EndBreak } = ClockEventAction;
const { blue100, blue10, green100, green10, red100, red10, deepBlue100, deepBlue40, deepBlue20, white } = colorsV2;

/** What is most likely pressed next stands out. */
const highlights: { readonly [Action in ClockEventAction]?: { color: string; background: string } } = {
  [ClockIn]: { color: green100, background: green10 },
  [ClockOut]: { color: red100, background: red10 },
  [StartBreak]: { color: blue100, background: blue10 },
  [EndBreak]: { color: blue100, background: blue10 },
};

type Props = {
  expectedAction: ClockEventAction;
  showBreaks: boolean;
  disabled: boolean;
  /** Whether there is work to clock in to. */
  canBegin: boolean;
  /** Whether another beginning is possible: if not, it has said why. */
  mayClockIn: () => boolean;
};

export const MainActions = ({ expectedAction, showBreaks, disabled, canBegin, mayClockIn }: Props) => {
  const dispatch = useAppDispatch();
  // Undefined while no press is being handled.
  const [pressed, setPressed] = useState<ClockEventAction>();
  /** The button answers first: to draw the page behind it takes an old phone a tenth of a second. */
  const select = async (action: ClockEventAction) => {
    if (pressed) return;
    // This has to come before setPressed: a refusal returns here, and a button already marked as
    // pressed would stay shaded and block all the others.
    if (action === ClockIn && !mayClockIn()) return;
    setPressed(action);
    // Setting the state only asks for a new drawing. Without this pause the dispatch would start
    // its work before the shading could be seen.
    await nextFrame();
    dispatch(ClockAction.selectAction(action));
    // The buttons would ignore every later press if this were left out, since select returns early
    // while an action is set.
    setPressed(undefined);
  };
  // The first action of a row is also its React key, so no two rows may begin with the same one.
  const rows = showBreaks
    ? [
        [ClockIn, ClockOut],
        [StartBreak, EndBreak],
      ]
    : [[ClockIn, ClockOut]];
  return (
    <View style={styles.grid}>
      {rows.map((row) => (
        <View key={row[0]} style={styles.row}>
          {row.map((action) => {
            // The disabled flag closes all the buttons, while a missing canBegin closes Clock In
            // alone.
            const isClosed = disabled || (action === ClockIn && !canBegin);
            // A closed button is never highlighted, even if its action is the expected one; it
            // turns pale instead. An expected action without an entry in highlights leaves all the
            // buttons plain.
            const highlight = !isClosed && action === expectedAction ? highlights[action] : undefined;
            const color = isClosed ? deepBlue40 : (highlight?.color ?? deepBlue100);
            return (
              <Touchable
                key={action}
                accessibilityRole="button"
                disabled={isClosed}
                onPress={() => select(action)}
                style={[
                  styles.button,
                  highlight && { borderColor: highlight.color, backgroundColor: highlight.background },
                  action === pressed && { backgroundColor: deepBlue20 },
                ]}
              >
                <MaterialIcon {...clockActionIcon(action)} color={color} size={32} />
                <Text style={[styles.label, { color }]}>{printClockAction(action)}</Text>
              </Touchable>
            );
          })}
        </View>
      ))}
    </View>
  );
};

/**
 * Shared by the grid and its rows, so that the buttons stand equally far apart in both directions.
 */
const GAP = getResponsiveValue(12);

const styles = StyleSheet.create({
  grid: { gap: GAP, marginHorizontal: SIDE_PADDING_IOS, marginTop: getResponsiveValue(16) },
  row: { flexDirection: 'row', gap: GAP },
  button: {
    flex: 1,
    minHeight: getResponsiveValue(104),
    alignItems: 'center',
    justifyContent: 'center',
    gap: getResponsiveValue(8),
    borderWidth: 1.5,
    borderRadius: 8,
    borderColor: deepBlue20,
    backgroundColor: white,
  },
  label: {
    fontSize: getResponsiveValue(16),
    lineHeight: getResponsiveValue(20),
    fontWeight: '600',
    textAlign: 'center',
  },
});
