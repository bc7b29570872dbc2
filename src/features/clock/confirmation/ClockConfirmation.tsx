/*
 * Shows the chosen clock action with its details, takes an optional comment and dispatches the
 * event when the button is pressed. What to show comes from the confirmation state of the clock
 * context: data.flow holds the action, and getChosenInfo looks up the employee or substitute
 * details that go with it. The comment text lives in the draft context rather than here, so it
 * outlasts this page while the provider stays mounted. A failed location permission check disables
 * the button and adds LocationDisabled below the rest.
 */
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { ClockEventAction } from '#/core/api/schema.generated';
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { Button } from '#/ui/Button';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { Clock } from '../Clock';
import { ClockPage } from '../ClockPage';
import { clockActionIcon, printClockAction } from '../clockActions';
import { useClockContext } from '../clockContext';
import { useGeolocation } from '../effects/useGeolocation';
import { Info } from '../Info';
import { ClockAction, type FlowState, getEmployeeInfo, getSubInfo } from '../machine';
import { useCommentDraft } from './CommentDraft';
import { KeyboardDone } from './KeyboardDone';
import { LocationDisabled } from './LocationDisabled';

/**
 * An action without an entry here gets deepBlue100 from the ?? at the button.
 */
const buttonColors: { readonly [Action in ClockEventAction]?: string } = {
  [ClockEventAction.ClockIn]: colorsV2.green100,
  [ClockEventAction.ClockOut]: colorsV2.red100,
};

/**
 * Ties the TextInput to the KeyboardDone bar: React Native matches inputAccessoryViewID against
 * nativeID, so with two different strings the Done button would not appear for this field.
 */
const COMMENT_KEYBOARD = 'CLOCK_COMMENT_NATIVE_ID';

/** The last page before a clock event is sent. */
export const ClockConfirmation = () => {
  const dispatch = useAppDispatch();
  const { data, comment: commentInfo } = useClockContext('confirmation');
  const { permissionCheckFailed } = useGeolocation();
  const { action, displayToUser } = data.flow;
  const { comment, setComment } = useCommentDraft(action);
  // Decides both whether the field is drawn and whether its text is sent: without a prompt,
  // finishClockEvent gets undefined even when a draft for this action still exists.
  const isCommentWanted = commentInfo.type === 'prompt';
  const label = printClockAction(action);
  const info = displayToUser ? getChosenInfo(data) : undefined;
  return (
    <ClockPage
      title={label}
      goBack={() => dispatch(ClockAction.goBack())}
      iosIcon={clockActionIcon(action)}
      iosRightHandContent={<Clock />}
      footer={
        <Button
          label={label}
          disabled={permissionCheckFailed}
          onPress={() => dispatch(ClockAction.finishClockEvent(isCommentWanted ? comment : undefined))}
          backgroundColor={buttonColors[action] ?? colorsV2.deepBlue100}
          look="ios"
          width="100%"
        />
      }
    >
      <View style={styles.line} />
      {info && (
        <>
          <Info {...info} />
          <View style={styles.line} />
        </>
      )}
      {isCommentWanted && (
        <>
          <View style={styles.comment}>
            <Text style={styles.label}>{t('Comment (optional)')}</Text>
            <TextInput
              multiline
              accessibilityLabel={t('Comment (optional)')}
              inputAccessoryViewID={COMMENT_KEYBOARD}
              onChangeText={setComment}
              placeholder={t('Add comment')}
              placeholderTextColor={colorsV2.deepBlue60}
              style={styles.input}
              value={comment ?? ''}
            />
          </View>
          <View style={styles.line} />
          <KeyboardDone nativeID={COMMENT_KEYBOARD} />
        </>
      )}
      {permissionCheckFailed && <LocationDisabled action={label} />}
    </ClockPage>
  );
};

function getChosenInfo(data: Extract<FlowState, { type: 'completeEmployee' | 'completeSubstitute' }>) {
  const { userData } = data.serverData;
  if (data.type === 'completeSubstitute') {
    // Goes through data again because the check on data.type narrows data, but not userData, which
    // was taken out of it before the check.
    return getSubInfo(data.serverData.userData.substituteInfo, data.flow.vacancyDetailId);
  }
  const { employeeId, positionId, jobId = '', locationId } = data.flow;
  // employees may come without byId, and byId may lack this employeeId. Either way the result is
  // undefined, and the page leaves out the Info block together with its line.
  const employee = 'byId' in userData.employees ? userData.employees.byId[employeeId] : undefined;
  return employee && getEmployeeInfo(employee, positionId, jobId, locationId);
}

const styles = StyleSheet.create({
  line: { height: StyleSheet.hairlineWidth, backgroundColor: colorsV2.deepBlue40 },
  comment: { paddingHorizontal: SIDE_PADDING_IOS, paddingVertical: getResponsiveValue(12) },
  label: {
    fontSize: getResponsiveValue(15),
    lineHeight: getResponsiveValue(20),
    fontWeight: '600',
    color: colorsV2.deepBlue100,
  },
  input: {
    minHeight: getResponsiveValue(88),
    paddingVertical: getResponsiveValue(8),
    fontSize: getResponsiveValue(15),
    lineHeight: getResponsiveValue(20),
    textAlignVertical: 'top',
    color: colorsV2.deepBlue100,
  },
});
