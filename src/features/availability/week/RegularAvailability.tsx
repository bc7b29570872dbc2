/*
 * Form for one weekday, used inside a modal. At mount it copies the rule into its own
 * pickersValues; the picker for the kind and the time dialog both write there, and nothing is sent
 * before a submit. The parent hears through onSaved once the change is known to be carried out,
 * and closes the modal.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { UserAvailability } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { secondsSinceMidnight } from '#/core/time/times';
import { Picker } from '#/ui/pickers/Picker';
import { PickerRow } from '#/ui/pickers/PickerRow';
import {
  AVAILABILITY_PICKER_OPTIONS,
  formatOptionLabel,
  getTimePickerValue,
  getTimePickerValueNow,
  needsTime,
  PICKER_TYPES,
  type PickersValues,
  type WEEK_DAYS,
  type WeeklyRule,
} from '../availability';
import { Editor } from '../EditorModal';
import { sectionVisibilityStyles } from '../pickerRules';
import { usePickerDialog } from '../usePickerDialog';
import { useSaveRule } from './useSaveRule';

/** A weekday, with what holds on it now. */
export interface SelectedDay {
  day: (typeof WEEK_DAYS)[number];
  /**
   * Left out for a day without a rule. The form then starts at Available with no time, and the
   * save carries no rule id.
   */
  thisDayPlan?: WeeklyRule;
}

/** Changes what holds on a weekday, in the Android look. */
export const RegularAvailability = ({ day, thisDayPlan, onSaved }: SelectedDay & { onSaved: () => void }) => {
  // Only the first render reads the rule. One at 28,800 seconds starts TIME at 8:00; a missing
  // time or 0 leaves it undefined.
  const [pickersValues, setPickersValues] = useState<PickersValues>({
    AVAILABILITY_TYPE: thisDayPlan?.availabilityType ?? UserAvailability.Available,
    TIME: thisDayPlan?.availableTime ? getTimePickerValue(thisDayPlan.availableTime) : undefined,
  });
  const { AVAILABILITY_TYPE = UserAvailability.Available, TIME } = pickersValues;
  const { save, isSaving } = useSaveRule({ day: day.id, rule: thisDayPlan, onSaved });
  const { dialog, openPicker, openMode } = usePickerDialog({
    pickersValues,
    pickersOnChange: setPickersValues,
    // The present time is only where the dialog opens. It isn't put into pickersValues here, so
    // the row doesn't show it as chosen.
    getStart: () => TIME ?? getTimePickerValueNow(),
  });
  // Both the number that is saved and the test for completeness: a kind that needs a time is
  // incomplete at 0, while for other kinds the number doesn't matter.
  const seconds = secondsSinceMidnight(TIME);
  return (
    <Editor
      title={`${t('MyRegularAvailability')} ${day.name}`}
      submitLabel={t('save')}
      onSubmit={() => save(AVAILABILITY_TYPE, seconds)}
      isComplete={!needsTime(AVAILABILITY_TYPE) || seconds > 0}
      isSaving={isSaving}
    >
      <Picker
        title={t('iAm')}
        value={AVAILABILITY_TYPE}
        options={AVAILABILITY_PICKER_OPTIONS}
        onValueChange={(kind) => setPickersValues((values) => ({ ...values, AVAILABILITY_TYPE: kind }))}
      />
      <View style={sectionVisibilityStyles(pickersValues, PICKER_TYPES.TIME)}>
        <PickerRow
          title={t('time')}
          value={formatOptionLabel(pickersValues, PICKER_TYPES.TIME)}
          isOpen={openMode === PICKER_TYPES.TIME}
          onPress={() => openPicker(PICKER_TYPES.TIME)}
        />
      </View>
      {dialog}
    </Editor>
  );
};
