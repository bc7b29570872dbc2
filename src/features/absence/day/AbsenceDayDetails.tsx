/*
 * Lays out the rows of a day's details: position, times, reason and substitute. Their values come
 * from useData, and a tap either leads to another page through the callbacks or asks for a picker
 * through useOpenPicker. The rows keep no state of their own.
 */
import { t } from '#/core/text';
import { AbsenceFormOption } from '#/ui/redesign/AbsenceFormOption';
import { DayDetailsPickerRequest } from './DayDetailsPickerRequest';
import { RequiresSubstitute } from './RequiresSubstitute';
import { messageUnderRow } from './rowTexts';
import { TimeRows } from './TimeRows';
import { useData } from './useData';
import { useOpenPicker } from './useOpenPicker';

type Props = {
  /** While a picker is open, no second one may open behind it. */
  disableAll?: boolean;
  /**
   * Gets the day that useData gives; a caller that already knows its date, as AbsenceEditDayIos
   * does, can pass a function without parameters.
   */
  toPositionScreen: (date: string) => void;
  toReasonScreen: (date: string) => void;
  toNeedsReplacementScreen: () => void;
};

/** What an absence says of one day, or of all days that share it. */
export const AbsenceDayDetails = ({
  disableAll = false,
  toPositionScreen,
  toReasonScreen,
  toNeedsReplacementScreen,
}: Props) => {
  const day = useData('day');
  const positions = useData('positions');
  const reasons = useData('reasons');
  // Closes the reason row alone; the position row still opens.
  const canEditReason = useData('canEditReason');
  const needsReplacement = useData('needsReplacement');
  const openPicker = useOpenPicker();
  return (
    <>
      <AbsenceFormOption
        label={t('Position')}
        value={positions.value}
        disabled={disableAll}
        error={messageUnderRow(positions.error)}
        onPress={() => toPositionScreen(day)}
      />
      <TimeRows disableAll={disableAll} />
      <AbsenceFormOption
        label={t('Reason')}
        value={describeReasons(reasons)}
        disabled={disableAll || !canEditReason}
        error={messageUnderRow(reasons.error)}
        onPress={() =>
          reasons.type === 'multiple' ? toReasonScreen(day) : openPicker(DayDetailsPickerRequest.reason())
        }
      />
      <RequiresSubstitute
        needsReplacement={needsReplacement}
        toNeedsReplacementScreen={toNeedsReplacementScreen}
        disableAll={disableAll}
      />
    </>
  );
};

/**
 * Several reasons share one text, and the row then leads to the page of reasons instead of the
 * picker. A single reason without a name reads as unknown, so the row isn't left blank.
 */
export function describeReasons(reasons: ReturnType<typeof useData<'reasons'>>) {
  if (reasons.type === 'none') return t('Select...');
  if (reasons.type === 'multiple') return t('Multiple reasons');
  return reasons.name ?? t('<Unknown reason>');
}
