/*
 * Draws the iOS dialog for cancelling, with the reason chosen on a wheel that opens from a row.
 * The answers and the request belong to useCancellation; the only state kept here is whether the
 * wheel is open. While a request runs, `isCancelling` disables both buttons and switches off
 * closing by the backdrop, so the dialog stays until the outcome is known. ReasonRow passes a
 * choice straight to the hook's setReasonId, and the new id comes back down as a prop.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, Text, TouchableOpacity, useWindowDimensions, View } from 'react-native';
import { t } from '#/core/text';
import { Button } from '#/ui/Button';
import { TextArea } from '#/ui/forms/TextArea';
import { PageTitle } from '#/ui/ios/PageTitle';
import { ModalContainer } from '#/ui/modals/ModalContainer';
import { KeyboardScrollView } from '#/ui/page/KeyboardScrollView';
import { WheelPanel } from '#/ui/pickers/WheelPanel';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { useLineLimit } from '#/ui/useLineLimit';
import { type CancelAssignmentProps, useCancellation } from './useCancellation';

/** Asks whether to cancel an assignment, and why. */
export const CancelAssignment = (props: CancelAssignmentProps) => {
  // Closing only sets the visibility that the parent holds; the dialog has no open state of its
  // own.
  const { modalVisibility, setModalVisibility } = props;
  // Has to be called here and not in ReasonRow, because the comment, the buttons and the row all
  // work on the same cancellation.
  const { question, reasons, reasonId, setReasonId, comment, setComment, isCancelling, confirm } =
    useCancellation(props);
  // Changes with rotation, and the card's greatest height is worked out again with it.
  const { height } = useWindowDimensions();
  return (
    <ModalContainer
      label={t('Cancel Assignment')}
      visible={modalVisibility}
      setVisibility={setModalVisibility}
      withBackdropPress={!isCancelling}
    >
      <View style={[styles.card, { maxHeight: height - 2 * MARGIN }]}>
        <KeyboardScrollView style={styles.form}>
          <PageTitle title={t('Cancel Assignment')} />
          <Text style={styles.question}>{question}</Text>
          <ReasonRow reasons={reasons} reasonId={reasonId} setReasonId={setReasonId} />
          <View style={styles.comment}>
            <TextArea label={t('cancellationComment')} value={comment} onChange={setComment} />
            <Text style={styles.disclaimer}>{t('cancellationDisclaimer')}</Text>
          </View>
        </KeyboardScrollView>
        <View style={styles.buttons}>
          <Button
            label={t('noKeep')}
            onPress={() => setModalVisibility(false)}
            disabled={isCancelling}
            backgroundColor={colors.white}
            textStyle={styles.keep}
            style={styles.button}
          />
          <Button
            label={t('yesCancel')}
            onPress={confirm}
            disabled={isCancelling}
            loading={isCancelling}
            backgroundColor={colors.red}
            style={[styles.button, isCancelling && styles.busy]}
          />
        </View>
      </View>
    </ModalContainer>
  );
};

/**
 * Taken from the hook's return type, so the row's props follow when the hook changes.
 */
type ReasonProps = Pick<ReturnType<typeof useCancellation>, 'reasons' | 'reasonId' | 'setReasonId'>;

/** Exists only with the dialog, so that the next opening begins without the wheel. */
const ReasonRow = ({ reasons, reasonId, setReasonId }: ReasonProps) => {
  // Kept apart from the chosen reason: closing the wheel leaves reasonId as it is.
  const [isChoosing, setIsChoosing] = useState(false);
  const lines = useLineLimit(1);
  // Falls back to the prompt in three cases: nothing is chosen yet, the id is not among the
  // reasons, or the reason found has no name. The same text is shown and read out in the
  // accessibility label, so the two can't differ.
  const reason = (reasonId && reasons.find(({ id }) => id === reasonId)?.name) || t('Select a reason');
  return (
    <>
      <TouchableOpacity
        accessibilityRole="button"
        accessibilityLabel={`${t('cancellationReasons')}, ${reason}`}
        aria-expanded={isChoosing}
        onPress={() => {
          // The comment field may still have the focus. Without this the keyboard would stay up
          // while the wheel opens.
          Keyboard.dismiss();
          setIsChoosing(true);
        }}
        style={styles.reasonRow}
      >
        <Text style={styles.reasonTitle}>{t('cancellationReasons')}</Text>
        <Text numberOfLines={lines} style={styles.reason}>
          {reason}
        </Text>
        <MaterialIcon set={MATERIAL_ICON_SET} name="chevron-right" color={colors.grey3} size={getResponsiveValue(24)} />
      </TouchableOpacity>
      <WheelPanel
        isOpen={isChoosing}
        onClose={() => setIsChoosing(false)}
        label={t('cancellationReasons')}
        options={reasons.map(({ id, name }) => ({ value: id, label: name }))}
        value={reasonId}
        onChange={setReasonId}
      />
    </>
  );
};

/**
 * Taken off twice, above and below: if it scales to 120, a window of 800 leaves the card at most
 * 560, and a longer form scrolls inside it.
 */
const MARGIN = getResponsiveValue(120);

/**
 * In the reason's row the title may shrink while the reason takes the rest, but at least 40% of
 * the width: in a row 300 wide it keeps 120, however long the translated title is. The form
 * doesn't grow, so a short one leaves no gap above the buttons.
 */
const styles = StyleSheet.create({
  // With the keyboard there is less room.
  card: { flexShrink: 1, borderRadius: getResponsiveValue(12), overflow: 'hidden', backgroundColor: colors.white },
  question: {
    marginHorizontal: SIDE_PADDING_IOS,
    marginTop: getResponsiveValue(8),
    marginBottom: getResponsiveValue(16),
    fontSize: getResponsiveValue(15),
    lineHeight: getResponsiveValue(20),
    color: colors.black,
  },
  reasonRow: {
    minHeight: getResponsiveValue(44),
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: SIDE_PADDING_IOS,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.grey3,
  },
  reasonTitle: { flexShrink: 1, fontSize: getResponsiveValue(15), color: colors.black },
  reason: {
    flex: 1,
    minWidth: '40%',
    marginLeft: getResponsiveValue(12),
    textAlign: 'right',
    fontSize: getResponsiveValue(15),
    color: colors.grey1,
  },
  form: { flexGrow: 0 },
  comment: { paddingHorizontal: SIDE_PADDING_IOS },
  disclaimer: { marginVertical: getResponsiveValue(12), fontSize: getResponsiveValue(13), color: colors.grey1 },
  buttons: { flexDirection: 'row', gap: getResponsiveValue(12), padding: SIDE_PADDING_IOS },
  button: { flex: 1 },
  keep: { color: colors.deepBlue },
  busy: { opacity: 0.6 },
});
