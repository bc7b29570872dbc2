/*
 * Lists the positions of a day on a page and opens at most one picker for them. Entries and picker
 * learn their position from a provider around them, not from a prop. An entry reports through
 * setPicker what it wants opened, and closing the picker sets the state back to none.
 */
import { useState } from 'react';
import { ScrollView } from 'react-native';
import { t } from '#/core/text';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { usePageEnd } from '#/ui/page/usePageEnd';
import { AbsenceScreenWrapper } from '../screen/AbsenceScreenWrapper';
import { AbsenceTitleArg } from '../screen/AbsenceTitleArg';
import { absenceV2SharedDateSelectors } from '../screen/absenceV2SharedDateSelectors';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { AbsenceV2PositionIdProvider, useMolecule } from '../screen/scopes';
import { PositionEntry } from './PositionEntry';
import { PositionPicker } from './PositionPicker';
import { PositionsPagePicker } from './PositionsPagePicker';
import { sortPositions } from './sortPositions';

/** From which of their positions people are away on a day, and for which hours where no bell schedule tells them. */
export const CreateAbsenceEditPositions = renderOnlyWhenFocused(({ goBack }: { goBack: () => void }) => {
  const day = useMolecule(absenceV2SharedDateSelectors);
  // Used together with the lookup to settle which positions are listed and in what order.
  const scheduleDate = useLoadedAbsenceV2Selector(day.scheduleDate);
  const positions = useLoadedAbsenceV2Selector(day.effectivePositionLookup);
  // One value for the whole page, so asking for a picker replaces the one before. It carries the
  // position's id because the picker is rendered outside the entry's provider and needs its own: {
  // type: 'endTime', positionId: '1' } opens the end time of position 1.
  const [picker, setPicker] = useState<PositionsPagePicker>(PositionsPagePicker.none());
  return (
    <AbsenceScreenWrapper title={AbsenceTitleArg.simple({ goBack, title: t('Position') })}>
      <ScrollView contentContainerStyle={{ paddingBottom: usePageEnd() }}>
        {sortPositions(scheduleDate, positions).map((positionId) => (
          <AbsenceV2PositionIdProvider key={positionId} positionId={positionId}>
            <PositionEntry setPicker={setPicker} />
          </AbsenceV2PositionIdProvider>
        ))}
      </ScrollView>
      {picker.type !== 'none' && (
        <AbsenceV2PositionIdProvider positionId={picker.positionId}>
          <PositionPicker type={picker.type} onClose={() => setPicker(PositionsPagePicker.none())} />
        </AbsenceV2PositionIdProvider>
      )}
    </AbsenceScreenWrapper>
  );
});
