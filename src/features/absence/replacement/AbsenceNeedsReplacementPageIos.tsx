/*
 * Lists the positions that have an entry on the day, sorted by title, with a PositionEntry for
 * each. Each one is wrapped in a provider of its position id, from which its selectors and actions
 * learn whom they are about. The picker is mounted once for the whole list.
 */
import { ScrollView } from 'react-native';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { usePageEnd } from '#/ui/page/usePageEnd';
import { AbsenceV2Picker } from '../pickers/AbsenceV2Picker';
import { AbsenceScreenWrapper } from '../screen/AbsenceScreenWrapper';
import { AbsenceTitleArg } from '../screen/AbsenceTitleArg';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { absenceV2SharedDateSelectors } from '../screen/absenceV2SharedDateSelectors';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { AbsenceV2PositionIdProvider, useMolecule } from '../screen/scopes';
import { PositionEntry } from './PositionEntry';

/**
 * The periods page is about a single position, so the way there needs its id.
 */
type Props = { goBack: () => void; toPeriodScreen: (positionId: string) => void };

/** For which positions a substitute is needed on a day. */
export const AbsenceNeedsReplacementPageIos = renderOnlyWhenFocused(({ goBack, toPeriodScreen }: Props) => {
  const day = useMolecule(absenceV2SharedDateSelectors);
  const entries = useLoadedAbsenceV2Selector(day.needsReplacement);
  const positions = useLoadedAbsenceV2Selector(day.effectivePositionLookup);
  const title = useLoadedAbsenceV2Selector(absenceV2SelectorsMolecule.needsReplacementLabel);
  // A position that is not in the lookup sorts as an empty title, ahead of those with one.
  const titleOf = (id: string) => positions[id]?.title ?? '';
  // The keys are a new array, so sorting it in place leaves the entries in the store alone. Equal
  // titles keep the order of the keys.
  const positionIds = Object.keys(entries).sort((a, b) => titleOf(a).localeCompare(titleOf(b)));
  return (
    <AbsenceScreenWrapper title={AbsenceTitleArg.simple({ goBack, title })}>
      <ScrollView contentContainerStyle={{ paddingBottom: usePageEnd() }}>
        {positionIds.map((positionId) => (
          <AbsenceV2PositionIdProvider key={positionId} positionId={positionId}>
            <PositionEntry toPeriodScreen={() => toPeriodScreen(positionId)} />
          </AbsenceV2PositionIdProvider>
        ))}
      </ScrollView>
      <AbsenceV2Picker />
    </AbsenceScreenWrapper>
  );
});
