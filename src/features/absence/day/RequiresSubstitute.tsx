/*
 * Draws the row that tells whether a substitute is needed, in one of three forms picked by
 * needsReplacement.type. The caller has settled the form already; here it decides only what the
 * row shows and where a tap leads.
 */
import { t } from '#/core/text';
import { AbsenceFormOption } from '#/ui/redesign/AbsenceFormOption';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import type { RequiresSubstituteDisplay } from './RequiresSubstituteDisplay';
import { useOpenPicker } from './useOpenPicker';

type Props = {
  needsReplacement: RequiresSubstituteDisplay;
  toNeedsReplacementScreen: () => void;
  disableAll: boolean;
};

export const RequiresSubstitute = ({ needsReplacement, toNeedsReplacementScreen, disableAll }: Props) => {
  const label = useLoadedAbsenceV2Selector(absenceV2SelectorsMolecule.needsReplacementLabel);
  const openPicker = useOpenPicker();
  switch (needsReplacement.type) {
    // Disabled whatever disableAll says, as this answer is only shown.
    case 'hardwired':
      return (
        <AbsenceFormOption label={label} value={needsReplacement.needsReplacement ? t('Yes') : t('No')} disabled />
      );
    // An error here comes without a text, unlike the one of the dialog below.
    case 'editable':
      return (
        <AbsenceFormOption
          label={label}
          value={needsReplacement.value}
          disabled={disableAll}
          error={needsReplacement.hasError ? { type: 'anonymous' } : undefined}
          onPress={toNeedsReplacementScreen}
        />
      );
    // Still unanswered, so the error shows each time. A tap asks for the picker of the one
    // position named, not for the page.
    case 'showDialog':
      return (
        <AbsenceFormOption
          label={label}
          value={t('Select...')}
          disabled={disableAll}
          error={{ type: 'message', message: t('Please confirm.') }}
          onPress={() => openPicker({ type: 'needsReplacement', positionId: needsReplacement.positionId })}
        />
      );
  }
};
