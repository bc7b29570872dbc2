/*
 * Writes the dates, the place, the time of creation and the state of a request as a few lines of
 * text. The raw strings go through useSummaryDetailsData, which returns parsed dates, day parts,
 * school names and the decision to show. Parts that are missing are left out together with their
 * brackets or separators.
 */
import { format, isValid } from 'date-fns';
import { StyleSheet, Text, View } from 'react-native';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { getDayPartCountLabels } from '#/core/time/getDayPartCountLabels';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { getDateRangeDisplay } from './getDateRangeDisplay';
import { getDecisionText } from './getDecisionText';
import { type AbsentDay, type Decision, useSummaryDetailsData } from './useSummaryDetailsData';

type Value = string | null | undefined;

type Props = {
  positionTitle: Value;
  isNormalVacancy: boolean;
  orgId: Value;
  startDate: Value;
  endDate: Value;
  createdLocal: Value;
  locationIds: readonly string[];
  decisions: readonly (Decision | null)[];
  approvalChangedLocal: Value;
  /** Of an absence. */
  absenceDetails?: readonly (AbsentDay | null)[] | null;
};

/**
 * The format function of date-fns throws on an invalid date, so such a date becomes an empty text
 * here. Half past two on 5 September is written "Sep 5 @ 2:30 PM".
 */
const describeMoment = (date: Date) => (isValid(date) ? format(date, "MMM d '@' h:mm a") : '');

/** What is asked for, under the name of who asks. */
export const SummaryDetails = ({ positionTitle, isNormalVacancy, ...summary }: Props) => {
  // The arguments go by position and several of them share one type, so the compiler would not
  // notice if two were swapped.
  const { parsedStartDate, parsedEndDate, createdDate, allDayParts, locationNames, approvalChangedDate, myDecision } =
    useSummaryDetailsData(
      summary.startDate,
      summary.endDate,
      summary.createdLocal,
      summary.locationIds,
      summary.decisions,
      summary.approvalChangedLocal,
      summary.absenceDetails,
      summary.orgId,
    );
  const dates = getDateRangeDisplay(parsedStartDate, parsedEndDate);
  // Without any labels this is an empty string, and the dates below stand without brackets.
  const dayParts = getDayPartCountLabels(allDayParts, t).join(', ');
  // The date of the last change follows in the same line, as in "Approved Sep 5 @ 2:30 PM".
  // Without a decision the same date tells since when the request has been waiting. An action that
  // has no word leaves the date alone.
  const decision = myDecision ? getDecisionText(myDecision.approvalActionId, t) : t('Awaiting approval since');
  // The position of a vacancy is already the title of the page in ApprovalDetails, so only the
  // schools are named here. For an absence the position of the employee comes first, and " @ "
  // appears only when both parts are there.
  const places = isNormalVacancy ? [locationNames] : [positionTitle, locationNames];
  return (
    <View style={styles.section}>
      {!isIos && (
        <Text accessibilityRole="header" style={styles.heading}>
          {t('information')}
        </Text>
      )}
      <Text style={[styles.text, styles.dates]}>{dayParts ? `${dates} (${dayParts})` : dates}</Text>
      <Text style={styles.text}>{places.filter(Boolean).join(' @ ')}</Text>
      <Text style={[styles.small, styles.created]}>
        {t('Created')} {describeMoment(createdDate)}
      </Text>
      <Text style={styles.small}>
        {decision} {describeMoment(approvalChangedDate)}
      </Text>
    </View>
  );
};

/**
 * The heading is left out on iOS, and the padding above the section goes with it.
 */
const styles = StyleSheet.create({
  section: { paddingHorizontal: SIDE_PADDING_IOS, paddingTop: isIos ? 0 : SIDE_PADDING_IOS },
  heading: {
    marginBottom: getResponsiveValue(8),
    fontSize: getResponsiveValue(20),
    lineHeight: getResponsiveValue(26),
    fontWeight: 'bold',
    color: colors.black,
  },
  text: { fontSize: getResponsiveValue(16), lineHeight: getResponsiveValue(22), color: colors.black },
  dates: { fontWeight: 'bold' },
  small: { fontSize: getResponsiveValue(13), lineHeight: getResponsiveValue(18), color: colors.grey1 },
  created: { marginTop: getResponsiveValue(6) },
});
