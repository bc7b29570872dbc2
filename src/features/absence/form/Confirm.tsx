import { StyleSheet, View } from 'react-native';
import { t } from '#/core/text';
import { FloatingModal } from '#/ui/modals/FloatingModal';
import { Dialog } from '../screen/Dialog';
import { DialogButton } from '../screen/DialogButton';

type Props = {
  /** What the screen reader calls the dialog. */
  label: string;
  question: string;
  lines: readonly string[];
  /** The ways to agree. */
  answers: readonly { title: string; onPress: () => void }[];
  /** Whether they stand below each other: long ones don't fit side by side. */
  isStacked?: boolean;
  onClose: () => void;
};

/** Asks before something is written that can't be taken back. */
export const Confirm = ({ label, question, lines, answers, isStacked = false, onClose }: Props) => {
  const place = isStacked ? styles.line : styles.part;
  return (
    <FloatingModal isOpen label={label} onClose={onClose}>
      {(closeModal) => (
        <Dialog question={question} lines={lines}>
          <View style={place}>
            <DialogButton title={t('No')} variant="primary" onPress={() => closeModal()} />
          </View>
          {answers.map(({ title, onPress }, index) => (
            <View key={title} style={place}>
              <DialogButton
                title={title}
                variant={index === 0 ? 'danger' : 'dangerSecondary'}
                onPress={() => {
                  closeModal();
                  onPress();
                }}
              />
            </View>
          ))}
        </Dialog>
      )}
    </FloatingModal>
  );
};

const styles = StyleSheet.create({
  line: { flexDirection: 'row', width: '100%' },
  part: { flexDirection: 'row', flex: 1 },
});
