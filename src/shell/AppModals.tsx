/*
 * Shows the dialog that the store's `modal` state describes, so any code with a dispatch can open
 * one. AppModals decides whether it is open and when it closes: by a press beside it, by a button
 * or by a move to another page. Content picks what to draw by the type of the modal. Agreeing to
 * the disclaimer also sends the accepting action through the timesheets' own sender.
 */
import { useEffect, useEffectEvent } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { navigationRef } from '#/core/routes/navigationRef';
import { ModalAction, type ModalState } from '#/core/store/modal';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { t } from '#/core/text';
import { TimesheetV2Action, useSendFresh } from '#/features/timesheets';
import { ModalContainer } from '#/ui/modals/ModalContainer';
import { colors, colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { WINDOW_WIDTH } from '#/ui/theme/sizes';

/** The one dialog that any part of the app may open above every screen. */
export function AppModals() {
  const modal = useAppSelector((state) => state.modal);
  const dispatch = useAppDispatch();
  const isOpen = modal.type !== 'none';
  // Several paths may ask to close. Once the store says 'none', a further call dispatches nothing.
  const close = () => {
    if (isOpen) dispatch(ModalAction.close());
  };

  // An effect event sees the `close` of the latest render without being a dependency, so the
  // listener below isn't taken down and added again on each render.
  const leave = useEffectEvent(close);
  useEffect(() => {
    // Before the navigation is ready there is no current page to tie the dialog to, so it stays
    // until it is closed in another way.
    if (!isOpen || !navigationRef.isReady()) return;
    // It belongs to the page that it was opened on.
    const page = navigationRef.getCurrentRoute()?.key;
    // This event also comes when only params change or a menu opens. Comparing keys closes the
    // dialog just when another page has come to the front. The returned function removes the
    // listener once the dialog closes.
    return navigationRef.addListener('state', () => {
      if (navigationRef.getCurrentRoute()?.key !== page) leave();
    });
  }, [isOpen]);

  return (
    <ModalContainer
      label={t('Notice')}
      visible={isOpen}
      setVisibility={close}
      withBackdropPress
      // Who certifies hours wants to see them.
      backdropColor="rgba(0, 0, 0, 0.7)"
    >
      <Content modal={modal} close={close} />
    </ModalContainer>
  );
}

/**
 * Draws the inside of the dialog. The switch narrows `modal`, so the text, the term and
 * `forAction` can be read only in the case that has them.
 */
function Content({ modal, close }: { modal: ModalState; close: () => void }) {
  // Called before the switch, because hooks must run on every render, also while there is nothing
  // to show.
  const { sendFresh, sendSeen } = useSendFresh();
  switch (modal.type) {
    case 'none':
      return null;
    // This card has no button: a press beside it or a change of page closes it.
    case 'employeeAbsenceDateRangeWarning':
      return (
        <View style={styles.card}>
          <Text style={styles.text}>
            {t('Please visit the Velmora website to create an absence for the selected dates.')}
          </Text>
        </View>
      );
    case 'timesheetV2Disclaimer': {
      // Nobody waits for the sending: the dialog closes at once, and the accepting action follows
      // when the sender is ready. Which sender is used depends on what is being agreed to, a save
      // or something else, such as 'submit'.
      const agree = () => {
        const accept = TimesheetV2Action.acceptDialog(modal.forAction);
        // While somebody reads, a colleague or a clock may have written into the sheet.
        void (modal.forAction === 'save' ? sendFresh(accept) : sendSeen(accept));
        close();
      };
      return (
        <View style={styles.card}>
          {/* The organisation's own text may be longer than the phone. */}
          <ScrollView>
            <Text style={styles.text}>{modal.text}</Text>
          </ScrollView>
          <View style={styles.buttons}>
            <Pressable accessibilityRole="button" onPress={close} style={styles.button}>
              <Text style={styles.label}>No, go back</Text>
            </Pressable>
            <Pressable accessibilityRole="button" onPress={agree} style={[styles.button, styles.agree]}>
              <Text style={[styles.label, styles.agreeLabel]}>{modal.agreeTerm}</Text>
            </Pressable>
          </View>
        </View>
      );
    }
  }
}

/**
 * The card may shrink, which leaves the scrolling text to give way while the buttons stay in view.
 * The buttons wrap, since `agreeTerm` can be of any length. Their height of 44 isn't scaled, so
 * they don't get too small to press on a small phone.
 */
const styles = StyleSheet.create({
  card: {
    alignSelf: 'center',
    flexShrink: 1,
    width: WINDOW_WIDTH - getResponsiveValue(34),
    minHeight: getResponsiveValue(220),
    padding: getResponsiveValue(20),
    borderRadius: getResponsiveValue(12),
    backgroundColor: colors.white,
  },
  text: { fontSize: getResponsiveValue(18), fontWeight: '600' },
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-evenly',
    paddingTop: getResponsiveValue(16),
  },
  button: { minHeight: 44, justifyContent: 'center', paddingHorizontal: getResponsiveValue(16) },
  agree: { backgroundColor: colorsV2.green100, borderRadius: getResponsiveValue(8) },
  label: { fontSize: getResponsiveValue(16) },
  agreeLabel: { color: colorsV2.white },
});
