/*
 * Draws the card of one position's vacancy: title, days, shift, place and substitutes, with a
 * press leading to its page. The position comes from the surrounding scope, whose selectors give
 * the vacancy and its title. The texts are worked out by getVacancySummary, and the card adds what
 * depends on whether the absence is being created, namely the status chip or the line about days
 * left open.
 */
import { StyleSheet, View } from 'react-native';
import { t } from '#/core/text';
import { nameDays } from '#/core/time/intervals';
import { AbsenceAvatarChip } from '#/ui/redesign/AbsenceAvatarChip';
import { AbsenceChip } from '#/ui/redesign/AbsenceChip';
import { AbsenceNextArrow } from '#/ui/redesign/AbsenceNextArrow';
import { AbsenceTypography } from '#/ui/redesign/AbsenceTypography';
import { Touchable } from '#/ui/Touchable';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { useAnnouncement } from '#/ui/useLiveRegion';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { absenceV2SharedVacancySelectors } from '../screen/absenceV2SharedVacancySelectors';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { useMolecule } from '../screen/scopes';
import { type FillStatus, getVacancySummary } from './getVacancySummary';

/**
 * The check against FillStatus makes a new status without a chip a type error, while the constant
 * types keep each variant as its exact literal.
 */
const chips = {
  unfilled: { variant: 'error', text: t('Unfilled') },
  partial: { variant: 'warning', text: t('Partial') },
  filled: { variant: 'success', text: t('Filled') },
  noSubNeeded: { variant: 'disabled', text: t('No sub needed') },
} as const satisfies Record<FillStatus, object>;

/** The vacancy of one position, and the way to its page. */
export function VacancyItem({ toVacancyScreen }: { toVacancyScreen: () => void }) {
  // These selectors belong to the position of the nearest provider, so the card has to be rendered
  // inside one, as VacancySection does.
  const selectors = useMolecule(absenceV2SharedVacancySelectors);
  const vacancy = useLoadedAbsenceV2Selector(selectors.vacancy);
  const title = useLoadedAbsenceV2Selector(selectors.title);
  const isCreate = useLoadedAbsenceV2Selector(absenceV2SelectorsMolecule.isCreate);
  // The vacancy can be missing. This return stands below the hooks, so that their number stays the
  // same on each render, and above the summary, which takes the vacancy apart.
  if (!vacancy) return null;

  const { fillStatus, openDates, daysLabel, shiftLabel, locationLabel, subs } = getVacancySummary(vacancy);
  // The chip tells how far an existing absence is filled. While one is being created there is
  // none.
  const chip = isCreate ? undefined : chips[fillStatus];
  // The mere presence of an errors object turns the card's texts red, even if the object has no
  // entries.
  const error = vacancy.errors !== undefined;
  // Open days are pointed out once somebody has been chosen. With a substitute for Monday but none
  // for Tuesday the card names Tuesday; with nobody chosen at all it says nothing.
  const hasChosen = isCreate && Object.keys(vacancy.subLookup).length > 0;
  return (
    <Touchable accessibilityRole="button" onPress={toVacancyScreen} style={styles.card}>
      <View style={styles.line}>
        <View style={styles.name}>
          <AbsenceTypography variant="bold" error={error} style={styles.shrinking}>
            {title}
          </AbsenceTypography>
          {chip && <AbsenceChip variant={chip.variant}>{chip.text}</AbsenceChip>}
        </View>
        <View style={styles.days}>
          <AbsenceTypography variant="mainText" error={error}>
            {daysLabel}
          </AbsenceTypography>
          <AbsenceNextArrow error={error} />
        </View>
      </View>
      {/* A long name stands below the place. */}
      <View style={[styles.line, styles.wrapping]}>
        <View style={styles.place}>
          <AbsenceTypography variant="subText" error={error}>
            {shiftLabel}
          </AbsenceTypography>
          <AbsenceTypography variant="subText" error={error} numberOfLines={1}>
            {locationLabel}
          </AbsenceTypography>
        </View>
        <View style={styles.subs}>
          <AbsenceAvatarChip subs={subs} />
        </View>
      </View>
      {hasChosen && openDates.length > 0 && <LeftOpen dates={openDates} />}
    </Touchable>
  );
}

/** Somebody was chosen, but not for these days or not for all of their hours. */
function LeftOpen({ dates }: { dates: readonly string[] }) {
  const text = t('No substitute selected: {{days}}', { days: nameDays(dates) });
  // The hook lives in this small component so that it runs only while there are open days, though
  // the card itself is always mounted.
  useAnnouncement(text);
  return (
    <AbsenceTypography variant="subText" error>
      {text}
    </AbsenceTypography>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: getResponsiveValue(8),
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(12),
    borderBottomWidth: 1.5,
    borderBottomColor: colorsV2.gray20,
  },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: getResponsiveValue(8) },
  name: { flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: getResponsiveValue(8) },
  shrinking: { flexShrink: 1 },
  days: { flexDirection: 'row', alignItems: 'center' },
  wrapping: { flexWrap: 'wrap' },
  place: { flexShrink: 1, gap: getResponsiveValue(4) },
  subs: { flexShrink: 1 },
});
