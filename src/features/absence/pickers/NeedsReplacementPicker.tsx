/*
 * Asks whether a substitute is needed and sends the answer when it is saved. The choice lives in
 * local state until then, so leaving by the exit button dispatches nothing. Saving dispatches the
 * answer first and then closes through the function the modal hands to its children.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '#/core/text';
import { HeaderValue } from '#/ui/redesign/HeaderValue';
import { UniversalBottomModal } from '#/ui/redesign/UniversalBottomModal';
import { UniversalButton } from '#/ui/redesign/UniversalButton';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { useNeedsReplacementDispatch } from './pickerDispatch';
import { RadioItem } from './RadioItem';

export function NeedsReplacementPicker({ onClose }: { onClose: () => void }) {
  // Three states: undefined until a row is pressed, then false or true. The rows compare with ===
  // because a plain !answer would show "No" as checked before anything was chosen.
  const [answer, setAnswer] = useState<boolean>();
  const dispatch = useNeedsReplacementDispatch();
  return (
    <UniversalBottomModal
      isVisible
      closeModal={onClose}
      headerMiddle={HeaderValue.title(t('Do you need a sub?'))}
      headerRight={HeaderValue.exit()}
    >
      {(closeModal) => (
        <View accessibilityRole="radiogroup">
          <RadioItem text={t('No')} value={answer === false} onPress={() => setAnswer(false)} />
          <View style={styles.line} />
          <RadioItem text={t('Yes')} value={answer === true} onPress={() => setAnswer(true)} />
          <UniversalButton
            title={t('Save changes')}
            variant="confirm"
            disabled={answer === undefined}
            onPress={() => {
              // False is a real answer and must be sent, hence the comparison with undefined,
              // which also narrows the type for dispatch.
              if (answer !== undefined) dispatch(answer);
              closeModal();
            }}
            style={styles.save}
          />
        </View>
      )}
    </UniversalBottomModal>
  );
}

const styles = StyleSheet.create({
  line: { height: 1, backgroundColor: colorsV2.gray20 },
  save: { marginTop: getResponsiveValue(16) },
});
