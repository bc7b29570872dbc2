/*
 * Draws the Android dialog for cancelling: the question, a picker of reasons, a comment and two
 * buttons. What is typed and chosen lives in useCancellation, and so does the request; this
 * component only shows those values and reports changes back. Pressing the red button calls
 * `confirm`, and `isCancelling` then disables it until the request is over, so a second press
 * can't send another.
 */
import { StyleSheet, Text, TextInput, useWindowDimensions, View } from 'react-native';
import { t } from '#/core/text';
import { Button } from '#/ui/Button';
import { PageTitle } from '#/ui/ios/PageTitle';
import { ModalContainer } from '#/ui/modals/ModalContainer';
import { KeyboardScrollView } from '#/ui/page/KeyboardScrollView';
import { Picker } from '#/ui/pickers/Picker';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_ANDROID } from '#/ui/theme/sizes';
import { type CancelAssignmentProps, useCancellation } from './useCancellation';

/** Asks whether to cancel an assignment, and why. */
export const CancelAssignment = (props: CancelAssignmentProps) => {
  // The dialog needs these two itself, to show and to close; the hook gets the props whole.
  const { modalVisibility, setModalVisibility } = props;
  // The iOS dialog takes the same values from this hook, so a change to what it returns has to
  // suit both.
  const { question, reasons, reasonId, setReasonId, comment, setComment, isCancelling, confirm } =
    useCancellation(props);
  // Read through the hook, not once at start, so the card's greatest height follows a rotation or
  // a resized window.
  const { height } = useWindowDimensions();
  // The buttons stand outside the scrolling form. When a long question or large text makes the
  // card reach its greatest height, the form scrolls and both buttons stay in sight.
  return (
    <ModalContainer
      label={t('Cancel Assignment')}
      visible={modalVisibility}
      setVisibility={setModalVisibility}
      withBackdropPress
    >
      <View style={[styles.card, { maxHeight: height - 2 * MARGIN }]}>
        <KeyboardScrollView style={styles.form}>
          <PageTitle title={t('Cancel Assignment')} />
          <Text style={styles.question}>{question}</Text>
          <Picker title={t('cancellationReasons')} options={reasons} value={reasonId} onValueChange={setReasonId} />
          <Text style={styles.heading}>{t('cancellationComment')}</Text>
          <TextInput
            multiline
            accessibilityLabel={t('cancellationComment')}
            autoCapitalize="none"
            autoCorrect={false}
            onChangeText={setComment}
            placeholder={t('Enter comment')}
            placeholderTextColor={colors.grey1}
            style={styles.comment}
            value={comment}
          />
          <Text style={styles.disclaimer}>{t('cancellationDisclaimer')}</Text>
        </KeyboardScrollView>
        <View style={styles.buttons}>
          <Button
            label={t('noKeep')}
            onPress={() => setModalVisibility(false)}
            backgroundColor={colors.white}
            borderColor={colors.white}
            labelColor={colors.deepBlue}
            style={styles.button}
          />
          <Button
            label={t('yesCancel')}
            onPress={confirm}
            disabled={isCancelling}
            loading={isCancelling}
            backgroundColor={colors.red}
            borderColor={colors.red}
            style={[styles.button, isCancelling && styles.busy]}
          />
        </View>
      </View>
    </ModalContainer>
  );
};

/**
 * The least space above and below the card, taken off the window's height twice: if it scales to
 * 70, a window of 800 leaves the card at most 660. It's declared below the component but read only
 * while rendering, when the module has already been evaluated.
 */
const MARGIN = getResponsiveValue(70);

/**
 * The form must not grow, or it would fill spare height instead of fitting its content. The hidden
 * overflow clips the form and the buttons to the card's round corners, and the equal flex gives
 * both buttons the same width.
 */
const styles = StyleSheet.create({
  // With the keyboard there is less room.
  card: { flexShrink: 1, borderRadius: getResponsiveValue(12), overflow: 'hidden', backgroundColor: colors.white },
  form: { flexGrow: 0 },
  question: {
    marginHorizontal: SIDE_PADDING_ANDROID,
    marginTop: getResponsiveValue(8),
    marginBottom: getResponsiveValue(16),
    fontSize: getResponsiveValue(16),
    lineHeight: getResponsiveValue(22),
    color: colors.black,
  },
  heading: {
    marginHorizontal: SIDE_PADDING_ANDROID,
    marginTop: getResponsiveValue(16),
    fontSize: getResponsiveValue(16),
    fontWeight: 'bold',
    color: colors.black,
  },
  comment: {
    minHeight: getResponsiveValue(48),
    marginHorizontal: SIDE_PADDING_ANDROID,
    paddingHorizontal: 0,
    fontSize: getResponsiveValue(16),
    color: colors.black,
    borderBottomWidth: 1,
    borderColor: colors.mischka,
  },
  disclaimer: {
    marginHorizontal: SIDE_PADDING_ANDROID,
    marginVertical: getResponsiveValue(12),
    fontSize: getResponsiveValue(14),
    color: colors.doveGray,
  },
  buttons: { flexDirection: 'row', gap: getResponsiveValue(12), padding: SIDE_PADDING_ANDROID },
  button: { flex: 1 },
  busy: { opacity: 0.6 },
});
