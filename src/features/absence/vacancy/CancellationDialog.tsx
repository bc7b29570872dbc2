/*
 * Collects the reason and an optional comment for taking a shift away from its substitute. The
 * organisation's reasons are queried and offered in a nested picker, and what is entered lives in
 * this component until the done button is pressed. Then it is dispatched as a UI action and the
 * assignment page opens; no cancellation is sent from here. Closing the sheet earlier drops the
 * input.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { useAssignmentCancellationReasons } from '#/features/jobs';
import { TextArea } from '#/ui/forms/TextArea';
import { KeyboardScrollView } from '#/ui/page/KeyboardScrollView';
import { QueryContent } from '#/ui/page/QueryContent';
import { AbsenceFormOption } from '#/ui/redesign/AbsenceFormOption';
import { AbsenceTypography } from '#/ui/redesign/AbsenceTypography';
import { HeaderValue } from '#/ui/redesign/HeaderValue';
import { OptionPickerModal } from '#/ui/redesign/OptionPickerModal';
import { UniversalBottomModal } from '#/ui/redesign/UniversalBottomModal';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { AbsenceV2Action, AbsenceV2UIAction } from '../machine';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';

type Props = {
  assignmentId: string;
  toAssignmentPage: () => void;
  /** Runs when the sheet has gone, whatever closed it. */
  onClose: () => void;
};

/** Asks why a substitute loses a shift. The answer is sent once somebody else, or nobody, is chosen. */
export function CancellationDialog({ assignmentId, toAssignmentPage, onClose }: Props) {
  const dispatch = useAppDispatch();
  const orgId = useLoadedAbsenceV2Selector(absenceV2SelectorsMolecule.orgId);
  const { assignmentCancellationReasons: reasons, query } = useAssignmentCancellationReasons(orgId);
  // Undefined until a reason is picked, and that keeps the done button disabled. The comment may
  // stay undefined; it is passed on as it is.
  const [cancellationReasonId, setReasonId] = useState<string>();
  const [comment, setComment] = useState<string>();
  // The reason picker stays mounted within the form and is shown by this flag, which is cleared
  // after the picker has hidden and not when a reason is picked.
  const [isChoosing, setIsChoosing] = useState(false);
  const onDone = () => {
    // Guards the type as well as the press: past this line the id is known to be a string.
    if (!cancellationReasonId) return;
    const data = { assignmentId, cancellationReasonId, comment };
    // Dispatched before the move, so that the cancellation data is in place when the assignment
    // page opens.
    dispatch(AbsenceV2Action.uiAction(AbsenceV2UIAction.setAssignCancelData(data)));
    toAssignmentPage();
  };
  // Reason and comment are held outside the sheet's content, so whatever QueryContent draws while
  // the query changes, no input is lost.
  return (
    <UniversalBottomModal
      isVisible
      closeModal={onClose}
      headerLeft={HeaderValue.exit()}
      headerMiddle={HeaderValue.title(t('Cancellation information'))}
      headerRight={HeaderValue.done({ onDone, disabled: !cancellationReasonId })}
    >
      {() => (
        <QueryContent query={query}>
          {() => (
            <KeyboardScrollView>
              <AbsenceTypography variant="subText" style={styles.notice}>
                {t('The information below is visible to everyone')}
              </AbsenceTypography>
              <AbsenceFormOption
                withoutPadding
                label={t('Reason')}
                value={reasons.find(({ id }) => id === cancellationReasonId)?.name ?? t('Select')}
                onPress={() => setIsChoosing(true)}
              />
              <TextArea label={t('Comment')} value={comment} onChange={setComment} />
              <View style={styles.end} />
              <OptionPickerModal
                modalVisible={isChoosing}
                label={t('Reason')}
                options={reasons.map(({ id, name }) => ({ id, title: name }))}
                selectedId={cancellationReasonId}
                onSelect={({ id }) => setReasonId(id)}
                afterModalHide={() => setIsChoosing(false)}
              />
            </KeyboardScrollView>
          )}
        </QueryContent>
      )}
    </UniversalBottomModal>
  );
}

const styles = StyleSheet.create({
  notice: { marginTop: getResponsiveValue(14) },
  end: { height: getResponsiveValue(14) },
});
