/*
 * Page for one weekday that lays the choices made here over the rule that came with the route.
 * Both choices start as null, and getChoice falls back on the rule for whichever is still null;
 * the result feeds the save button, the question on leaving and the wheel for the kind. One panel
 * serves both rows and shows either the list of kinds or the time wheel. After a save the page
 * goes back through leaveUnasked, because the choices still differ from the rule it was opened
 * with.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { UserAvailability } from '#/core/api/schema.generated';
import { EDIT_AVAILABILITY_ROUTE } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { leaveUnasked } from '#/core/session/unsavedWork';
import { t } from '#/core/text';
import { Button } from '#/ui/Button';
import { FormOption } from '#/ui/forms/FormOption';
import { PageFrame } from '#/ui/page/PageFrame';
import { useAskToLeave } from '#/ui/page/useAskToLeave';
import { DateTimeWheel } from '#/ui/pickers/DateTimeWheel';
import { ListWheel } from '#/ui/pickers/ListWheel';
import { PickerWrapper } from '#/ui/pickers/PickerWrapper';
import { colors } from '#/ui/theme/colors';
import { AVAILABILITY_PICKER_OPTIONS, getTimePickerValue, getTimePickerValueNow } from '../availability';
import { formStyles } from '../formStyles';
import { usePickerPanel } from '../usePickerPanel';
import {
  getChoice,
  isSubmitDisabled,
  isUnchanged,
  setSelectCopy,
  setTimeCopy,
  showTimeSection,
} from './editAvailableDay';
import { useSaveRule } from './useSaveRule';

/** Changes what holds on a weekday, in the iOS look. */
export const EditAvailableDay = () => {
  const navigation = useTypedNavigation();
  const { userAvailableTime: rule, day } = useRouteParams(EDIT_AVAILABILITY_ROUTE);
  const [newAvailabilityType, setAvailabilityType] = useState<UserAvailability | null>(null);
  const [newAvailabilityTime, setAvailabilityTime] = useState<Date | null>(null);
  // The function itself is passed, so the time is taken once, at mount. Read at each render, the
  // wheel's starting point would move on with the clock.
  const [openedAt] = useState(getTimePickerValueNow);
  const panel = usePickerPanel<'kind' | 'time'>();
  const { save, isSaving } = useSaveRule({ day: day.id, rule, onSaved: () => leaveUnasked(navigation.goBack) });

  // With neither a choice nor a rule, kind is undefined. The button is then disabled, and the list
  // wheel gets Invalid as its value.
  const { kind, seconds } = getChoice(newAvailabilityType, newAvailabilityTime, rule);
  // A chosen time comes first, then the rule's, then the time of opening. A rule time of 0 counts
  // as none here, so the wheel starts at openedAt.
  const shownTime = newAvailabilityTime ?? (rule?.availableTime ? getTimePickerValue(rule.availableTime) : openedAt);
  const isDisabled = isSubmitDisabled(newAvailabilityType, newAvailabilityTime, rule);
  // This differs from isDisabled: a newly chosen kind that still lacks its time can't be saved,
  // but it is a change all the same, so leaving has to be asked about.
  useAskToLeave(!isUnchanged(newAvailabilityType, newAvailabilityTime, rule));
  // With a rule at 28,800 seconds, an unturned wheel gives 28,800 again and the page stays
  // unchanged. Without a time in the rule, openedAt becomes the chosen time.
  const onDone = () => {
    // The wheel shows a time that nobody has turned to.
    if (panel.picker === 'time') setAvailabilityTime(shownTime);
    panel.close();
  };
  return (
    <View style={formStyles.page}>
      <PageFrame
        title={t('myAvailabiliy')}
        footer={
          <Button
            label={t('saveAvail')}
            onPress={() => kind && save(kind, seconds)}
            disabled={isDisabled || isSaving}
            loading={isSaving}
            backgroundColor={isDisabled ? 'rgba(5, 0, 57, 0.6)' : colors.deepBlue}
            width="100%"
          />
        }
      >
        <Text style={formStyles.subtitle}>{day.name}</Text>
        <FormOption
          label={t('iAm')}
          value={setSelectCopy(rule, newAvailabilityType)}
          onPress={() => panel.open('kind')}
          disabled={panel.isOpen}
        />
        <FormOption
          label={t('time')}
          value={setTimeCopy(rule, newAvailabilityTime)}
          onPress={() => panel.open('time')}
          disabled={panel.isOpen}
          visible={showTimeSection(rule, newAvailabilityType)}
        />
      </PageFrame>
      <PickerWrapper popupRef={panel.popupRef} onDonePress={onDone}>
        {panel.picker === 'kind' && (
          <ListWheel
            label={t('iAm')}
            options={KINDS}
            value={kind ?? UserAvailability.Invalid}
            onChange={setAvailabilityType}
          />
        )}
        {panel.picker === 'time' && (
          <DateTimeWheel label={t('time')} mode="time" value={shownTime} onChange={setAvailabilityTime} />
        )}
      </PickerWrapper>
    </View>
  );
};

/**
 * Gives the options the value and label that ListWheel takes. It is done once for the module, so
 * the wheel gets the same array at each render.
 */
const KINDS: { value: UserAvailability; label: string }[] = AVAILABILITY_PICKER_OPTIONS.map(({ id, name }) => ({
  value: id,
  label: name,
}));
