import { StyleSheet, Text, View } from 'react-native';
import { isIos } from '#/core/platform';
import { AVAIL_JOB_SCHOOL_INFO } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { t } from '#/core/text';
import type { Place } from '#/ui/links/formatLocationAddress';
import { LocationLink } from '#/ui/links/LocationLink';
import { PhoneLink } from '#/ui/links/PhoneLink';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { VerifiedMark } from '../../VerifiedMark';
import { CancelledBanner } from './CancelledBanner';
import type { JobDay } from './JobDay';
import { JobPieSummary } from './JobPieSummary';
import { JobTimePieDays } from './JobTimePieDays';
import { NotesWithLinks } from './NotesWithLinks';

export interface JobDetailsProps {
  /** The first and the last day, as `formatDateRangeLabel` writes them. */
  date?: string;
  district?: string;
  orgName?: string | null;
  position?: string | null;
  absenceEmployeeName?: string;
  payInfoSummaryLabel?: string | null;
  startTime?: string | null;
  endTime?: string | null;
  totalDayPortion?: number | null;
  /** The days begin or end at different times. */
  isVariousTime?: boolean;
  days?: readonly JobDay[];
  /** The person may take some of the days, which can be chosen then. */
  isPartiallyAvailable?: boolean;
  seletedDays?: string[];
  setSelectedDays?: (ids: string[]) => void;
  /** An only day is listed, too: the person has chosen among several, and may have taken out this one. */
  listsOnlyDay?: boolean;
  notes?: string | null;
  cancelled?: boolean;
  assignmentId?: string;
  /** The school of an assignment: its address and telephone. */
  location?: (Place & { formattedPhone: string | null }) | null;
  /** The days of a job: each of their schools opens its own page, and stands in for `district` and the address. */
  locationDetails?: readonly JobDay[];
  /** The organisation that has verified the day. */
  verifiedBy?: string | null;
}

/** What a substitute reads of a job or an assignment. The page around it scrolls. */
export const JobDetails = (job: JobDetailsProps) => (
  <View style={styles.body}>
    {job.cancelled && <CancelledBanner assignmentId={job.assignmentId} />}
    <View style={styles.firstLine}>
      <Text accessibilityRole="header" style={[styles.date, job.cancelled && styles.small]}>
        {job.date}
      </Text>
      {job.verifiedBy && <VerifiedMark orgId={job.verifiedBy} />}
    </View>
    {!job.locationDetails && <Text style={[styles.district, job.cancelled && styles.small]}>{job.district}</Text>}
    <Text style={styles.line}>{job.orgName}</Text>
    {job.locationDetails && <Schools days={job.locationDetails} />}
    {job.location && !job.locationDetails && <LocationLink location={job.location} />}
    {job.location?.formattedPhone && <PhoneLink formattedPhone={job.location.formattedPhone} />}
    <Text style={styles.position}>{job.position}</Text>
    {Boolean(job.absenceEmployeeName) && <Text style={styles.line}>{job.absenceEmployeeName}</Text>}
    {job.startTime && job.endTime && (
      <JobPieSummary
        summaryLabel={job.payInfoSummaryLabel}
        startTime={job.startTime}
        endTime={job.endTime}
        totalDayPortion={job.totalDayPortion}
        isVariousTime={job.isVariousTime}
        vacancyDetails={isIos ? undefined : job.locationDetails}
      />
    )}
    {job.days && job.days.length > (job.listsOnlyDay ? 0 : 1) && (
      <JobTimePieDays
        days={job.days}
        isPartiallyAvailable={job.isPartiallyAvailable}
        selectedDays={job.seletedDays}
        setSelectedDays={job.setSelectedDays}
      />
    )}
    {job.notes ? (
      <>
        <Text accessibilityRole="header" style={styles.heading}>
          {t('notes')}
        </Text>
        <NotesWithLinks text={job.notes} style={styles.line} />
      </>
    ) : null}
  </View>
);

/** The days' schools, each once, as links to what there is to know about them. */
const Schools = ({ days }: { days: readonly JobDay[] }) => {
  const navigation = useTypedNavigation();
  const firstDays = new Map<string, JobDay>();
  for (const day of days) if (day.location && !firstDays.has(day.location.id)) firstDays.set(day.location.id, day);
  return [...firstDays].map(([id, school]) => (
    <Touchable
      key={id}
      accessibilityRole="button"
      onPress={() => navigation.navigate(AVAIL_JOB_SCHOOL_INFO, { school })}
      style={styles.school}
    >
      <Text style={styles.schoolName}>{school.location?.name}</Text>
      <MaterialIcon set={MATERIAL_ICON_SET} name="chevron-right" color={colors.grey3} size={getResponsiveValue(28)} />
    </Touchable>
  ));
};

const line = { fontSize: getResponsiveValue(15), lineHeight: getResponsiveValue(22), color: colors.black } as const;
const large = {
  flexShrink: 1,
  fontSize: getResponsiveValue(27),
  lineHeight: getResponsiveValue(34),
  color: colors.black,
} as const;

const styles = StyleSheet.create({
  body: { paddingHorizontal: SIDE_PADDING_IOS, paddingVertical: getResponsiveValue(16) },
  firstLine: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  date: { ...large, fontWeight: 'bold' },
  district: large,
  small: { fontSize: getResponsiveValue(22), lineHeight: getResponsiveValue(28) },
  line,
  position: { ...line, marginTop: getResponsiveValue(12), fontWeight: '600' },
  heading: {
    marginTop: getResponsiveValue(20),
    marginBottom: getResponsiveValue(4),
    fontSize: getResponsiveValue(17),
    lineHeight: getResponsiveValue(22),
    fontWeight: 'bold',
    color: colors.black,
  },
  school: { minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  schoolName: { flexShrink: 1, fontSize: getResponsiveValue(17), lineHeight: getResponsiveValue(22) },
});
