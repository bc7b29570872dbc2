/*
 * Draws a pressable row for a substitute, or for taking the substitute away when no candidate is
 * given. The avatar and the name come first; the facts on suitability follow unless `nameOnly` is
 * set. The levels from the API pass through two tables that turn them into English words, which
 * are translated only when a fact is drawn. The row keeps no state and leaves the meaning of a
 * press to `onPress`.
 */
import { StyleSheet, View } from 'react-native';
import { VacancyAvailability, VacancyQualification } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { Touchable } from '../Touchable';
import { colorsV2 } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { SIDE_PADDING_ANDROID } from '../theme/sizes';
import { useTextGrowth } from '../useTextGrowth';
import { AbsenceAvatarCircle, type PersonSummary } from './AbsenceAvatarCircle';
import { AbsenceTextCircle } from './AbsenceTextCircle';
import { AbsenceTypography } from './AbsenceTypography';

/** Somebody who could take a job, and how well it would suit. */
export type SubstituteCandidate = PersonSummary & {
  /**
   * A level that is null or left out keeps its label and shows no word beside it, unlike
   * `isVisible`, where null reads as "No".
   */
  levelQualified?: VacancyQualification | null;
  levelAvailable?: VacancyAvailability | null;
  /** Whether the job is offered to them. */
  isVisible?: boolean | null;
};

/**
 * Typed as a full record, so a member added to the enum fails the type check until it has a word
 * here. The words are keys for `t`, which `Fact` calls; translating them here would fix the
 * language at load time.
 */
const qualified: Record<VacancyQualification, string> = {
  [VacancyQualification.Fully]: 'Fully',
  [VacancyQualification.Minimally]: 'Minimally',
  [VacancyQualification.NotQualified]: 'No',
};
const available: Record<VacancyAvailability, string> = {
  [VacancyAvailability.Yes]: 'Yes',
  [VacancyAvailability.MinorConflict]: 'Minor conflict',
  [VacancyAvailability.No]: 'No',
};

type Props = {
  /** Without one the row stands for nobody. */
  candidate?: SubstituteCandidate;
  /** Leaves out how well the job would suit. */
  nameOnly?: boolean;
  /**
   * Gets no candidate, so the parent has to bind the one this row stands for.
   */
  onPress: () => void;
};

export const SubstituteRow = ({ candidate, nameOnly = false, onPress }: Props) => (
  <Touchable accessibilityRole="button" onPress={onPress} style={styles.row}>
    {candidate ? <AbsenceAvatarCircle sub={candidate} size="large" /> : <AbsenceTextCircle size="large" text="" />}
    <AbsenceTypography variant="mainText" style={styles.name}>
      {candidate ? t('{{firstName}} {{lastName}}', candidate) : t('Unassign')}
    </AbsenceTypography>
    {candidate && !nameOnly && <Facts {...candidate} />}
  </Touchable>
);

/** With enlarged text they stand below the name. */
const Facts = ({ levelQualified, levelAvailable, isVisible }: SubstituteCandidate) => (
  <View style={[styles.facts, { width: FACTS_WIDTH * useTextGrowth() }]}>
    <Fact label={t('Qualified')} value={levelQualified && qualified[levelQualified]} />
    <Fact label={t('Available')} value={levelAvailable && available[levelAvailable]} />
    <Fact label={t('Visible')} value={isVisible ? 'Yes' : 'No'} />
  </View>
);

/**
 * An empty value is passed on as it is, so `t` is not called without a key.
 */
const Fact = ({ label, value }: { label: string; value?: string | null }) => (
  <View style={styles.fact}>
    <AbsenceTypography variant="subText">{label}</AbsenceTypography>
    <AbsenceTypography variant="subText" style={styles.value}>
      {value && t(value)}
    </AbsenceTypography>
  </View>
);

/**
 * Multiplied by the text growth in `Facts`: at a growth of 1.5 the block asks for one and a half
 * times this width.
 */
const FACTS_WIDTH = getResponsiveValue(156);

/**
 * The name takes the free width but keeps a minimum. When that minimum and the facts no longer fit
 * on one line, `flexWrap` moves the facts below, and the automatic left margin holds them at the
 * right edge. Their `maxWidth` stops them from growing wider than the row.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: getResponsiveValue(76),
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: getResponsiveValue(12),
    paddingHorizontal: SIDE_PADDING_ANDROID,
    paddingVertical: getResponsiveValue(12),
    borderBottomWidth: 1.5,
    borderBottomColor: colorsV2.gray20,
  },
  name: { flex: 1, minWidth: getResponsiveValue(90) },
  facts: { maxWidth: '100%', marginLeft: 'auto', gap: getResponsiveValue(2) },
  fact: { flexDirection: 'row', justifyContent: 'space-between', gap: getResponsiveValue(8) },
  value: { color: colorsV2.black, textTransform: 'capitalize' },
});
